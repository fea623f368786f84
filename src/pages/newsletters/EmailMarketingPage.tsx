import { observer } from 'mobx-react-lite';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useIsPicker } from '../../navigation/page';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { type Tab, TabBarPage } from '../../widgets/page/TabBarPage';

const BottomBar = observer(() => {
  const create = { label: strings.createNewsletter, onTap: () => void Navigation.createNewsletter.push() };
  return <MainBottomBar add={allowed('newsletterModify') ? create : undefined} />;
});

/** The section of newsletters. Opened above other pages, it hands back the one that the user taps. */
export const EmailMarketingPage = observer(() => {
  const args = useArgs(Navigation.emailMarketing);
  const isPicker = useIsPicker();
  const tabs: Tab[] = [{ title: strings.newsletters, page: 'newslettersTab' }];
  // Who looks for a newsletter that was sent doesn't find it among the drafts.
  if (!args?.onSeen) tabs.push({ title: strings.drafts, page: 'draftsTab' });
  return (
    <TabBarPage
      title={strings.emailMarketing} tabToOpen={args?.tabToOpen}
      tabs={allowed('newsletterSelect') ? tabs : []}
      bottomBar={isPicker ? undefined : () => <BottomBar />}
    />
  );
});

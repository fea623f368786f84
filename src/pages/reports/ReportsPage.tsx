/*
 * Puts the report tabs together according to the account's rights and opens the one named in the
 * route arguments, if there is one.
 */
import { observer } from 'mobx-react-lite';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { type Tab, TabBarPage } from '../../widgets/page/TabBarPage';

/** The section of reports. */
export const ReportsPage = observer(() => {
  const opened = useArgs(Navigation.reports);
  // Newsletters and contacts are always there. With neither right there are these two tabs; with
  // both rights there are four, autoresponders second and e-commerce last.
  const tabs: Tab[] = [
    { title: strings.newsletters, page: 'reportsNewslettersTab' },
    ...(allowed('autorespondersReports') ? [{ title: strings.autoresponders, page: 'reportsAutorespondersTab' as const }] : []),
    { title: strings.contacts, page: 'reportsContactsTab' },
    ...(allowed('ecommerceReportsAvailable') ? [{ title: strings.ecommerce, page: 'reportsEcommerceTab' as const }] : []),
  ];
  return <TabBarPage title={strings.reports} tabs={tabs} tabToOpen={opened?.tabToOpen} bottomBar={() => <MainBottomBar />} />;
});

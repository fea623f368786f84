import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { allowed, type Right } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import type { TextKey } from '../../widgets/texts/labels';
import { addContact } from './addContact';
import { useContacts } from './ContactsPage';

const tabs: { title: TextKey; page: PageName; right?: Right }[] = [
  { title: 'contacts', page: 'contactsTab' },
  { title: 'lists', page: 'campaignsTab' },
  { title: 'segments', page: 'segmentsTab', right: 'segmentsModify' },
  { title: 'inactiveContacts', page: 'inactiveContactsTab' },
  { title: 'suppressionLists', page: 'suppressionListsTab', right: 'manageHygieneAndSuppressionList' },
  { title: 'customFields', page: 'customFieldsTab', right: 'manageTagAndManageCustomFields' },
  { title: 'imports', page: 'importsTab', right: 'addContactListAndContact' },
  { title: 'tags', page: 'tagsTab', right: 'manageTagAndManageCustomFields' },
];

/** How many contacts are selected. A tap gives the selection up. */
const Selection = observer(() => {
  const s = useStyles();
  const c = useContacts();
  const text = strings.selectedContactsAppBarTitle(c.selected.length);
  return (
    <OnTapWidget aria-label={`${text}, ${strings.clear}`} onTap={c.clearSelection} hitPadding={8} style={s.selection}>
      <QmAssets.xIcon />
      <Text style={s.count}>{text}</Text>
    </OnTapWidget>
  );
});

const BottomBar = observer(({ tab }: { tab: PageName }) => {
  const c = useContacts();
  const mayAdd = allowed('addContactListAndContact');
  if (tab === 'contactsTab' && c.selected.length > 0 && allowed('newsletterModify')) {
    return <MainBottomBar add={{ icon: <QmAssets.sendIcon />, label: strings.sendMessage, onTap: c.sendMessage }} />;
  }
  if (tab === 'contactsTab' && mayAdd) return <MainBottomBar add={{ label: strings.addContact, onTap: () => void addContact() }} />;
  if (tab === 'campaignsTab' && mayAdd) return <MainBottomBar add={{ label: strings.createList, onTap: () => void Navigation.campaignAdd.push() }} />;
  if (tab === 'tagsTab' && mayAdd) return <MainBottomBar add={{ label: strings.createTag, onTap: () => void Navigation.tagAdd.push() }} />;
  return <MainBottomBar />;
});

/** The section of contacts, contact lists and the tools for them. */
export const ListsPage = observer(() => {
  const c = useContacts();
  return (
    <TabBarPage
      title={c.selected.length > 0 ? <Selection /> : strings.contacts}
      tabs={tabs.filter(({ right }) => !right || allowed(right)).map(({ title, page }) => ({ title: strings[title], page }))}
      bottomBar={(tab) => <BottomBar tab={tab} />}
    />
  );
});

const useStyles = makeStyles((t) => ({
  selection: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 12 },
  count: t.text.header1,
}));

/*
 * Frames the contacts section: a tab bar, a title and a bottom bar whose button depends on the
 * tab. The selection comes from the controller that the contacts tab uses, so ticking a row there
 * changes title and button here. Rights are checked twice, once for which tabs appear and once for
 * what can be added on them.
 */
import { observer } from 'mobx-react-lite';
import { allowed, type Right } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { QmAssets } from '../../styles/QmAssets';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { SelectionTitle } from '../../widgets/page/SelectionTitle';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import type { TextKey } from '../../widgets/texts/labels';
import { addContact } from './addContact';
import { useContacts } from './ContactsPage';

/**
 * The tabs in the order they are shown; one without a right is open to everybody. The page names
 * are also what BottomBar compares with, so both have to change together.
 */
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

const BottomBar = observer(({ tab }: { tab?: PageName }) => {
  const c = useContacts();
  const mayAdd = allowed('addContactListAndContact');
  // This check has to come before the one for adding a contact, because both apply to the same tab
  // and the first match wins. Without the right to modify newsletters the add button stays.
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
  // The title doesn't look at the current tab, so the count and the way to clear the selection
  // remain while another tab is open.
  return (
    <TabBarPage
      title={c.selected.length > 0 ? <SelectionTitle count={c.selected.length} onClear={c.clearSelection} /> : strings.contacts}
      tabs={tabs.filter(({ right }) => !right || allowed(right)).map(({ title, page }) => ({ title: strings[title], page }))}
      bottomBar={(tab) => <BottomBar tab={tab} />}
    />
  );
});

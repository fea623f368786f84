/*
 * Reads the phone book, searches and sorts it on the device, and keeps a selection beside the
 * resulting list. Whoever has no email address is dropped before the search, and what remains goes
 * out as a single page. The selection lives apart from the list, so a new search or order leaves
 * it as it is.
 */
import type { Sort } from '../../api/Sort';
import { ListController } from '../../global/data/ListController';
import { onlyPage } from '../../global/data/pagedList';
import type { SimpleContact } from '../../navigation/arguments';
import { readPhoneBook } from '../../platform/phoneBook';

/** Somebody from the phone book who can be written to. */
interface PhoneContact extends SimpleContact {
  id: string;
}

/** More than these can't be selected. */
const most = 10;

async function phoneContacts({ name: search, sort }: { name: string; sort: Sort }) {
  const sought = search.toLowerCase();
  // With 'nameAsc' the later name gives 1 and moves down; with any other order the sign turns.
  const after = sort === 'nameAsc' ? 1 : -1;
  return onlyPage((await readPhoneBook())
    .flatMap(({ id, name, emails: [email] }): PhoneContact[] => (email === undefined ? [] : [{ id, name, email }]))
    .filter(({ name, email }) => name.toLowerCase().includes(sought) || email.toLowerCase().includes(sought))
    .sort((one, other) => (one.name === other.name ? 0 : one.name > other.name ? after : -after)));
}

/** The phone book, searched and ordered here, and who of it is selected. */
export class PhoneBookController extends ListController<PhoneContact, { sort: Sort }> {
  selected: PhoneContact[] = [];

  constructor(choice: () => { sort: Sort }) {
    super(choice, phoneContacts);
  }

  /**
   * Goes by id, since each reading of the phone book makes new objects.
   */
  isSelected({ id }: PhoneContact): boolean {
    return this.selected.some((one) => one.id === id);
  }

  /**
   * At ten selected a further contact is ignored, but a selected one can still be taken out.
   */
  toggle(contact: PhoneContact) {
    if (this.isSelected(contact)) this.selected = this.selected.filter(({ id }) => id !== contact.id);
    else if (this.selected.length < most) this.selected = [...this.selected, contact];
  }

  clearSelection() {
    this.selected = [];
  }
}

/*
 * Supplies a made-up phone book unless the probe brings a reader of its own. Entries follow from
 * the name lists and their position alone, so each call gives the same ids, names and addresses.
 */
import type * as phone from './phoneBook';
import { probe } from './probe';

const firstNames = [
  'Adam', 'Alice', 'Ben', 'Chloé', 'Daniel', 'Emma', 'Filip', 'Grace', 'Hugo', 'Ida', 'Jonas', 'Katarzyna', 'Leo', 'Maya', 'Noah', 'Olga', 'Pedro',
  'Quinn', 'Rosa', 'Sven', 'Tomás', 'Uma', 'Victor', 'Wanda', 'Zoe',
];
const lastNames = [
  'Archer', 'Bianchi', 'Cooper', 'Dąbrowska', 'Evans', 'Fischer', 'García', 'Hughes', 'Ivanova', 'Jensen', 'Müller', 'Novák',
];
/** As people really write them. */
const oddNames = new Map([
  [1, ''], [2, 'adam (plumber)'], [13, 'Prof. Dr. Alice Bianchi-Featherstonehaugh, Gartenbauwissenschaftliche Gesellschaft'],
]);

/**
 * NFD parts an accent from its letter, and the pattern then drops it with all else that isn't a
 * plain letter: "García" becomes "garcia".
 */
const plain = (name: string) => name.normalize('NFD').replaceAll('ą', 'a').replace(/[^A-Za-z]/g, '').toLowerCase();

/** The browser's phone book: 300 people, every fifth without an address, some with three. */
function everybody(): phone.PhoneBookEntry[] {
  // 25 first names times 12 last names. The last name changes fastest, so entry 13 (12 + 1) is
  // Alice Bianchi, and the keys of oddNames count on this order.
  const names = firstNames.flatMap((first) => lastNames.map((last) => [first, last] as const));
  return names.map(([first, last], at) => {
    // Built from the listed names even where an odd one is shown: entry 2 keeps adam.cooper.
    const address = `${plain(first)}.${plain(last)}`;
    const others = at % 7 === 0 ? [`${address}@work.example`, `${plain(last)}@family.example`] : [];
    // Having no address wins over having three: entry 7 has three, but 14 has none, as 14 % 5 is
    // 4.
    return { id: String(at), name: oddNames.get(at) ?? `${first} ${last}`, emails: at % 5 === 4 ? [] : [`${address}@home.example`, ...others] };
  });
}

export const readPhoneBook: typeof phone.readPhoneBook = async () => probe().readPhoneBook?.() ?? everybody();

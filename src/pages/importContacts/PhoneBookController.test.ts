/*
 * Checks which phone book entries are offered, how they are sorted and searched, and how many can
 * be selected. Each test opens a fresh controller on a stubbed phone book and waits for its list
 * to load. Sort order and search text are then changed as the filters would do it, and the list is
 * read again once it is done.
 */
import { observable, runInAction } from 'mobx';
import { expect, test, vi } from 'vitest';
import type { Sort } from '../../api/Sort';
import { startServices } from '../../global/testServices';
import { Scope } from '../../navigation/scope';
import type { PhoneBookEntry } from '../../platform/phoneBook';
import { PhoneBookController } from './PhoneBookController';

startServices();
/**
 * An entry may have no address or several; the id joins the name and the first of them.
 */
const entry = (name: string, ...emails: string[]): PhoneBookEntry => ({ id: `${name}${emails[0]}`, name, emails });
const open = async (entries: PhoneBookEntry[]) => {
  // Stands in for the device's phone book, and must be set before the list runs.
  vi.stubGlobal('quillmereTest', { readPhoneBook: async () => entries });
  // Observable, so that the controller notices a new sort order without being told.
  const choice = observable<{ sort: Sort }>({ sort: 'nameAsc' });
  const c = new Scope().put(PhoneBookController, () => new PhoneBookController(() => choice));
  await c.list.run();
  return { c, choice };
};

test('offers those with an address, by their name and first address', async () => {
  const { c, choice } = await open([
    entry('adam', 'a@x.example'), entry('Zoe', 'zoe@x.example', 'late@x.example'), entry('No address'), entry('', 'Info@shop.example'), entry('Émile', 'e@x.example'),
  ]);
  // A nameless entry is shown by its address.
  const names = () => c.list.items.map(({ name, email }) => name || email).join();
  // A change makes the list load again, so the names are read after it is done.
  const after = async (change: () => void) => {
    runInAction(change);
    await vi.waitUntil(() => c.list.state === 'done');
    return names();
  };
  expect(names()).toBe('Info@shop.example,Zoe,adam,Émile');
  expect(await after(() => (choice.sort = 'nameDesc'))).toBe('Émile,adam,Zoe,Info@shop.example');
  expect(await after(() => (c.search = 'ZO'))).toBe('Zoe');
  expect(await after(() => (c.search = 'INFO@'))).toBe('Info@shop.example');
  // The search ignores case but looks at the first address alone, so Zoe's second one finds
  // nobody.
  expect(await after(() => (c.search = 'late@'))).toBe('');
});

test('ten can be selected, whatever is searched for meanwhile', async () => {
  const { c } = await open(Array.from({ length: 12 }, (_, i) => entry(`P${i}`, `p${i}@x.example`)));
  // Kept before the search empties the list. Positions follow the sorted names, in which P10 and
  // P11 come before P2.
  const people = c.list.items;
  // Twelve are tapped, but the last two change nothing because ten are already selected.
  people.forEach(c.toggle);
  runInAction(() => (c.search = 'nobody'));
  await vi.waitUntil(() => c.list.state === 'done');
  expect(c.selected).toEqual(people.slice(0, 10));
  // Taking one out makes room, and the newly selected person joins at the end.
  c.toggle(people[0]!);
  c.toggle(people[11]!);
  expect(c.selected).toEqual([...people.slice(1, 10), people[11]]);
});

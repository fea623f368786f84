/*
 * Puts the paged list, a page of cards and the choice dialogs on show with made-up data. `people`
 * turns a few service settings into a page component, and a mounted page creates its own
 * controller, whose list asks a pretend service that waits, may fail, and cuts its answer out of
 * generated persons. A changed filter reaches the list through a reaction that reloads it; a
 * tapped row is removed from the service and the list alike. The choices go through `opening`,
 * which shows them on mounting and prints what they resolve to.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import type { Sort } from '../../api/Sort';
import { timeRangeDefs } from '../../api/timeRange';
import { markup } from '../../format/markup';
import { pagedList } from '../../global/data/pagedList';
import { initBeforeAppStart } from '../../global/services';
import { observed } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { BoxWidget, ListItemWithSubtitle } from '../boxes/listItems';
import { SortChoiceWidget, StatusChoiceFilter, TimeRangeChoiceWidget } from '../choice/filters';
import { showMultiChoice } from '../choice/multiChoice';
import { showSingleChoice } from '../choice/singleChoice';
import { bound } from '../controls/bound';
import { StatItemWidget } from '../figures/statItems';
import { PagedListPage } from '../list/PagedListPage';
import { RefreshableCardsWithHeader } from '../list/RefreshableCardsWithHeader';
import { statusText } from '../texts/labels';
import { type Family, long } from './gallery';
import { opening } from './overlays';

initBeforeAppStart();

const nothing = () => {};
/**
 * Takes milliseconds and never rejects. The 1e6 of 'Slow list' is almost 17 minutes, so that page
 * stays in its loading state.
 */
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

class People {
  search = '';
  sort: Sort = 'nameAsc';
  statuses: ('enabled' | 'disabled')[] = ['enabled', 'disabled'];
  period = timeRangeDefs[0] as (typeof timeRangeDefs)[number];
  /** What the service does: the tests and the pieces set it. */
  readonly service = { count: 5000, delay: 50, fails: (_page: number) => false, asked: 0, gone: [] as number[] };
  readonly list = pagedList(async (page) => {
    // Search and sort are taken before the wait, so an answer fits the moment of its request even
    // if the user types on meanwhile.
    const { service, search, sort } = this;
    service.asked++;
    // Decided when asked but thrown only after the delay, so a failure too shows the loading state
    // first. A `fails` that counts its calls counts requests this way.
    const fails = service.fails(page);
    await wait(service.delay);
    if (fails) throw new Error('offline');
    const all = Array.from({ length: service.count }, (_, i) => ({ id: i + 1, name: `Person ${i + 1}` }));
    // Filtering gives a new array, which `reverse` may then turn round in place. Statuses and
    // period aren't looked at: changing them reloads the same rows.
    const found = all.filter(({ id, name }) => !service.gone.includes(id) && name.toLowerCase().includes(search.toLowerCase()));
    if (sort === 'nameDesc') found.reverse();
    // Pages count from 1: page 2 is `slice(50, 100)`, so Person 51 to Person 100 while nothing is
    // filtered out. 5000 persons make 100 pages, none make 0.
    const data = found.slice((page - 1) * 50, page * 50);
    return { data, pagination: { currentPage: page, totalItems: found.length, totalPages: Math.ceil(found.length / 50) } };
  });

  remove(id: number) {
    // The service must forget the person too, or the next reload would bring the row back.
    this.service.gone.push(id);
    this.list.remove((person) => person.id === id);
  }

  onInit() {
    // The expression builds a new array on every run, so a change to any of the four fields counts
    // as a change. A reaction doesn't fire when it is set up.
    return [reaction(() => [this.search, this.sort, this.statuses, this.period], this.list.reload)];
  }
}

/** A list page over a service that behaves as told. */
const people = (service: Partial<People['service']>) =>
  observer(function PeoplePage() {
    const s = useStyles();
    // The initialiser runs once per mounted page, so the request count and the removed ids start
    // afresh with it. Only the given settings are replaced: `{ delay: 0 }` keeps the 5000 persons.
    const [c] = useState(() => {
      const made = observed(new People());
      Object.assign(made.service, service);
      return made;
    });
    // React runs the effects of children first, so PagedListPage has asked for its first page
    // before the reaction exists.
    useEffect(() => {
      const ends = c.onInit();
      return () => ends.forEach((end) => end());
    }, [c]);
    return (
      <View style={s.page}>
        <PagedListPage
          list={c.list} search={bound(c, 'search')} divided noMatch={(search) => markup`Nobody is called <b>${search}</b>.`}
          filters={(
            <>
              <SortChoiceWidget value={bound(c, 'sort')} options={['nameAsc', 'nameDesc']} />
              <TimeRangeChoiceWidget value={bound(c, 'period')} />
              <StatusChoiceFilter value={bound(c, 'statuses')} items={['enabled', 'disabled']} label={statusText} />
            </>
          )}
          row={({ id, name }) => <ListItemWithSubtitle title={name} subtitle={`person.${id}@example.com`} onTap={() => c.remove(id)} />}
        />
        <Text testID="asked" style={s.asked}>{`Requests: ${c.service.asked}`}</Text>
      </View>
    );
  });

const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  asked: { ...t.text.bodyText4, padding: 8, textAlign: 'center' },
}));

function Report() {
  const s = useStyles();
  const filters = <TimeRangeChoiceWidget value={{ value: 'today', set: nothing }} />;
  return (
    <View style={s.page}>
      <RefreshableCardsWithHeader onRefresh={() => wait(800)} filters={filters}>
        {['Delivered', 'Opened', 'Clicked'].map((title) => <BoxWidget key={title}><StatItemWidget title={title} value="1,234" /></BoxWidget>)}
      </RefreshableCardsWithHeader>
    </View>
  );
}

/**
 * Shared by both failing pages and not reset when one is opened again: the first counted request
 * fails, and any later one succeeds. 'Failing page' counts only requests for page 2, as `&&` stops
 * before the increment otherwise.
 */
let tries = 0;

/** They have the whole screen to themselves. */
export const listPages: Family = {
  'Paged list': people({}),
  'Long list': people({ delay: 0 }),
  Report,
  'Slow list': people({ delay: 1e6 }),
  'Empty list': people({ count: 0 }),
  'Failing list': people({ fails: () => tries++ === 0 }),
  'Failing page': people({ fails: (page) => page === 2 && tries++ === 0 }),
};

const towns = ['Aachen', 'Berlin', 'Cuxhaven', 'Dresden', 'Erfurt', 'Frankfurt am Main', 'Gießen', 'Hamburg', 'Ingolstadt', long];
const label = (town: string) => town;
const some = { title: 'Select towns', label, selected: ['Berlin'], allItem: 'All towns', search: true, subtitle: (all: readonly string[]) => `${all.length} shops` };

/** What is chosen was loaded earlier than what there is to choose from. */
const load = () => towns.slice(0, 3).map((name) => ({ name }));
/**
 * `load` makes new objects on every call, so the selected shop has the name of an item but isn't
 * the same object. A dialog that compared by identity would mark nothing.
 */
const reloaded = () => ({ title: 'Shop', items: load(), label: ({ name }: { name: string }) => name });

export const lists: Family = {
  'One of a few': opening(() => showSingleChoice({ ...reloaded(), selected: load()[1] })),
  'One of many': opening(() => showSingleChoice({ title: 'Town', items: towns, label, selected: 'Berlin', search: true })),
  'Some of a few': opening(() => showMultiChoice({ ...reloaded(), selected: load().slice(1), allItem: 'All shops' })),
  'Some of many': opening(() => showMultiChoice({ ...some, items: towns })),
};

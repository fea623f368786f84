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
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { ContactItem } from '../boxes/ContactItem';
import { BoxWithTitleNoThumbnail, ExpandableColumn, ItemValueWithTitleOnTop, MessageDetailsTextRow } from '../boxes/detailBoxes';
import { LevelsList } from '../boxes/LevelsList';
import { ListBoxDefault, ListBoxEcommerce, ListBoxNoThumbnail, ListBoxWithActions } from '../boxes/listBoxes';
import {
  BoxWidget, DividerWidget, ListItemDateInfo, ListItemPriceInfo, ListItemStatsWidget, ListItemWithSubtitle, SelectableItemWidget,
} from '../boxes/listItems';
import { SortChoiceWidget, StatusChoiceFilter, TimeRangeChoiceWidget } from '../choice/filters';
import { SingleChoiceItem } from '../choice/items';
import { showMultiChoice } from '../choice/multiChoice';
import { showSingleChoice } from '../choice/singleChoice';
import { bound } from '../controls/bound';
import { QmTextButton } from '../controls/buttons';
import { StatItemWidget } from '../figures/statItems';
import { PagedListPage } from '../list/PagedListPage';
import { RefreshableCardsWithHeader } from '../list/RefreshableCardsWithHeader';
import { GravatarWidget, OvalNetworkImageWidget } from '../pictures/GravatarWidget';
import { ExternalThumbnail, HeroQmDetailsThumbnail, QmFileThumbnail, QmThumbnail } from '../pictures/Thumbnails';
import { StatusBoxWidget } from '../states/indicators';
import { statusText } from '../texts/labels';
import type { Family } from './gallery';
import { opening } from './overlays';

initBeforeAppStart();

const nothing = () => {};
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

class People {
  search = '';
  sort: Sort = 'nameAsc';
  statuses: ('enabled' | 'disabled')[] = ['enabled', 'disabled'];
  period = timeRangeDefs[0] as (typeof timeRangeDefs)[number];
  /** What the service does: the tests and the pieces set it. */
  readonly service = { count: 5000, delay: 50, fails: (_page: number) => false, asked: 0, gone: [] as number[] };
  readonly list = pagedList(async (page) => {
    const { service, search, sort } = this;
    service.asked++;
    const fails = service.fails(page);
    await wait(service.delay);
    if (fails) throw new Error('offline');
    const all = Array.from({ length: service.count }, (_, i) => ({ id: i + 1, name: `Person ${i + 1}` }));
    const found = all.filter(({ id, name }) => !service.gone.includes(id) && name.toLowerCase().includes(search.toLowerCase()));
    if (sort === 'nameDesc') found.reverse();
    const data = found.slice((page - 1) * 50, page * 50);
    return { data, pagination: { currentPage: page, totalItems: found.length, totalPages: Math.ceil(found.length / 50) } };
  });

  remove(id: number) {
    this.service.gone.push(id);
    this.list.remove((person) => person.id === id);
  }

  onInit() {
    return [reaction(() => [this.search, this.sort, this.statuses, this.period], this.list.reload)];
  }
}

/** A list page over a service that behaves as told. */
const people = (service: Partial<People['service']>) =>
  observer(function PeoplePage() {
    const s = useStyles();
    const [c] = useState(() => {
      const made = observed(new People());
      Object.assign(made.service, service);
      return made;
    });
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
  const [loading, setLoading] = useState(false);
  const refresh = async () => {
    setLoading(true);
    await wait(800);
    setLoading(false);
  };
  const cards = ['Delivered', 'Opened', 'Clicked'].map((title) => <BoxWidget key={title}><StatItemWidget title={title} value="1,234" /></BoxWidget>);
  const filters = <TimeRangeChoiceWidget value={{ value: 'today', set: nothing }} />;
  return (
    <View style={s.page}>
      <RefreshableCardsWithHeader cards={cards} loading={loading} onRefresh={refresh} filters={filters} />
    </View>
  );
}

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

const page = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 120"><rect width="60" height="26" fill="#8371FE"/><g fill="#D3D5D9"><rect x="6" y="32" width="48" height="4"/><rect x="6" y="40" width="40" height="4"/><rect x="6" y="50" width="22" height="30"/><rect x="32" y="50" width="22" height="30"/></g></svg>',
)}`;
const long = 'Datenschutzgrundverordnungseinwilligungserklärung';
const day = new Date(2024, 2, 5, 17, 8);

const Cards = () => (
  <>
    <ListBoxDefault
      heroTag="page" thumbnail={page} title="Spring sale" subtitle="Up to 40 % off everything green" third="Customers" onTap={nothing}
      bottom={<ListItemDateInfo label="Sent on" date={day} />}
    >
      <ListItemStatsWidget
        stats={[{ value: '1.23k', label: 'Delivered' }, { value: '24.5%', label: 'Open rate' }, { value: '3.10%', label: 'Click rate' }]}
      />
    </ListBoxDefault>
    <ListBoxDefault
      heroTag="page" thumbnail="http://localhost/missing" title={long} subtitle={long} third={long} onTap={nothing}
      bottom={<ListItemDateInfo label="Zuletzt bearbeitet am" />}
    >
      <ListItemStatsWidget
        stats={[{ value: '1.234.567,89 €', label: 'Eindeutige Besucherinnen und Besucher' }, { value: '24,5 %', label: 'Öffnungsrate' }]}
      />
    </ListBoxDefault>
    <ListBoxNoThumbnail
      title="Welcome new subscribers" subtitle="Workflow" onTap={nothing} bottom={<ListItemDateInfo label="Created on" date={day} />}
    />
    <ListBoxWithActions
      heroTag="file" title="price-list.pdf" subtitle="1.2 MB" third="Mar 5, 2024 5:08 PM" icon={<QmAssets.documentIcon />} onTap={nothing}
      actions={[{ label: 'Rename', run: nothing }, { label: 'Delete', run: nothing }]}
    />
    <ListBoxWithActions heroTag="summer" title="Summer" subtitle="12 files" preview={page} icon={<QmAssets.folderIcon />} onTap={nothing} />
    <ListBoxEcommerce
      title="Garden shears" subtitle="Physical goods" third="3 variants" onTap={nothing}
      bottom={<><ListItemPriceInfo label="From" amount={12.5} currency="EUR" /><ListItemDateInfo label="Created on" date={day} /></>}
    />
    <ListBoxEcommerce
      boxed={false} picture={page} title="Watering can" subtitle="5 litres"
      bottom={<ListItemPriceInfo amount={1234567.5} currency="USD" />}
    />
  </>
);

function Rows() {
  const { widget } = useTheme();
  const [selected, select] = useState(true);
  return (
    <>
      <ListItemWithSubtitle
        title="Blocked companies" subtitle="Addresses that never get a newsletter, whatever list they are on." onTap={nothing}
      />
      <DividerWidget />
      <ListItemWithSubtitle title={long} subtitle="Text" third="Hidden" onTap={nothing} />
      <DividerWidget />
      <ListItemWithSubtitle
        title={long} badge={<StatusBoxWidget text="Finished" />} subtitle="12 contacts" actions={[{ label: 'Delete', run: nothing }]} onTap={nothing}
      />
      <DividerWidget />
      <ListItemWithSubtitle title="A row that is being deleted" subtitle="Text" actions={[{ label: 'Delete', run: nothing }]} loading />
      <DividerWidget />
      <ContactItem contact={{ name: 'Anna Example', email: 'anna@example.com', dayOfCycle: '14' }} onTap={nothing} />
      <ContactItem contact={{ name: long, email: `${long}@example.com` }} selected={selected} onSelect={() => select(!selected)} onTap={nothing} />
      <View style={{ ...widget.bottomSheetDecoration, paddingVertical: 10 }}>
        <SelectableItemWidget icon={<QmAssets.contactsIcon />} label="Contacts" selected onTap={nothing} />
        <SelectableItemWidget icon={<QmAssets.chatsIcon />} label="Chats" badge="12" onTap={nothing} />
        <SelectableItemWidget icon={<QmAssets.formsIcon />} label={long} onTap={nothing} />
      </View>
    </>
  );
}

function Pictures() {
  const [drawn, setDrawn] = useState(1);
  return (
    <>
      <QmTextButton text={`Drawn ${drawn}`} onTap={() => setDrawn(drawn + 1)} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16 }}>
        <QmThumbnail address={page} />
        <QmThumbnail address="newsletters/1/thumbnail?size=small" relative />
        <ExternalThumbnail address={page} />
        <ExternalThumbnail />
        <QmFileThumbnail address={page} icon={<QmAssets.videoIcon />} />
        <QmFileThumbnail icon={<QmAssets.videoIcon />} />
        <QmFileThumbnail address="http://files.example/512x/512x.png" icon={<QmAssets.documentIcon />} />
      </View>
      <HeroQmDetailsThumbnail heroTag="page" address={page} smallAddress={page} height={180} label="Preview" onTap={nothing} />
      <HeroQmDetailsThumbnail heroTag="page" address="x/1" smallAddress="x/2" relative height={180} label="Preview" onTap={nothing} />
      <View style={{ flexDirection: 'row', gap: 16 }}>
        <GravatarWidget email="anna@example.com" name="Anna Maria Example" size={64} />
        <GravatarWidget email="anna@example.com" name="" size={44} />
        <GravatarWidget email="anna@example.com" name="Anna" size={44} selected />
        <OvalNetworkImageWidget address={page} name="Shop" secondary="Shop" size={64} />
        <GravatarWidget email="anna@example.com" name="Anna" size={24} placeholder={<QmAssets.userAccountIcon />} />
      </View>
    </>
  );
}

function Details() {
  const rows = ['gmail.com', 'outlook.com', 'gmx.de', 'web.de', 'example.com'];
  return (
    <>
      <BoxWithTitleNoThumbnail
        overline="Webinar" name="How to grow herbs" subtitle="Live" date={{ label: 'Starts on', date: day }} onTap={nothing}
      />
      <ExpandableColumn rows={rows.map((row) => <MessageDetailsTextRow key={row} label={`${row}:`} value="1,204" />)} />
      <ItemValueWithTitleOnTop title="Confirmation" value="Double opt-in" information="New contacts confirm by e-mail." />
      <ItemValueWithTitleOnTop title={long} value={long} information="…" />
      <MessageDetailsTextRow label="Werte:" value={`${long}, ${long}`} />
    </>
  );
}

function Levels() {
  const [current, setCurrent] = useState(1);
  const [chosen, setChosen] = useState(['Custom field']);
  const titles = ['Choose the condition', 'Choose the field', 'Set the rule', 'Enter the value'];
  return (
    <View style={{ height: 760, margin: -20 }}>
      <LevelsList
        current={current} levels={titles.map((title, i) => ({ title, subtitle: chosen[i] }))} onLevelTap={setCurrent}
        items={['Birthday', 'City', 'Favourite colour', long]}
        row={(item) => (
          <SingleChoiceItem
            label={item}
            onTap={() => {
              setChosen([...chosen.slice(0, current), item]);
              setCurrent(Math.min(current + 1, 3));
            }}
          />
        )}
      />
    </View>
  );
}

const towns = ['Aachen', 'Berlin', 'Cuxhaven', 'Dresden', 'Erfurt', 'Frankfurt am Main', 'Gießen', 'Hamburg', 'Ingolstadt', long];
const label = (town: string) => town;
const some = { title: 'Select towns', label, selected: ['Berlin'], allItem: 'All towns', search: true, subtitle: (all: readonly string[]) => `${all.length} shops` };

/** What is chosen was loaded earlier than what there is to choose from. */
const load = () => towns.slice(0, 3).map((name) => ({ name }));
const reloaded = () => ({ title: 'Shop', items: load(), label: ({ name }: { name: string }) => name });

export const lists: Family = {
  Cards, Rows, Pictures, Details, Levels,
  'One of a few': opening(() => showSingleChoice({ ...reloaded(), selected: load()[1] })),
  'One of many': opening(() => showSingleChoice({ title: 'Town', items: towns, label, selected: 'Berlin', search: true })),
  'Some of a few': opening(() => showMultiChoice({ ...reloaded(), selected: load().slice(1), allItem: 'All shops' })),
  'Some of many': opening(() => showMultiChoice({ ...some, items: towns })),
};

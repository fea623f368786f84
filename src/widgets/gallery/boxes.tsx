/*
 * Shows cards, list rows, pictures and detail boxes with sample data chosen for its extremes:
 * words too long to fit, dates and pictures left out, large amounts. Its own pictures are drawn as
 * SVG and passed as data addresses, so they need no server. Rows, Pictures and Levels hold state,
 * the other pieces are plain markup. Levels has rules of its own, since a choice on one level
 * discards the answers after it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import { ContactItem } from '../boxes/ContactItem';
import { BoxWithTitleNoThumbnail, ExpandableColumn, ItemValueWithTitleOnTop, MessageDetailsTextRow } from '../boxes/detailBoxes';
import { LevelsList } from '../boxes/LevelsList';
import { ListBoxDefault, ListBoxEcommerce, ListBoxNoThumbnail, ListBoxWithActions, PagerItemPageBox } from '../boxes/listBoxes';
import {
  DividerWidget, ListItemDateInfo, ListItemPriceInfo, ListItemStatsWidget, ListItemWithSubtitle, SelectableItemWidget,
} from '../boxes/listItems';
import { RelatedItemsBox } from '../boxes/RelatedItemsBox';
import { SingleChoiceItem } from '../choice/items';
import { QmTextButton } from '../controls/buttons';
import { GravatarWidget, OvalNetworkImageWidget } from '../pictures/GravatarWidget';
import { ExternalThumbnail, HeroQmDetailsThumbnail, QmFileThumbnail, QmThumbnail } from '../pictures/Thumbnails';
import { StatusBoxWidget } from '../states/indicators';
import { type Family, long } from './gallery';

const nothing = () => {};

/**
 * The SVG has to be encoded: a bare # from a colour such as #8371FE would start the fragment of
 * the address and cut the drawing short.
 */
const drawing = (svg: string) => `data:image/svg+xml,${encodeURIComponent(svg)}`;
const page = drawing(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 120"><rect width="60" height="26" fill="#8371FE"/><g fill="#D3D5D9"><rect x="6" y="32" width="48" height="4"/><rect x="6" y="40" width="40" height="4"/><rect x="6" y="50" width="22" height="30"/><rect x="32" y="50" width="22" height="30"/></g></svg>',
);
/**
 * Month 2 is March: 5 March 2024, 17:08. The dates written out as text in Cards and Details are
 * the same moment, so formatted and fixed texts can be compared.
 */
const day = new Date(2024, 2, 5, 17, 8);

/**
 * The first two cards use the same widget, once with short and once with overlong texts. The
 * second also gets a date info without a date, which shows how the label stands alone. The last
 * card turns boxed off and has no onTap, unlike the shop card before it.
 */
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
  // Only the second contact takes part in selection. Its onTap stays separate from onSelect, so
  // ticking and opening can be tried apart.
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
  // Each tap renders the whole piece again while the addresses stay the same, and the counter
  // proves that it happened. Pictures that flicker or load anew on such a render give themselves
  // away.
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

/** A picture with a coloured stripe at each of its edges: what of it shows is easy to see. */
const striped = (width: number, height: number) => drawing(
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="100%" height="100%" fill="#eee"/><rect width="9" height="100%" fill="red"/><rect x="${width - 9}" width="9" height="100%" fill="blue"/><rect width="100%" height="9" fill="lime"/><rect y="${height - 9}" width="100%" height="9" fill="black"/></svg>`,
);

/**
 * Each testID occurs twice, first for the wide picture and then for the tall one, so a lookup by
 * testID has to pick by position. The address doubles as heroTag, which keeps the tags of the two
 * pictures apart.
 */
function PictureShapes() {
  // The stripes are 9 wide: at 200 by 100 the blue one starts at x 191 and the black one at y 91,
  // flush with the edges. A square frame filled from the middle of this picture shows x 50 to 150,
  // so red and blue disappear while lime and black stay. The tall picture, 100 by 300, loses lime
  // and black instead. A frame that fits the whole picture shows all four.
  return [striped(200, 100), striped(100, 300)].map((address, i) => (
    <View key={i} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 16 }}>
      <View testID="preview"><QmThumbnail address={address} /></View>
      <View testID="file"><QmFileThumbnail address={address} icon={<QmAssets.videoIcon />} /></View>
      <View testID="product"><ExternalThumbnail address={address} /></View>
      <View testID="round"><OvalNetworkImageWidget address={address} name="Shop" secondary="Shop" size={64} /></View>
      <View testID="details" style={{ width: '100%' }}>
        <HeroQmDetailsThumbnail heroTag={address} address={address} smallAddress={address} height={180} label="Preview" onTap={nothing} />
      </View>
    </View>
  ));
}

/**
 * The rows 'Werte:' and 'Name:' hold the same overlong value; only the second sets maxLines, so
 * the limit can be compared with the default.
 */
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
      <MessageDetailsTextRow label="Name:" value={`${long}, ${long}`} maxLines={3} />
      <MessageDetailsTextRow label="Zuletzt bearbeitet am:" value="5. März 2024 um 17:08 Uhr" />
    </>
  );
}

function RelatedItems() {
  return (
    <RelatedItemsBox title="Newsletters" height={150}>
      {['Frühjahrsempfehlungsschreiben', 'Summer sale'].map((title) => (
        <PagerItemPageBox
          key={title} heroTag={title} thumbnail="/none" title={title} subtitle="Sent to 1,204" third="Greenleaf"
          bottom={<StatusBoxWidget text="Sent" />} onTap={nothing}
        />
      ))}
    </RelatedItemsBox>
  );
}

/**
 * Walks through four levels, counted from 0. current is the open level and chosen[i] the answer of
 * level i; a level without an answer gets an undefined subtitle. It starts on level 1 with level 0
 * already answered.
 */
function Levels() {
  const [current, setCurrent] = useState(1);
  const [chosen, setChosen] = useState(['Custom field']);
  const titles = ['Choose the condition', 'Choose the field', 'Set the rule', 'Enter the value'];
  // The margin of -20 takes back the padding of 20 that the gallery's scroll view adds, so the
  // list reaches the edges. The height is fixed because a scroll view sets no upper bound for its
  // content.
  return (
    <View style={{ height: 760, margin: -20 }}>
      <LevelsList
        current={current} levels={titles.map((title, i) => ({ title, subtitle: chosen[i] }))} onLevelTap={setCurrent}
        items={['Birthday', 'City', 'Favourite colour', long]}
        row={(item) => (
          <SingleChoiceItem
            label={item}
            onTap={() => {
              // Keeps the answers before the open level and drops its own and the later ones. From
              // ['Custom field'] on level 1, 'City' gives ['Custom field', 'City']; back on level
              // 0, 'Birthday' then leaves just ['Birthday']. The item lands at index current only
              // if the levels before it are answered.
              setChosen([...chosen.slice(0, current), item]);
              // 3 is the last index of titles, so another level means raising it. On level 3 a new
              // choice replaces the answer and the level stays open.
              setCurrent(Math.min(current + 1, 3));
            }}
          />
        )}
      />
    </View>
  );
}

export const boxes: Family = { Cards, Rows, Pictures, 'Picture shapes': PictureShapes, Details, 'Related items': RelatedItems, Levels };

// The ready-made filters of the bars above lists. Each shows and changes one field of the page's controller:
//   filters={<><CampaignsChoiceFilter value={bound(c, 'campaigns')} count="totalSubscribers" /><SortChoiceWidget … /></>}
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { CampaignSummary } from '../../api/models/Campaign';
import type { Shop } from '../../api/models/Shop';
import { directionOf, type Sort } from '../../api/Sort';
import { type TimeRangeDef, timeRangeDefs } from '../../api/timeRange';
import { CampaignsController, preparedCampaigns } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import type { Bound } from '../controls/bound';
import { useFilterEvent } from '../list/FilterListWidget';
import { sortText, timeRangeText } from '../texts/labels';
import { MultiChoiceWidget, showMultiChoice } from './multiChoice';
import { showSingleChoice, SingleChoiceWidget } from './singleChoice';

/**
 * Names the text that words each count. `satisfies` makes the compiler ask for an entry when
 * `CampaignSummary` gets a new field, and `as const` keeps the names literal, so that the text
 * found with them can be called with a number.
 */
const countTexts = {
  totalSubscribers: 'numberOfContacts',
  totalNewsletters: 'numberOfNewsletters',
  totalLandingPages: 'numberOfLandingPages',
  totalWebForms: 'numberOfForms',
  totalActiveAutoresponders: 'numberOfAutoresponders',
} as const satisfies Record<keyof CampaignSummary, keyof typeof strings>;

interface CampaignsProps {
  /** Ids of contact lists. None stand for all lists, those to come too: ask the service for `preparedCampaigns(ids)`. */
  value: Bound<string[]>;
  /** What is counted below each list's name. */
  count?: keyof CampaignSummary;
  maxTextWidth?: number;
  /** The page's name in the analytics event, where no filter bar stands around. */
  element?: string;
}

/** Which contact lists to show. An account without lists has no such filter. */
export const CampaignsChoiceFilter = observer(({ value, count, maxTextWidth, element }: CampaignsProps) => {
  // Has to stay above the early return: a hook that ran only once there are lists would change the
  // order of hooks between renders.
  const report = useFilterEvent(element);
  const { campaigns, hasSummaries } = find(CampaignsController);
  if (campaigns.length === 0) return null;
  // A Map keeps the order of insertion, so the entries stand in the order of `campaigns`. Its keys
  // are the items of the chooser.
  const byId = new Map(campaigns.map((campaign) => [campaign.campaignId, campaign]));
  // Gets one id for a list's own row and all ids for the row on top: with lists of 120 and 30,
  // that row counts 150. An id that isn't known adds 0. Without `count`, or without summaries, the
  // result is undefined and the rows have no subtitle.
  const counted = (ids: readonly string[]) =>
    count && hasSummaries ? strings[countTexts[count]](ids.reduce((sum, id) => sum + (byId.get(id)?.campaignSummary[count] ?? 0), 0)) : undefined;
  // Ticking everything is stored as an empty array, which stands for all lists: of 3 lists, 3
  // ticks store [] and 2 ticks store those 2 ids. This can't be mixed up with choosing none,
  // because the chooser's button takes no taps while nothing is ticked.
  const chosen = { value: preparedCampaigns(value.value), set: (ids: string[]) => value.set(ids.length === byId.size ? [] : ids) };
  return (
    <MultiChoiceWidget
      testID="campaignChoiceButton" title={strings.selectList} items={[...byId.keys()]} label={(id) => byId.get(id)?.name ?? ''} value={chosen}
      all={strings.allLists} withAllItem subtitle={counted} search maxTextWidth={maxTextWidth} onTap={() => report('select_list')}
    />
  );
});

/**
 * Gives the chip and the menu the same entries. An id that comes twice makes one entry, with the
 * later name. Unlike with contact lists, ticking all stores hands on all their ids and not an
 * empty array.
 */
function shopChoice(shops: readonly Shop[]) {
  const names = new Map(shops.map(({ shopId, name }) => [shopId, name]));
  return { title: strings.selectStores, items: [...names.keys()], label: (id: string) => names.get(id) ?? '', search: true };
}

/** Which stores to show, by their ids. */
export const ShopsChoiceFilter = observer(({ shops, ...rest }: { shops: readonly Shop[]; value: Bound<string[]> }) => (
  <MultiChoiceWidget testID="shopChoiceButton" {...shopChoice(shops)} {...rest} all={strings.allStores} withAllItem />
));

/** The same choice from a menu. */
export const chooseShops = (shops: readonly Shop[], selected: readonly string[]) =>
  showMultiChoice({ ...shopChoice(shops), allItem: strings.allStores, selected });

interface StatusProps<T> {
  value: Bound<T[]>;
  items: readonly T[];
  label: (status: T) => string;
  testID?: string;
}

/**
 * The props are spread after the test id, so a caller can replace it, but before the title and the
 * text for all, which are fixed. There is no row for all in the list, though the chip still says
 * "all" when none or all are chosen.
 */
export const StatusChoiceFilter = <T extends string>(props: StatusProps<T>) => (
  <MultiChoiceWidget testID="statusChoiceButton" {...props} title={strings.selectStatus} all={strings.allStatuses} />
);

function Direction({ sort, color }: { sort: Sort; color?: string }) {
  // One arrow icon serves both directions and is only turned. The turn says nothing to a screen
  // reader, so the view around it carries the name.
  const [name, rotate] = directionOf(sort) === 'asc' ? [strings.ascending, '-135deg'] : [strings.descending, '-45deg'];
  return <View role="img" aria-label={name} style={{ transform: [{ rotate }] }}><QmAssets.arrowFilterIcon color={color} /></View>;
}

/**
 * Offered as they are, these six open on a sheet, since a single choice takes the whole screen
 * only from eight items on.
 */
export const contactOrders = ['createdOnAsc', 'createdOnDesc', 'emailAsc', 'emailDesc', 'nameAsc', 'nameDesc'] as const;

/** The order of a list. */
export function SortChoiceWidget({ value, options }: { value: Bound<Sort>; options: readonly Sort[] }) {
  // No page name is passed, so the event relies on a filter bar around this chip.
  const report = useFilterEvent();
  const { colors } = useTheme();
  return (
    <SingleChoiceWidget
      testID="sortChoiceButton" title={strings.orderBy} items={options} label={sortText} value={value}
      leading={(sort) => <Direction sort={sort} color={colors.see_dodgerBlue} />} trailing={(sort) => <Direction sort={sort} />}
      onTap={() => report('order_by')}
    />
  );
}

/**
 * `options` narrows the periods of the chip only; the menu below offers all of `timeRangeDefs`.
 */
interface TimeRangeProps {
  value: Bound<TimeRangeDef>;
  options?: readonly TimeRangeDef[];
  maxTextWidth?: number;
  testID?: string;
}

/** The reporting period. */
export const TimeRangeChoiceWidget = ({ options = timeRangeDefs, ...rest }: TimeRangeProps) => (
  <SingleChoiceWidget
    testID="timeRangeChoiceButton" {...rest} title={strings.dateRange} items={options} label={timeRangeText} leading={() => <QmAssets.calendarIcon />}
  />
);

/** The same choice from a menu. */
export async function chooseTimeRange({ value, set }: Bound<TimeRangeDef>) {
  // `value` was read once when the binding was taken apart, so the mark in the list stays on the
  // range of that moment. `set` is called without its object, which works with `bound` because
  // that one doesn't use `this`. Leaving the list gives undefined and keeps the old range.
  const chosen = await showSingleChoice({ title: strings.dateRange, items: timeRangeDefs, label: timeRangeText, selected: value });
  if (chosen) set(chosen);
}

/*
 * Draws the rates of a message from one table, either as pages to swipe through or as cards below
 * each other for a picture. Both forms hand each group of the table to `Page`, which runs its
 * functions on the current record and, if there is one, on the previous record to get the trend. A
 * figure added to the table therefore appears in both. The table holds text keys and functions
 * only; texts and numbers are looked up while rendering.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { type MessageStatistics, rates } from '../../api/models/MessageStatistics';
import { formatInt, formatRatio, trend } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import type { PeriodStatistics } from '../../global/statistics/StatisticsController';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { BoxWidget, DividerOnBoxWidget } from '../boxes/listItems';
import { QmTextButton } from '../controls/buttons';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { DetailsBox } from '../page/DetailsPage';
import type { TextKey } from '../texts/labels';
import { StatItemWidget, TrendIndicatorWidget } from './statItems';

/**
 * A count below a rate. `value` gets the whole record, so a line can also be derived from several
 * fields: 200 sent and 10 bounced make 190 delivered.
 */
interface Line {
  label: TextKey;
  value: (s: MessageStatistics) => string;
  testID: string;
}

/**
 * One block of a page. `rate` returns the bare number and not a text, because it is formatted for
 * display and also compared with that of the previous period.
 */
interface Rate {
  title: TextKey;
  info: TextKey;
  rate: (s: MessageStatistics) => number;
  /**
   * Ends up on the text of the rate itself; the lines bring their own.
   */
  testID: string;
  lines: Line[];
  /**
   * Set where a rise is bad, which turns the colours of the trend round. Left out, it arrives as
   * undefined and the indicator falls back to false.
   */
  lowerIsBetter?: boolean;
}

/**
 * Each inner array is one page of the pager and one card of the picture. It must not be empty, and
 * its first title must differ from that of the others, because `items[0]!.title` is the React key.
 * Within a page the titles are keys too.
 */
const pages: Rate[][] = [
  [
    {
      title: 'deliveryRate', info: 'deliveryRateInfoDialogDescription', rate: rates.delivery, testID: 'deliveredPercentageNewsletterText',
      lines: [
        { label: 'sent', value: (s) => formatInt(s.sent), testID: 'sentNewslettersCountText' },
        { label: 'delivered', value: (s) => formatInt(s.sent - s.bounced), testID: 'deliveredNewslettersCountText' },
      ],
    },
    {
      title: 'openRate', info: 'openRateInfoDialogDescription', rate: rates.open, testID: 'openRatePercentageNewsletterText',
      lines: [{ label: 'opened', value: (s) => formatInt(s.uniqueOpened), testID: 'openedNewslettersCountText' }],
    },
    {
      title: 'clickRate', info: 'clickRateInfoDialogDescription', rate: rates.click, testID: 'clickRatePercentageNewsletterText',
      lines: [
        { label: 'clicked', value: (s) => formatInt(s.uniqueClicked), testID: 'clickedNewslettersCountText' },
        { label: 'ctor', value: (s) => formatRatio(rates.clickToOpen(s)), testID: 'ctorPercentageNewslettersText' },
      ],
    },
  ],
  [
    {
      title: 'bounceRate', info: 'bounceRateInfoDialogDescription', rate: rates.bounce,
      testID: 'bounceRatePercentageNewslettersText', lowerIsBetter: true,
      lines: [{ label: 'bounce', value: (s) => formatInt(s.bounced), testID: 'bounceNewslettersCountText' }],
    },
    {
      title: 'spamComplainRate', info: 'spamComplaintRateInfoDialogDescription', rate: rates.spamComplain,
      testID: 'spamComplaintRatePercentageNewslettersText', lowerIsBetter: true,
      lines: [{ label: 'markedAsSpam', value: (s) => formatInt(s.complaints), testID: 'markedAsSpamNewslettersCountText' }],
    },
    {
      title: 'unsubscribeRate', info: 'unsubscribeRateInfoDialogDescription', rate: rates.unsubscribe,
      testID: 'unsubscribeRatePercentageNewslettersText', lowerIsBetter: true,
      lines: [{ label: 'unsubscribed', value: (s) => formatInt(s.unsubscribed), testID: 'unsubscribeNewslettersCountText' }],
    },
  ],
];

interface PageProps {
  items: Rate[];
  /**
   * Without a `previous` record the rates are shown with no trend beside them.
   */
  statistics: PeriodStatistics<MessageStatistics>;
  /** On a picture nothing can be tapped. */
  picture?: boolean;
}

/**
 * Returns an array of blocks without a wrapper, so the parent lays them out. The trend compares
 * the two rates and not the counts: twice as many messages with the same share of opens is no
 * change. Three blocks of at least 146 take 438 of the pager's 440. A picture has no pages to
 * match, so its blocks keep their natural height, and they lose the info icon.
 */
const Page = ({ items, statistics: { current, previous }, picture = false }: PageProps) =>
  items.map(({ title, info, rate, lines, testID, lowerIsBetter }, i) => (
    // On the screen all are as high as the highest, so that the pages of the pager match.
    <View key={title} style={!picture && { minHeight: 146 }}>
      {i > 0 && <DividerOnBoxWidget />}
      <StatItemWidget
        title={strings[title]} info={picture ? undefined : strings[info]} value={formatRatio(rate(current))} testID={testID}
        trend={previous && <TrendIndicatorWidget trend={trend(rate(current), rate(previous))} lowerIsBetter={lowerIsBetter} />}
        lines={lines.map(({ label, value, testID: id }) => ({ label: strings[label], value: value(current), testID: id }))}
      />
    </View>
  ));

/**
 * The picture picks only `statistics` from these, as it has no use for a link.
 */
interface SummaryProps {
  /** Each rate shows its change when there is something to compare with. */
  statistics: PeriodStatistics<MessageStatistics>;
  /** Opens what the recipients did; those who may see the lists have a link to it. */
  onRecipients?: () => unknown;
}

/**
 * As an observer it is drawn again when an observable read in its own render changes, including
 * any that `allowed` reads. `Page` is a component of its own, so what that reads is not tracked
 * here. The link needs both the callback and the permission; either one missing leaves it out.
 */
export const MessageSummaryBox = observer(function MessageSummaryBox({ statistics, onRecipients }: SummaryProps) {
  const s = useStyles();
  return (
    <DetailsBox title={strings.summary} wide>
      <InfinityViewPager height={440} grows>
        {pages.map((items) => <Page key={items[0]!.title} items={items} statistics={statistics} />)}
      </InfinityViewPager>
      {onRecipients && allowed('contactsViewLists') && (
        <View style={s.link}><QmTextButton testID="showRecipientsActivity" text={strings.showRecipientsActivity} onTap={onRecipients} /></View>
      )}
    </DetailsBox>
  );
});

/** The summary as it stands on a shared picture. */
export function MessageSummaryPicture({ statistics }: Pick<SummaryProps, 'statistics'>) {
  const s = useStyles();
  // Nobody can swipe on a picture, so all groups stand below each other, each in its own box.
  return (
    <View style={s.cards}>
      {pages.map((items) => <BoxWidget key={items[0]!.title}><Page picture items={items} statistics={statistics} /></BoxWidget>)}
    </View>
  );
}

const useStyles = makeStyles(() => ({
  link: { alignItems: 'center', marginTop: 12 },
  cards: { gap: 20 },
}));

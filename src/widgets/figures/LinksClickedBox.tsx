/*
 * Lists the links of a message as rows, with a bar under each that compares its clicks with those
 * of the rest. The array is filtered and sorted, then summed, and the rows take both their order
 * and the scale of their bars from that result. With nothing left after the filter, the box is not
 * drawn.
 */
import { Text, View } from 'react-native';
import type { ClickTrack } from '../../api/models/Message';
import { openUrl } from '../../global/device/otherApps';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { ExpandableColumn } from '../boxes/detailBoxes';
import { OnTapWidget } from '../controls/OnTapWidget';
import { DetailsBox } from '../page/DetailsPage';
import { QmLinearProgress } from '../states/QmLinearProgress';

/** The tracked links of a message, the most clicked one first. A message without any has no such box. */
export function LinksClickedBox({ links }: { links: readonly ClickTrack[] }) {
  // Stands before the early return, since React needs the same hooks in the same order on each
  // render.
  const s = useStyles();
  // `sort` works in place, but on the new array from `filter`, so the caller's `links` keep their
  // order.
  const shown = links.filter(({ url }) => url !== '').sort((one, other) => other.amount - one.amount);
  if (shown.length === 0) return null;
  // Summed over the shown links only, so that the bars are shares of one whole: 30 and 10 clicks
  // give 0.75 and 0.25.
  const total = shown.reduce((sum, { amount }) => sum + amount, 0);
  return (
    <DetailsBox title={strings.linksClicked} action={<Text style={s.clicks}>{strings.clicks}</Text>}>
      <ExpandableColumn
        rows={shown.map(({ clickTrackId, url, amount }) => (
          <View key={clickTrackId} style={s.item}>
            <View style={s.row}>
              <OnTapWidget role="link" hitPadding={6} style={s.link} onTap={() => void openUrl(url)}>
                <Text numberOfLines={2} style={s.url}>{url}</Text>
              </OnTapWidget>
              <Text testID={url} style={s.amount}>{amount}</Text>
            </View>
            <QmLinearProgress value={amount / total} height={4} />
          </View>
        ))}
      />
    </DetailsBox>
  );
}

const useStyles = makeStyles((t) => ({
  clicks: t.text.bodyText4,
  item: { marginTop: 15, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  link: { flex: 1, minWidth: 0 },
  url: t.text.link1,
  amount: t.text.number3,
}));

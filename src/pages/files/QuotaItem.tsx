/*
 * Draws the used part of the library's space as a bar with a line of text. It only reads the Load
 * it is given; whoever owns that starts and renews it, and the observer draws anew when it
 * changes.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { Quota } from '../../api/models/QmFile';
import { formatFileSize } from '../../format/numbers';
import type { Load } from '../../global/data/load';
import { strings } from '../../l10n';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmLinearProgress } from '../../widgets/states/QmLinearProgress';

/** How much of the library's space is in use. Until that is known its place is empty. */
export const QuotaItem = observer(({ quota }: { quota: Load<Quota> }) => {
  const s = useStyles();
  const { colors } = useTheme();
  // While loading, an empty box of the same minimum height keeps the rows below from jumping. If
  // loading has ended without a value, no room is taken.
  if (!quota.value) return quota.state === 'loading' && <View style={s.place} />;
  const { usage, limit } = quota.value;
  // A limit of 0 would make this NaN or Infinity. With 1 of 10 used, bar and text both get 0.1.
  const ratio = limit === 0 ? 0 : usage / limit;
  return (
    <View style={s.place}>
      <QmLinearProgress value={ratio} height={8} color={colors.see_dodgerBlue} />
      <Text style={s.text}>
        <Text style={s.part}>{strings.percentageUsage(ratio)}</Text>
        {` ${strings.gbUsage({ used: formatFileSize(usage), limit: formatFileSize(limit) })}`}
      </Text>
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  place: { minHeight: 46, paddingHorizontal: 20, paddingTop: 10, gap: 8 },
  text: t.text.bodyText2,
  part: t.text.header4,
}));

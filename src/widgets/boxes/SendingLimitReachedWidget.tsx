import { Text, View } from 'react-native';
import type { AccountLimits } from '../../api/account';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { BoxWidget } from './listItems';

const day = 24 * 60 * 60;

/** Tells that the account has sent all it may for now. */
export function SendingLimitReachedWidget({ limits: { timeFrame, limit } }: { limits: AccountLimits }) {
  const s = useStyles();
  const [title, description] = timeFrame === day
    ? [strings.dailySendingLimitReachedTitle, strings.dailySendingLimitReachedDescription(limit)]
    : [strings.monthlySendingLimitReachedTitle, strings.monthlySendingLimitReachedDescription(limit)];
  return (
    <BoxWidget>
      <View style={s.notice}>
        <QmAssets.sendingLimitIcon />
        <View style={s.text}>
          <Text style={s.title}>{title}</Text>
          <Text style={s.description}>{description}</Text>
        </View>
      </View>
    </BoxWidget>
  );
}

const useStyles = makeStyles((t) => ({
  notice: { flexDirection: 'row', padding: 20, gap: 20 },
  text: { flex: 1, gap: 10 },
  title: t.text.header4,
  description: t.text.bodyText4,
}));

import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { signedInPerson } from '../../../api/models/Account';
import { AccountController } from '../../../global/account/AccountController';
import { RateAppController } from '../../../global/home/RateAppController';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { DividerOnBoxWidget } from '../../../widgets/boxes/listItems';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { CardProps } from './CardProps';
import { useLeaving } from './useLeaving';

/** Asks for a rating in the store. It shows while that is due, so an answer takes it away. */
export const RateAppCard = observer(({ card }: CardProps) => {
  const s = useStyles();
  const { look, leave } = useLeaving();
  const rating = find(RateAppController);
  const { account } = find(AccountController);
  const dismiss = (answer: () => void) => {
    find(AnalyticsController).logEvent('widget_removed', { widget_name: card.type });
    leave(answer);
  };
  return (
    <Animated.View role="region" aria-label={strings.rateAppTitle} style={[s.card, look]}>
      <View style={s.header}>
        <Text role="heading" aria-level={2} style={s.title}>{strings.rateAppTitle}</Text>
        <OnTapWidget aria-label={strings.close} style={s.close} onTap={() => dismiss(rating.remindLater)}><QmAssets.xIcon /></OnTapWidget>
      </View>
      <View style={s.content}>
        <QmAssets.rateApp />
        {account && (
          <Text style={s.message}>
            <Text style={s.name}>{signedInPerson(account).firstName}</Text>{`, ${strings.rateAppMessage}`}
          </Text>
        )}
      </View>
      <DividerOnBoxWidget />
      <View style={s.answers}>
        <OnTapWidget style={s.answer} onTap={() => dismiss(rating.decline)}><Text style={s.no}>{strings.noButtonText}</Text></OnTapWidget>
        <OnTapWidget style={s.answer} onTap={() => void rating.launchStore()}><Text style={s.yes}>{strings.rateButtonText}</Text></OnTapWidget>
      </View>
    </Animated.View>
  );
});

const useStyles = makeStyles((t) => ({
  card: { ...t.widget.boxDecoration, margin: 10 },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: 20 },
  title: { ...t.text.bodyText4, flex: 1, textTransform: 'uppercase' },
  close: { padding: 14 },
  content: { alignItems: 'center', gap: 14, paddingHorizontal: 30, paddingBottom: 20 },
  message: { ...t.text.bodyText2, lineHeight: 19, textAlign: 'center' },
  name: { color: t.colors.graphite_white },
  answers: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 6 },
  answer: { paddingHorizontal: 14, paddingVertical: 16 },
  no: { ...t.text.bodyText1, color: t.colors.slathe_lightSlathe },
  yes: { ...t.text.bodyText1, color: t.colors.see_dodgerBlue },
}));

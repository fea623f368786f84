/*
 * Draws a question as a card: a title with a cross, a picture, a text and two answers below a
 * divider. The cross and the no button both go through dismiss, which logs the removal and hands
 * the callback to leave. The yes button runs its action directly, so that path neither logs here
 * nor makes the card leave. Whether the question is still due isn't kept here: the callbacks have
 * to change that where it is kept.
 */
import type { ReactNode } from 'react';
import { Animated, Text, View } from 'react-native';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { DividerOnBoxWidget } from '../../../widgets/boxes/listItems';
import type { ActionItem } from '../../../widgets/controls/ButtonWithActions';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { CardProps } from './CardProps';
import { useLeaving } from './useLeaving';

interface Props extends CardProps {
  title: string;
  picture: ReactNode;
  /**
   * Its label is the text of the second answer. After run the card stays as it is until something
   * outside ends the question.
   */
  yes: ActionItem;
  /** These two run once the card has gone. */
  onNo: () => void;
  /**
   * The cross in the header counts as this answer, not as a no.
   */
  onLater: () => void;
  /** A text. */
  children: ReactNode;
}

/** What the app asks by itself. The card shows while the question is due, so an answer has to end that. */
export function QuestionCard({ card, title, picture, yes, onNo, onLater, children }: Props) {
  const s = useStyles();
  const { look, leave } = useLeaving();
  // Logs at the tap, while the answer itself waits for leave. A tap on the cross, for instance,
  // logs widget_removed with the card's type and then passes onLater on.
  const dismiss = (answer: () => void) => {
    find(AnalyticsController).logEvent('widget_removed', { widget_name: card.type });
    leave(answer);
  };
  return (
    <Animated.View role="region" aria-label={title} style={[s.card, look]}>
      <View style={s.header}>
        <Text role="heading" aria-level={2} style={s.title}>{title}</Text>
        <OnTapWidget aria-label={strings.close} style={s.close} onTap={() => dismiss(onLater)}><QmAssets.xIcon /></OnTapWidget>
      </View>
      <View style={s.content}>
        {picture}
        <Text style={s.message}>{children}</Text>
      </View>
      <DividerOnBoxWidget />
      <View style={s.answers}>
        <OnTapWidget style={s.answer} onTap={() => dismiss(onNo)}><Text style={s.no}>{strings.noButtonText}</Text></OnTapWidget>
        <OnTapWidget style={s.answer} onTap={() => void yes.run()}><Text style={s.yes}>{yes.label}</Text></OnTapWidget>
      </View>
    </Animated.View>
  );
}

/**
 * The title takes the free width, which pushes the cross to the edge. The answers may wrap, so
 * long labels go on a second line.
 */
const useStyles = makeStyles((t) => ({
  card: { ...t.widget.boxDecoration, margin: 10 },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: 20 },
  title: { ...t.text.bodyText4, flex: 1, textTransform: 'uppercase' },
  close: { padding: 14 },
  content: { alignItems: 'center', gap: 14, paddingHorizontal: 30, paddingBottom: 20 },
  message: { ...t.text.bodyText2, lineHeight: 19, textAlign: 'center' },
  answers: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', paddingHorizontal: 6 },
  answer: { paddingHorizontal: 14, paddingVertical: 16 },
  no: { ...t.text.bodyText1, color: t.colors.slathe_lightSlathe },
  yes: { ...t.text.bodyText1, color: t.colors.see_dodgerBlue },
}));

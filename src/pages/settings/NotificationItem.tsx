/*
 * Draws one notification setting as a single checkbox, with its title, tick and description inside
 * one tap area. The parent owns value and hears of taps through onChange; useFlip stands between
 * them and gives the state to draw.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { makeStyles, useTheme } from '../../styles/theme';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { CheckboxFace } from '../../widgets/controls/switches';
import { type OnFlip, useFlip } from '../../widgets/controls/useFlip';

interface Props {
  title: string;
  description: string;
  value: boolean;
  onChange: OnFlip;
}

/** A kind of message with its tick box; the whole item takes taps. */
export function NotificationItem({ title, description, value, onChange }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  // The tick and aria-checked both read shown, not value, so that what is seen and what a screen
  // reader says agree. In the same way waiting drives both the spinner and aria-busy.
  const { shown, waiting, flip } = useFlip(value, onChange);
  return (
    <OnTapWidget role="checkbox" aria-checked={shown} aria-busy={waiting} onTap={flip} hitPadding={{ horizontal: 20, vertical: 4 }} style={s.item}>
      <View style={s.line}>
        <Text style={s.title}>{title}</Text>
        <View style={s.spinner}>{waiting && <ActivityIndicator size={16} color={colors.see_dodgerBlue} />}</View>
        <CheckboxFace ticked={shown} />
      </View>
      <Text style={s.description}>{description}</Text>
    </OnTapWidget>
  );
}

/**
 * The spinner's box keeps its 16 by 16 size while empty, so the title doesn't shift when waiting
 * starts. With minWidth 0 a long title wraps instead of pushing the tick out.
 */
const useStyles = makeStyles((t) => ({
  item: { paddingTop: 4, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { ...t.text.header3, flex: 1, minWidth: 0 },
  spinner: { width: 16, height: 16 },
  description: { ...t.text.bodyText4, lineHeight: 18, marginRight: 28 },
}));

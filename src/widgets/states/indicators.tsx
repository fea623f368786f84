/*
 * Small displays without state of their own: a status, a day, a colour and a placeholder for text.
 * They share one set of themed styles, and where a caller passes a colour it comes later in the
 * style list and so wins over the theme's.
 */
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';

/** A status in a word or two. */
export function StatusBoxWidget({ text, fill, color }: { text: string; fill?: string; color?: string }) {
  const s = useStyles();
  return (
    <View style={[s.status, fill !== undefined && { backgroundColor: fill }]}>
      <Text style={[s.statusText, color !== undefined && { color }]}>{text.toUpperCase()}</Text>
    </View>
  );
}

/** The day of an autoresponder's cycle. */
export function DayOfCycleWidget({ text }: { text: string }) {
  // The font shrinks as the text grows, to keep it on its one line: two characters would allow 23
  // and are held at 16, five get 9.2. An empty text divides to infinity and also ends at 16.
  const s = useStyles();
  return (
    <View style={s.day}>
      <Text numberOfLines={1} style={[s.dayText, { fontSize: Math.min(16, 46 / text.length) }]}>{text}</Text>
    </View>
  );
}

interface ColorProps {
  /** "#RRGGBB" or "transparent". */
  color: string;
  /**
   * Draws the ring with or without `onTap`, but only the tappable box also tells it to screen
   * readers, as a checked radio button.
   */
  selected?: boolean;
  onTap?: (color: string) => void;
}

/** One of the colours to choose from; without an action it only shows one. */
export function ColorBoxWidget({ color, selected, onTap }: ColorProps) {
  const s = useStyles();
  // Later entries win. A transparent box would look empty, so `noColor` lays a thin red diagonal
  // over it; `selectedColor` adds a border and two shadows, the wider one showing as a ring
  // outside of the narrower.
  const look = [s.color, { backgroundColor: color }, color === 'transparent' && s.noColor, selected && s.selectedColor];
  if (!onTap) return <View role="img" aria-label={color} style={look} />;
  return <OnTapWidget role="radio" aria-checked={selected} aria-label={color} hitPadding={8} style={look} onTap={() => onTap(color)} />;
}

/** Stands where a line of text will be. */
export function SkeletonLoadingIndicator() {
  // The moving strip is three times as wide as the line, and its shift counts in its own width:
  // -66.7% is two line widths to the left. So it covers the line with its last third at the start
  // and with its first at the end, and the band in its middle passes from left to right.
  const s = useStyles();
  return (
    <View aria-hidden style={s.skeleton}>
      <Animated.View style={s.shimmer} />
    </View>
  );
}

/**
 * The placeholder needs `overflow: 'hidden'`, or its wide strip would show beside it. `right:
 * undefined` takes back what `absoluteFill` sets, so that the strip's width comes from the 300%.
 */
const useStyles = makeStyles((t) => ({
  status: { ...t.widget.boxOutlinedDecoration, borderRadius: 10, paddingHorizontal: 10, paddingVertical: 2, alignSelf: 'flex-start' },
  statusText: t.text.badge1,
  day: { ...t.widget.boxOutlinedDecoration, borderRadius: 4, minWidth: 27, minHeight: 25, paddingHorizontal: 5, alignItems: 'center', justifyContent: 'center' },
  dayText: t.text.header3,
  color: { ...t.widget.boxEditorSmallDecoration, width: 32, height: 32 },
  noColor: { backgroundImage: 'linear-gradient(135deg, #F4433600 45.6%, #F44336 45.6%, #F44336 54.4%, #F4433600 54.4%)' },
  selectedColor: { borderColor: t.colors.see_dodgerBlue, boxShadow: `0px 0px 0px 2px ${t.colors.cloud_bunker}, 0px 0px 0px 3px ${t.colors.see_dodgerBlue}` },
  skeleton: { height: 20, borderRadius: 10, overflow: 'hidden', alignSelf: 'stretch' },
  shimmer: {
    ...StyleSheet.absoluteFill, right: undefined, width: '300%',
    backgroundImage: `linear-gradient(90deg, ${[t.colors.silver_slathe, t.colors.fog_ebonyClay, t.colors.silver_slathe].flatMap((c) => [c, c]).join(', ')})`,
    animationName: { from: { transform: [{ translateX: '-66.7%' }] }, to: { transform: [{ translateX: '0%' }] } },
    animationDuration: 1500, animationIterationCount: 'infinite',
  },
}));

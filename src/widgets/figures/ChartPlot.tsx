// The lines of a chart, and the point that the user looks at: by a tap, a finger that stays and moves, the mouse, the arrow keys or a
// screen reader's steps.
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type KeyDownEvent, type LayoutRectangle, type PointerEvent, StyleSheet, Text, View } from 'react-native';
import { GestureDetector, useCompetingGestures, usePanGesture, useTapGesture } from 'react-native-gesture-handler';
import { createAnimatedComponent, type SharedValue, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import { Path, Svg } from 'react-native-svg';
import { fonts } from '../../styles/fonts';
import { makeStyles } from '../../styles/theme';
import type { ViewElement } from '../motion/reachable';
import { takeTouch, useNoScrollWhile } from '../motion/swipes';
import { curve } from './chart';

interface PlotLine {
  title: string;
  color: string;
  shown: boolean;
  values: readonly number[];
}

interface Props {
  lines: readonly PlotLine[];
  /** The value at the upper edge. */
  top: number;
  /** What the points are called. */
  names: readonly string[];
  number: (value: number) => string;
  /** The whole chart in words. */
  summary: string;
  period: string;
}

type Size = Pick<LayoutRectangle, 'width' | 'height'>;

/** Half of the time that a change takes. */
const half = 250;
/** Room beyond the edges for the lines' width. */
const edge = 4;

export function ChartPlot({ lines, top, ...touched }: Props) {
  const frame = useRef<ViewElement>(null);
  const [size, setSize] = useState<Size>();
  const scale = useSharedValue(top);
  useEffect(() => {
    scale.value = withTiming(top, { duration: half * 2 });
  }, [top]);
  return (
    <View ref={frame} style={StyleSheet.absoluteFill} onLayout={(event) => setSize(event.nativeEvent.layout)}>
      {size && (
        <>
          <Svg
            aria-hidden style={{ position: 'absolute', left: -edge, top: -edge }}
            width={size.width + edge * 2} height={size.height + edge * 2}
            viewBox={`${-edge} ${-edge} ${size.width + edge * 2} ${size.height + edge * 2}`}
          >
            {lines.map((line) => <Line key={line.title} {...line} {...size} scale={scale} />)}
          </Svg>
          <Touched key={touched.period + touched.summary} lines={lines.filter(({ shown }) => shown)} top={top} frame={frame} size={size} {...touched} />
        </>
      )}
    </View>
  );
}

const AnimatedPath = createAnimatedComponent(Path);

/** Sinks to the axis when its values change or it is switched off, and rises from there. */
function Line({ values, shown, color, width, height, scale }: PlotLine & Size & { scale: SharedValue<number> }) {
  const drawn = useSharedValue(values);
  const level = useSharedValue(0);
  useEffect(() => {
    level.value = withTiming(0, { duration: half }, (finished) => {
      if (!finished || !shown) return;
      drawn.value = values;
      level.value = withTiming(1, { duration: half });
    });
  }, [values.join(), shown]);
  const path = useAnimatedProps(() => ({
    d: curve(drawn.value, width, height, (height / scale.value) * level.value),
    opacity: level.value > 0 ? 1 : 0,
  }));
  return <AnimatedPath animatedProps={path} stroke={color} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" fill="none" />;
}

interface TouchedProps extends Props {
  /** The whole plot. */
  frame: RefObject<ViewElement>;
  size: Size;
}

/** How wide the box with the point's values can be. */
const boxWidth = 152;

function Touched({ lines, top, names, number, summary, period, frame, size: { width, height } }: TouchedProps) {
  const s = useStyles();
  const [at, setAt] = useState<number>();
  const last = names.length - 1;
  const leave = () => setAt(undefined);
  const look = (across: number) => setAt(Math.max(0, Math.min(last, Math.round((across / width) * last))));
  // A finger doesn't leave as a mouse does.
  const [touched, setTouched] = useState(0);
  useEffect(() => {
    if (touched === 0) return undefined;
    const hiding = setTimeout(leave, 5000);
    return () => clearTimeout(hiding);
  }, [touched]);
  const show = ({ x }: { x: number }) => {
    look(x);
    setTouched((times) => times + 1);
  };
  const held = useRef(false);
  useNoScrollWhile(frame, () => held.current);
  // A finger that moves at once scrolls the page or turns the pager.
  const hold = usePanGesture({
    activateAfterLongPress: 250, runOnJS: true, onUpdate: show,
    // @ts-expect-error -- see InfinityViewPager
    touchAction: 'pan-y',
    onActivate: (event) => {
      held.current = true;
      takeTouch(frame.current);
      show(event);
    },
    onDeactivate: () => void (held.current = false),
  });
  const tap = useTapGesture({
    maxDistance: 10, runOnJS: true, onActivate: show,
    // @ts-expect-error -- see InfinityViewPager
    touchAction: 'pan-y',
  });
  const gesture = useCompetingGestures(hold, tap);
  const step = (by: number) => setAt((before = by > 0 ? -1 : last + 1) => Math.max(0, Math.min(last, before + by)));
  const onKeyDown = ({ nativeEvent: { key } }: KeyDownEvent) => {
    if (key === 'ArrowLeft') step(-1);
    if (key === 'ArrowRight') step(1);
    if (key === 'Escape') leave();
  };
  // Only a mouse shows without a tap what it stands on.
  const onPointerMove = ({ nativeEvent: { pointerType, offsetX } }: PointerEvent) => pointerType === 'mouse' && look(offsetX);
  const onPointerLeave = ({ nativeEvent: { pointerType } }: PointerEvent) => pointerType === 'mouse' && leave();

  const x = ((at ?? 0) / last) * width;
  const points = lines.map(({ title, color, values }) => ({ title, color, value: values[at ?? 0]!, y: (values[at ?? 0]! / top) * height }));
  const rows = points.map(({ title, value }) => `${title}: ${number(value)}`);
  // Above the highest point, and within the chart's sides.
  const place = {
    bottom: Math.max(...points.map(({ y }) => y)) + 16,
    left: Math.max(0, Math.min(width - boxWidth, x - boxWidth / 2)),
    alignItems: x < boxWidth / 2 ? 'flex-start' : x > width - boxWidth / 2 ? 'flex-end' : 'center',
  } as const;
  return (
    <GestureDetector gesture={gesture}>
      <View
        role="slider" aria-label={summary} aria-valuemin={0} aria-valuemax={last} aria-valuenow={at ?? 0}
        aria-valuetext={at === undefined ? period : [names[at], ...rows].join(', ')}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        tabIndex={0} onKeyDown={onKeyDown} onBlur={leave} onPointerMove={onPointerMove} onPointerLeave={onPointerLeave}
        pointerEvents="box-only" style={StyleSheet.absoluteFill}
      >
        {at !== undefined && (
          <>
            {points.map(({ title, color, y }) => (
              <View key={title} style={[s.dot, { backgroundColor: color, left: x - 5, bottom: y - 5 }]} />
            ))}
            <View testID="chartTooltip" style={[s.place, place]}>
              <View style={s.box}>
                <Text style={s.text}>{names[at]}</Text>
                {rows.map((row) => <Text key={row} style={s.text}>{row}</Text>)}
              </View>
            </View>
          </>
        )}
      </View>
    </GestureDetector>
  );
}

const useStyles = makeStyles((t) => ({
  dot: { position: 'absolute', width: 10, height: 10, borderRadius: 5 },
  place: { position: 'absolute', width: boxWidth },
  box: { backgroundColor: 'black', borderRadius: 8, paddingHorizontal: 16, paddingVertical: 8 },
  text: { fontFamily: fonts.regular, fontSize: 10, lineHeight: 14, color: t.colors.white },
}));

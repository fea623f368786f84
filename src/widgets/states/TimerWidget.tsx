/*
 * Two round displays share `Dial`, which animates an arc between two parts of a circle around
 * whatever text it is given. In the countdown the arc and the figure run separately: the arc is
 * one linear animation over the whole minute, while the figure comes from `countDown` and renders
 * anew as it changes.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { createAnimatedComponent, Easing, ReduceMotion, useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated';
import { Circle, Svg } from 'react-native-svg';
import { makeStyles, useTheme } from '../../styles/theme';
import { countDown } from './countDown';

const seconds = 60;
/**
 * With half of the stroke width of 10 added this makes 73.5, half of the drawing's 147, so the
 * ring just touches its edges.
 */
const radius = 68.5;
const around = 2 * Math.PI * radius;

const AnimatedCircle = createAnimatedComponent(Circle);

interface DialProps {
  from: number;
  to: number;
  /** In milliseconds. */
  duration: number;
  children: ReactNode;
}

/** Draws its arc from one part of the circle to the other. */
function Dial({ from, to, duration, children }: DialProps) {
  const s = useStyles();
  const { colors } = useTheme();
  const part = useSharedValue(from);
  useEffect(() => {
    // Jumps to the start first, so a change of the props in the middle of a run doesn't go on from
    // where the arc stood.
    part.value = from;
    // It shows time, so it also runs for those who want less motion.
    part.value = withTiming(to, { duration, easing: Easing.linear, reduceMotion: ReduceMotion.Never });
  }, [from, to, duration]);
  // The single dash is as long as the circle, about 430, and is shifted by the part that is
  // missing: at 0.25 the shift is about 323 and a quarter shows. At 0 the round line end could
  // still leave a dot, so the arc is hidden altogether.
  const arc = useAnimatedProps(() => ({ strokeDashoffset: around * (1 - part.value), opacity: part.value > 0 ? 1 : 0 }));
  return (
    <View style={s.dial}>
      <Svg aria-hidden width={147} height={147} style={s.arc}>
        <AnimatedCircle
          animatedProps={arc} cx={73.5} cy={73.5} r={radius} fill="none" stroke={colors.sky_azure} strokeWidth={10} strokeLinecap="round"
          strokeDasharray={around}
        />
      </Svg>
      <View style={s.counter}><Text style={s.number}>{children}</Text></View>
    </View>
  );
}

/** Counts a minute down. */
export function CountdownWidget({ onEnd }: { onEnd: () => void }) {
  const [left, setLeft] = useState(seconds);
  const end = useRef(onEnd);
  // Without dependencies this runs after each render, so the countdown, which starts just once,
  // still calls the latest `onEnd`.
  useEffect(() => {
    end.current = onEnd;
  });
  // The returned stop function serves as the cleanup, so nothing is called after unmounting. The
  // empty list keeps the renders that `setLeft` causes from starting the minute again.
  useEffect(() => countDown(seconds, setLeft, () => end.current()), []);
  return <View role="timer" aria-label={`${left}`}><Dial from={1} to={0} duration={seconds * 1000}>{left}</Dial></View>;
}

/** Counts what is done of a known number. */
export function ItemsCounterWidget({ current, total }: { current: number; total: number }) {
  // With 3 of 10 the arc grows from 0.2 to 0.3, the step just done. At 0 the start is held at 0
  // instead of going below.
  const text = `${current}/${total}`;
  return (
    <View role="progressbar" aria-label={text} aria-valuemin={0} aria-valuemax={total} aria-valuenow={current}>
      <Dial from={Math.max(0, current - 1) / total} to={current / total} duration={200}>{text}</Dial>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  dial: {
    width: 180, height: 180, marginTop: 20, alignSelf: 'center', alignItems: 'center', justifyContent: 'center',
    backgroundImage: t.colors.timerInnerGradient, borderRadius: 90,
  },
  arc: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  counter: {
    width: 116, height: 116, borderRadius: 58, alignItems: 'center', justifyContent: 'center', backgroundColor: t.colors.white_graphite,
    boxShadow: `2px 4px 4px ${t.colors.timerShadow}`,
  },
  number: { ...t.text.number1, fontVariant: ['tabular-nums'] },
}));

import { LegendList } from '@legendapp/list/react-native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';

export interface Level {
  title: string;
  /** What was chosen on it. */
  subtitle?: string;
}

interface Props<T> {
  levels: readonly Level[];
  /** The place of the current level. */
  current: number;
  /** The current level's options; they stand below it. */
  items: readonly T[];
  row: (item: T) => ReactNode;
  /** A tap on a level that is done. */
  onLevelTap: (level: number) => void;
}

const motion = 300;
// An entering animation would hide an option at first, and a hidden field can't take the focus.
// The second tap of a double one was meant for an option of the level before.
const moveIn = { animationName: { from: { opacity: 0, transform: [{ translateY: 25 }] } }, animationDuration: motion, pointerEvents: 'none' } as const;
const levelPlace = (level: number) => ({ key: `level ${level}`, level });

/** Steps below one another, joined by a line. Those that are done show what was chosen and lead back. */
export function LevelsList<T>({ levels, current, items, row, onLevelTap }: Props<T>) {
  const s = useStyles();
  // Only the options that come with a level move in; those that scroll into sight later are there at once.
  const [settled, settle] = useState(-1);
  useEffect(() => {
    const timer = setTimeout(() => settle(current), motion);
    return () => clearTimeout(timer);
  }, [current]);
  const list = useRef<{ scrollToOffset: (to: { offset: number }) => unknown }>(null);
  useEffect(() => void list.current?.scrollToOffset({ offset: 0 }), [current]);

  const places: { key: string; level?: number; item?: T }[] = [
    ...levels.slice(0, current + 1).map((_, i) => levelPlace(i)),
    ...items.map((item, i) => ({ key: `level ${current} item ${i}`, item })),
    ...levels.slice(current + 1).map((_, i) => levelPlace(current + 1 + i)),
  ];
  const isLast = (i: number) => i === levels.length - 1;
  return (
    <LegendList
      ref={list as never} data={places} keyExtractor={({ key }) => key} extraData={row} estimatedItemSize={60} contentContainerStyle={s.list}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item: place, index }) => {
        if (place.level === undefined) {
          const isNew = index < current + 16 && settled !== current;
          return (
            <Animated.View style={[s.option, isNew && moveIn]}>
              <Line shown={!isLast(current)} />
              <View style={s.item}>{row(place.item as T)}</View>
            </Animated.View>
          );
        }
        const i = place.level;
        return (
          <>
            <LevelRow {...levels[i]!} number={i + 1} state={i < current ? 'done' : i === current ? 'current' : 'ahead'} onTap={() => onLevelTap(i)} />
            {i !== current && !isLast(i) && <View style={s.option}><Line shown /></View>}
          </>
        );
      }}
    />
  );
}

const Line = ({ shown }: { shown: boolean }) => {
  const s = useStyles();
  return <View style={s.rail}>{shown && <View style={s.line} />}</View>;
};

interface RowProps extends Level {
  number: number;
  state: 'done' | 'current' | 'ahead';
  onTap: () => void;
}

function LevelRow({ title, subtitle, number, state, onTap }: RowProps) {
  const s = useStyles();
  const isDone = state === 'done';
  const content = (
    <>
      <View style={[s.circle, state === 'ahead' ? s.ahead : s.reached]}>
        <Animated.View key={String(isDone)} entering={FadeIn.duration(motion)}>
          {isDone ? <QmAssets.tickIcon /> : <Text allowFontScaling={false} style={s.number}>{number}</Text>}
        </Animated.View>
      </View>
      <View style={s.wide}>
        <Text style={s.title}>{title}</Text>
        {subtitle !== undefined && <Animated.Text entering={FadeIn.duration(motion)} numberOfLines={1} style={s.subtitle}>{subtitle}</Animated.Text>}
      </View>
    </>
  );
  if (!isDone) return <View aria-current={state === 'current' ? 'step' : undefined} style={s.level}>{content}</View>;
  return <OnTapWidget onTap={onTap} style={({ pressed }) => [s.level, pressed && s.pressed]}>{content}</OnTapWidget>;
}

const useStyles = makeStyles((t) => ({
  list: { paddingVertical: 10 },
  level: { flexDirection: 'row', alignItems: 'center', gap: 20, paddingHorizontal: 20, paddingVertical: 10 },
  pressed: { backgroundColor: t.colors.fog_ebonyClay },
  circle: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center', ...t.widget.defaultBoxShadows },
  reached: { backgroundImage: t.colors.circleGradient },
  ahead: { backgroundColor: t.colors.graphite_white_50 },
  number: { ...t.text.header2, color: t.colors.white },
  wide: { flex: 1, minWidth: 0 },
  title: t.text.header3,
  subtitle: { ...t.text.bodyText4, marginTop: 2 },
  option: { flexDirection: 'row', paddingHorizontal: 20 },
  // A row has 10 on its left: so its text stands below the level's title.
  item: { flex: 1, minWidth: 0, marginLeft: 10 },
  rail: { width: 50, minHeight: 22, alignItems: 'center' },
  line: { width: 1, flex: 1, backgroundColor: t.colors.silver_slathe },
}));

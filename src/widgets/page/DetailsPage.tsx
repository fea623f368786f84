// The page of one thing: its boxes under each other, the title in the bar once the first of them, which says the same, has scrolled away.
//   <DetailsPage title={tag.name} onRefresh={c.refresh} bottomBar={<DetailsBottomBar>…</DetailsBottomBar>}>
//     <DetailsBox title={strings.statistics}>…</DetailsBox>
//   </DetailsPage>
import { createContext, type ReactNode, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { makeStyles } from '../../styles/theme';
import { PullToRefresh } from '../list/PullToRefresh';
import { AppBarTitle, DefaultAppBar } from './appBars';

interface Props {
  title: string;
  /** The title names the kind of thing, which nothing below does: it is there from the start. */
  titleStays?: boolean;
  actions?: ReactNode;
  onRefresh: () => Promise<unknown>;
  /** Makes room while the user reads on, and is back as soon as the content moves down. */
  bottomBar?: ReactNode;
  children: ReactNode;
}

export function DetailsPage({ title, titleStays, actions, onRefresh, bottomBar, children }: Props) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  const [scrolled, setScrolled] = useState(false);
  const [barHeight, setBarHeight] = useState(0);
  const below = 20 + (bottomBar ? barHeight : bottom);
  const last = useRef(0);
  const y = useSharedValue(0);
  const hidden = useSharedValue(0);

  const follow = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    const now = contentOffset.y;
    const isShort = contentSize.height - layoutMeasurement.height < 100;
    if (Math.abs(now - last.current) > 2) hidden.value = withTiming(!isShort && now > 0 && now > last.current ? 1 : 0, { duration: 200 });
    last.current = now;
    y.value = now;
    setScrolled(now > 5);
  };
  const showBar = () => {
    hidden.value = withTiming(0);
  };
  const titleLook = useAnimatedStyle(() => ({ opacity: Math.max(0, Math.min(1, y.value / 100)) }));
  const barPlace = useAnimatedStyle(() => ({ transform: [{ translateY: hidden.value * (barHeight + 20) }] }));
  return (
    <View style={s.page}>
      <DefaultAppBar
        line={scrolled} actions={actions} title={titleStays ? title : <Animated.View style={titleLook}><AppBarTitle title={title} /></Animated.View>}
      />
      <View style={s.body}>
        <PullToRefresh onRefresh={onRefresh} bottom={below}>
          {({ contentContainerStyle, ...scroll }) => (
            <ScrollView
              {...scroll} contentContainerStyle={[contentContainerStyle, s.boxes, { paddingBottom: below }]}
              onScroll={({ nativeEvent }) => follow(nativeEvent)}
            >
              {children}
            </ScrollView>
          )}
        </PullToRefresh>
        {bottomBar && (
          <Animated.View
            style={[s.bar, barPlace]} onLayout={(event) => setBarHeight(event.nativeEvent.layout.height)}
            // Whoever reaches it by keyboard sees it.
            onFocus={showBar}
          >
            {bottomBar}
          </Animated.View>
        )}
      </View>
    </View>
  );
}

interface BoxProps {
  title?: string;
  /** The title is small, in capitals: what stands below has titles of its own. */
  overline?: boolean;
  /** Stands beside the title. */
  action?: ReactNode;
  /** What it holds reaches the box's sides, as a pager does. */
  wide?: boolean;
  testID?: string;
  children: ReactNode;
}

/** The title of the box around a view. */
export const BoxTitle = createContext<string | undefined>(undefined);
/** Tells the box around a view that the view is pressed. The box then darkens whole. */
export const PressBox = createContext((_pressed: boolean) => {});

export function DetailsBox({ title, overline, action, wide, testID, children }: BoxProps) {
  const s = useStyles();
  const [pressed, press] = useState(false);
  return (
    <View testID={testID} role="region" aria-label={title} style={[s.box, wide && s.wide, pressed && s.pressed]}>
      {title !== undefined && (
        <View style={[s.header, wide && s.inset]}>
          <Text role="heading" aria-level={2} style={[s.title, overline && s.overline]}>{overline ? title.toUpperCase() : title}</Text>
          {action}
        </View>
      )}
      <BoxTitle value={title}><PressBox value={press}>{children}</PressBox></BoxTitle>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  body: { flex: 1, overflow: 'hidden' },
  boxes: { paddingHorizontal: 20, paddingTop: 10, gap: 20 },
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  box: { ...t.widget.boxDecoration, padding: 20 },
  wide: { paddingHorizontal: 0 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  inset: { marginHorizontal: 20 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { ...t.text.header3, flex: 1, minWidth: 0 },
  overline: { ...t.text.bodyText4, color: t.colors.lightSlathe_lightSlathe },
}));

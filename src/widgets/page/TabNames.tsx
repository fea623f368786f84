import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { type NavigationState, type Route, type SceneRendererProps, TabBarIndicator, TabBarItem } from 'react-native-tab-view';
import { makeStyles, useTheme } from '../../styles/theme';
import { type RowElement, SidewaysRow } from '../motion/SidewaysRow';

interface Props extends SceneRendererProps {
  navigationState: NavigationState<Route>;
  color: string;
}

/** The first tab's text stands in line with the page's title. */
const start = 2;
/** The line below the current name reaches beyond the row, which would cut it off. */
const beyond = 6;

/** The names of a section's tabs. The tab view's own row would leave the current one out of sight when the user has pushed the row aside. */
export function TabNames({ color, ...view }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  const { navigationState: { index, routes }, layout, jumpTo } = view;
  const row = useRef<RowElement>(null);
  const [widths, setWidths] = useState<Record<string, number>>({});
  const widthOf = (at: number) => widths[routes[at]?.key ?? ''] ?? 0;
  const middle = routes.slice(0, index).reduce((sum, _, at) => sum + widthOf(at), start) + widthOf(index) / 2;
  useEffect(() => row.current?.scrollTo({ x: Math.max(0, middle - layout.width / 2) }), [index, middle, layout.width]);
  return (
    <View style={[s.bar, { backgroundColor: color }]}>
      <SidewaysRow ref={row} role="tablist" keyboardShouldPersistTaps="handled" style={s.row} contentContainerStyle={s.names}>
        {routes.map((route) => (
          <TabBarItem
            key={route.key} {...view} route={route} labelText={route.title} labelStyle={s.label} style={s.tab} pressColor="transparent"
            activeColor={colors.graphite_white} inactiveColor={colors.slathe_lightSlathe} onPress={() => jumpTo(route.key)} onLongPress={() => {}}
            onLayout={({ nativeEvent: { layout: { width } } }) => width > 0 && setWidths((before) => ({ ...before, [route.key]: width }))}
          />
        ))}
        <TabBarIndicator {...view} width="auto" getTabWidth={widthOf} direction="ltr" style={s.indicator} />
      </SidewaysRow>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  bar: { ...t.widget.tabBarLineDecoration, zIndex: 1 },
  row: { flexGrow: 0, marginBottom: -beyond },
  names: { paddingLeft: start, paddingBottom: beyond },
  tab: { width: 'auto', minHeight: 44, paddingHorizontal: 14, paddingVertical: 6 },
  // The tab view's own weight would keep a phone from finding the font.
  label: { ...t.text.tabName, fontWeight: 'normal' },
  indicator: { ...t.widget.tabBarIndicatorDecoration, height: 4, start, bottom: beyond - 2 },
}));

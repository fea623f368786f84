import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { TimeRangeDef } from '../../api/timeRange';
import type { Load } from '../../global/data/load';
import { TimeRangeChoiceWidget } from '../choice/filters';
import type { Bound } from '../controls/bound';
import { Loaded } from '../states/Loaded';

interface Props<T> {
  period: Bound<TimeRangeDef>;
  load: Load<T>;
  /** Of the figures. */
  height: number;
  children: (statistics: T) => ReactNode;
}

/** The figures of the period that the user picks. Those that were there before go on showing, pale, until there are newer ones. */
export const PeriodFigures = observer(<T,>({ period, load, height, children }: Props<T>) => (
  <>
    <View style={{ flexDirection: 'row' }}><TimeRangeChoiceWidget value={period} /></View>
    <Loaded load={load} height={height} keep="always">{children}</Loaded>
  </>
));

import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Load } from '../../../global/data/load';
import { type ListItemStat, ListItemStatsWidget } from '../../../widgets/boxes/listItems';
import { Loaded } from '../../../widgets/states/Loaded';

interface Props<T> {
  load: Load<T>;
  stats: (value: NonNullable<T>) => readonly ListItemStat[];
  /** The box that the figures belong into. */
  children: (figures: ReactNode) => ReactNode;
}

/** A box that doesn't wait for its figures. Their failure shows below it, as a box that can be tapped can hold no button. */
export const WithFigures = observer(<T,>({ load, stats, children }: Props<T>) => {
  const figures = <Loaded load={load} height={88}>{(value) => value && <ListItemStatsWidget stats={stats(value)} />}</Loaded>;
  return load.state === 'error' ? <>{children(null)}<View style={{ paddingBottom: 10 }}>{figures}</View></> : children(figures);
});

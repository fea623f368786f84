import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import type { Load } from '../../global/data/load';
import { makeStyles, useTheme } from '../../styles/theme';
import { ErrorContent } from './states';

interface Props<T> {
  load: Load<T>;
  /** While it loads. With that of the usual content nothing below jumps when it comes; without it the free height is taken. */
  height?: number;
  /** While it loads for another choice, what was there before goes on showing, pale; with 'always' also when that fails. */
  keep?: boolean | 'always';
  children: (value: T) => ReactNode;
}

/** What a part of a page shows once it is loaded. Until then it shows the wait, or the failure with a way to try again. */
export const Loaded = observer(<T,>({ load, height, keep, children }: Props<T>) => {
  const s = useStyles();
  const { colors } = useTheme();
  if (keep && (keep === 'always' || load.state !== 'error') && load.value !== undefined) {
    return <View aria-busy={load.state === 'loading'} style={load.state !== 'done' && s.old}>{children(load.value)}</View>;
  }
  if (load.state === 'done') return children(load.value as T);
  return (
    <View style={[s.instead, height === undefined ? s.free : { minHeight: height }]}>
      {load.state === 'loading'
        ? <ActivityIndicator size={36} color={colors.see_dodgerBlue} />
        : <ErrorContent imageWidth={160} onRefresh={load.run} />}
    </View>
  );
});

/** Only the wait or the failure, for what shows in another place once it is there. */
export const NotYetLoaded = (props: Pick<Props<unknown>, 'load' | 'height'>) => <Loaded {...props}>{() => null}</Loaded>;

interface PartsProps {
  loads: readonly Load<unknown>[];
  /** Loads all of them again. */
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}

/** Several such parts. When none of them could be loaded, that shows once. */
export const LoadedParts = observer(({ loads, onRefresh, children }: PartsProps) => {
  const s = useStyles();
  if (loads.some(({ state }) => state !== 'error')) return children;
  return <View style={[s.instead, s.free]}><ErrorContent imageWidth={160} onRefresh={onRefresh} /></View>;
});

const useStyles = makeStyles(() => ({
  instead: { alignItems: 'center', justifyContent: 'center' },
  free: { flex: 1 },
  old: { opacity: 0.5 },
}));

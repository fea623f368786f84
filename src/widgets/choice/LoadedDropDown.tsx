import { observer } from 'mobx-react-lite';
import { ActivityIndicator } from 'react-native';
import type { Load } from '../../global/data/load';
import { loadedOrRetried } from '../../global/data/loadedOrRetried';
import { useTheme } from '../../styles/theme';
import { type DropDownProps, QmDropDownWidget } from '../controls/fields';

interface Props<T> extends Omit<DropDownProps, 'onTap' | 'suffix'> {
  load: Load<T>;
  /** Lets the user choose from what was loaded. */
  onChoose: (loaded: T) => unknown;
}

/** A field whose choices come from the service: it waits for them, and after a failure a tap can try again. */
export const LoadedDropDown = observer(<T,>({ load, onChoose, ...field }: Props<T>) => {
  const { colors } = useTheme();
  const choose = async () => {
    const loaded = await loadedOrRetried(load);
    if (loaded !== undefined) onChoose(loaded);
  };
  const isLoading = load.state === 'loading';
  return (
    <QmDropDownWidget
      {...field} suffix={isLoading ? <ActivityIndicator size={20} color={colors.see_dodgerBlue} /> : undefined}
      onTap={isLoading ? undefined : () => void choose()}
    />
  );
});

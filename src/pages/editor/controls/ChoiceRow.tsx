import type { ComponentType } from 'react';
import type { IconProps } from '../../../styles/assets/icons';
import type { Bound } from '../../../widgets/controls/bound';
import { EditorRow, ToggleElements } from '../sidebar/rows';

interface Props<T> extends Bound<T> {
  /** A text of the web editor's is undefined until it is known. */
  label: string | undefined;
  options: readonly (readonly [value: T, name: string, icon: ComponentType<IconProps>])[];
}

/** One of a few things that a small picture tells. */
export const ChoiceRow = <T,>({ label, value, set, options }: Props<T>) => (
  <EditorRow label={label}>
    <ToggleElements toggles={options.map(([option, name, icon]) => ({ name, icon, isOn: option === value, onTap: () => set(option) }))} />
  </EditorRow>
);

/*
 * Draws a chip-shaped search box whose text lives in the `search` binding, so each keystroke
 * reaches the caller; only the focus is kept here, to mark the frame as active.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState, type ComponentRef } from 'react';
import type { TextInput, TextInputProps } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import type { Bound } from '../controls/bound';
import { ChipFrame, ChipInput, ClearIcon } from '../list/chips';

interface Props extends Pick<TextInputProps, 'autoFocus' | 'keyboardType' | 'maxLength'> {
  search: Bound<string>;
  hint?: string;
  icon?: boolean;
}

/** A search field that hands on every letter at once. */
export const ChoiceSearchWidget = observer(({ search, hint = strings.search, icon = true, ...rest }: Props) => {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const [focused, setFocused] = useState(false);
  // The emptied text also takes the clear icon away, since that shows only for text that isn't
  // empty. The blur then runs `onBlur`, which sets `focused` back to false.
  const clear = () => {
    search.set('');
    field.current?.blur();
  };
  return (
    <ChipFrame active={focused} wide>
      {icon && <QmAssets.searchIcon />}
      <ChipInput
        {...rest} ref={field} aria-label={hint} placeholder={hint} value={search.value} onChangeText={search.set}
        onFocus={() => setFocused(true)} onBlur={() => setFocused(false)}
      />
      {search.value !== '' && <ClearIcon of={hint} onTap={clear} />}
    </ChipFrame>
  );
});

import { observer } from 'mobx-react-lite';
import { useRef, useState, type ComponentRef } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import type { Bound } from '../controls/bound';
import { ChipFrame, ClearIcon, useFieldStyle } from '../list/chips';

interface Props extends Pick<TextInputProps, 'autoFocus' | 'keyboardType' | 'maxLength'> {
  search: Bound<string>;
  hint?: string;
  icon?: boolean;
}

/** A search field that hands on every letter at once. */
export const ChoiceSearchWidget = observer(({ search, hint = strings.search, icon = true, ...rest }: Props) => {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const style = useFieldStyle();
  const [focused, setFocused] = useState(false);
  const clear = () => {
    search.set('');
    field.current?.blur();
  };
  return (
    <ChipFrame active={focused} wide>
      {icon && <QmAssets.searchIcon />}
      <TextInput
        {...rest}
        ref={field} testID="searchTextField" role="searchbox" aria-label={hint} placeholder={hint} style={style.field}
        placeholderTextColor={style.hint.color} value={search.value} onChangeText={search.set}
        onFocus={() => setFocused(true)} onBlur={() => setFocused(false)}
      />
      {search.value !== '' && <ClearIcon onTap={clear} />}
    </ChipFrame>
  );
});

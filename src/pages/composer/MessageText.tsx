import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { strings } from '../../l10n';
import { QmTextField, type TextFieldProps } from '../../widgets/controls/fields';

interface Props extends TextFieldProps {
  /** It is missed from the start, and not only once the user has taken it away. */
  isNeeded?: boolean;
  maxLength: number;
  description: (length: { currentLength: number; maxLength: number }) => string;
}

/** A text that mustn't stay empty. */
export const MessageText = observer(({ text, isNeeded, maxLength, description, ...field }: Props) => {
  const [isTyped, setTyped] = useState(false);
  const { value } = text;
  const type = (typed: string) => {
    setTyped(true);
    text.set(typed);
  };
  return (
    <QmTextField
      {...field} text={{ value, set: type }} maxLength={maxLength} hint={description({ currentLength: value.length, maxLength })}
      error={(isNeeded || isTyped) && value === '' ? strings.thisFieldCantBeEmpty : undefined}
    />
  );
});

/*
 * Shows a form with a single text field under two routes, which share one component and differ
 * only in where the arguments come from and where the result goes. The text lives in local state
 * until save hands it to `back` as typed, without trimming.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs } from '../../../navigation/page';
import { useTheme } from '../../../styles/theme';
import { QmTextField } from '../../../widgets/controls/fields';
import { FormPage } from '../../../widgets/page/FormPage';

/** Edits one line of text and hands it back. */
function TextPage({ route }: { route: typeof Navigation.textEditorPage }) {
  const { title, label, initialText, maxLength, isAddress } = useArgs(route);
  const { text: style } = useTheme();
  const [text, setText] = useState(initialText);
  // A text that is too long already stays whole.
  const limit = Math.max(maxLength, initialText.length);
  // With a maximum of 10 and an initial text of 14 characters the limit is 14, so the counter
  // starts at 14/14.
  return (
    <FormPage title={title} button={strings.save} buttonID="saveButton" onSend={async () => route.back(text)}>
      <QmTextField
        label={label} text={{ value: text, set: setText }} maxLength={limit} autoFocus testID="textEditorField"
        counter={<Text style={style.bodyText6}>{`${text.length}/${limit}`}</Text>}
        {...(isAddress && { keyboardType: 'url', autoCapitalize: 'none', autoCorrect: false })}
      />
    </FormPage>
  );
}

/**
 * The route is passed in because the arguments and the result must belong to the same one.
 */
export const TextEditorPage = () => <TextPage route={Navigation.textEditorPage} />;
export const UniversalSingleTextEditorPage = () => <TextPage route={Navigation.universalSingleTextEditorPage} />;

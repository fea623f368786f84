/*
 * Lets one see the app's questions, sheets and snack bars, each with short or long content.
 * `opening` wraps a function that returns a promise in a component: mounting calls it, the button
 * calls it again, and the resolved value is printed below. The table at the end supplies these
 * functions, and other gallery pieces use `opening` for their dialogs as well.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { markup } from '../../format/markup';
import { ask, disclose, inform, showEditorSheet, showErrorSheet, showFlexibleSheet, showFullScreen, showSheet, showSnackBar } from '../../global/overlays';
import { useTheme } from '../../styles/theme';
import { QmButton } from '../controls/buttons';
import type { Family } from './gallery';

/** Opens at once, and again by its button; shows the result. */
export const opening = (open: () => Promise<unknown>) =>
  function Opening() {
    const { text } = useTheme();
    const [result, setResult] = useState('');
    // `String` makes any result visible: a dialog that resolves to nothing prints "undefined", an
    // array its items joined by commas. `void` keeps the promise from being returned, as an effect
    // may return only a cleanup function.
    const run = () => void open().then((r) => setResult(String(r)));
    // The empty list of dependencies opens it once on mounting; setting the result renders again
    // without reopening it.
    useEffect(run, []);
    return (
      <>
        <QmButton text="Open" onTap={run} />
        <Text style={text.bodyText2}>Result: {result}</Text>
      </>
    );
  };

/**
 * The count decides how tall a sheet's content gets: 4 rows for a short one, 40 for one that has
 * to scroll.
 */
const Rows = ({ count }: { count: number }) => {
  const { text } = useTheme();
  return (
    <View style={{ padding: 20, gap: 20 }}>
      {Array.from({ length: count }, (_, i) => <Text key={i} style={text.header3}>Row {i + 1}</Text>)}
    </View>
  );
};

/**
 * Makes a new promise per call that rejects after one second, so trying again fails again, with a
 * moment of waiting in between.
 */
const fail = () => new Promise((_, reject) => setTimeout(() => reject(new Error('Still no connection')), 1000));

export const overlays: Family = {
  Question: opening(() => ask({ title: 'Delete tag', message: markup`Do you want to delete <b>${'a<b & c'}</b>? Contacts keep their other tags.` })),
  'Question in German': opening(() =>
    ask({
      title: 'Benachrichtigungseinstellungen zurücksetzen',
      message: 'Möchten Sie die <b>Datenschutzgrundverordnungseinwilligungen</b> wirklich unwiderruflich entfernen?',
      yes: 'Unwiderruflich entfernen',
      no: 'Einstellungen beibehalten',
    })),
  Notice: opening(() => ask({ title: 'Oh snap!', message: 'There are no email apps installed.', yes: 'OK', no: false })),
  Information: opening(() => inform({ title: 'Open rate', description: 'How many people opened.<br/><br/>&middot; <b>Unique</b> opens only.' })),
  'Long information': opening(() => inform({ title: 'Open rate', description: 'One more sentence that tells a little. '.repeat(90) })),
  Disclosure: opening(() => disclose('Quillmere reads your phone book to add the contacts that you choose.')),
  Sheet: opening(() => showSheet(() => <Rows count={4} />)),
  'Editor sheet': opening(() => showEditorSheet(() => <Rows count={4} />)),
  'Long sheet': opening(() => showSheet(() => <Rows count={40} />)),
  'Flexible sheet': opening(() => showFlexibleSheet(() => <Rows count={10} />)),
  'Error sheet': opening(() => showErrorSheet(fail)),
  'Full screen': opening(() => showFullScreen((close) => <><Rows count={5} /><QmButton text="Close" onTap={() => close()} /></>)),
  'Snack bars': opening(async () => {
    // Not awaited, so the snack bar is asked for right after the sheet rather than once the
    // sheet's promise settles.
    void showSheet(() => <Rows count={8} />);
    showSnackBar('Your newsletter has been sent', 'success', 60_000);
  }),
  Warning: opening(async () => showSnackBar('You have no access to this feature. Ask the owner of the account to change your rights.', 'warning', 60_000)),
};

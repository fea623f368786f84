/*
 * Gives a picture's source its row in the sidebar and, behind that row, a page to add, replace,
 * embed or delete the picture. The row and the page both read the current address from
 * `editing.element`, under the property that the item names. A chosen file goes through
 * `storedPicture` and a typed address through `externalPicture`, and what they return is passed to
 * `editing.change`, as is a delete. The page keeps no copy of the address, so the element remains
 * the one source for what is shown.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { showErrorSnackBar } from '../../../global/overlays';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { QmTextButton, useTap } from '../../../widgets/controls/buttons';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { NetworkPicture } from '../../../widgets/pictures/Thumbnails';
import type { ControlProps } from './ElementEditing';
import { externalPicture, storedPicture } from './pictureSource';
import { PictureAddress } from './properties';
import { EditorRow } from './rows';

type Props = ControlProps<'element::ImageSourceSettings'>;

export const ImageSourceEditorWidget = observer(({ item, editing }: Props) => {
  // Only undefined hides the row. Null or an empty string still gives one, and its page then
  // offers to add a picture.
  if (editing.element.get(item.sourcePropertyName, PictureAddress) === undefined) return null;
  const open = () => editing.open(item.label, () => <ImageSourceEditorPage item={item} editing={editing} />);
  return <EditorRow label={editing.text(item.label)} onTap={open} />;
});

/**
 * Leaving the file page ends here without a change or a message. A failure while the file is
 * turned into changes, or while these are applied, is reported and shown. As `storedPicture` is
 * awaited first, a file that it rejects never reaches `editing.change`.
 */
async function chooseFile({ item, editing }: Props) {
  const file = await Navigation.filesAndImages.push({ chooseFile: true });
  if (!file) return;
  try {
    await editing.change(await storedPicture(item, file));
  } catch (error) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.editorPictureError);
  }
}

/** Lets the user type a text; undefined when the user left. */
const askText = async (title: string, label: string, initialText = '', isAddress = false) =>
  (await Navigation.universalSingleTextEditorPage.push({ title, label, initialText, isAddress, maxLength: 1000 }))?.trim();

const ImageSourceEditorPage = observer((props: Props) => {
  const { item, editing } = props;
  const s = useStyles();
  const { colors } = useTheme();
  const [alternativeText, setAlternativeText] = useState('');
  // The add box and the replace button share this tap, so `waiting` marks whichever of the two is
  // on screen.
  const { waiting, tap: choose } = useTap({ onTap: () => chooseFile(props) });
  const address = editing.element.get(item.sourcePropertyName, PictureAddress);

  const embed = async () => {
    const typed = await askText(strings.embedImagefromURL, strings.url, '', true);
    // Undefined means that the user left, and an empty text that only spaces or nothing were
    // entered. Neither touches the element.
    if (typed) await editing.change(externalPicture(item, typed));
  };
  const describe = async () => setAlternativeText((await askText(strings.alternativeText, strings.text, alternativeText)) ?? alternativeText);

  // An empty or missing address gives the dashed add box, and any other the preview with its
  // buttons. Delete sets the source property to null and leaves the size properties as they are.
  return (
    <View style={s.page}>
      {address ? (
        <>
          <EditorImagePreviewWidget address={address} />
          <View style={s.buttons}>
            <QmTextButton text={strings.replace} loading={waiting} onTap={choose} />
            <QmTextButton text={strings.delete} color={colors.redColor} onTap={() => editing.change({ [item.sourcePropertyName]: null })} />
          </View>
        </>
      ) : (
        <OnTapWidget aria-label={strings.addImage} aria-busy={waiting} onTap={choose} style={[s.picture, s.add]}>
          {waiting ? <ActivityIndicator size={24} color={colors.see_dodgerBlue} /> : <><QmAssets.editorImageIcon /><Text style={s.link}>{strings.addImage}</Text></>}
        </OnTapWidget>
      )}
      <View style={s.rows}>
        <EditorRow label={strings.embedImagefromURL} onTap={() => void embed()} />
        <EditorRow label={strings.alternativeText} onTap={() => void describe()} />
      </View>
    </View>
  );
});

/** Shows through a transparent picture what lies behind it. */
function EditorImagePreviewWidget({ address }: { address: string }) {
  const s = useStyles();
  // The order matters: both layers fill the box, and the later one is drawn on top, so the pattern
  // has to come before the picture.
  return (
    <View style={s.picture}>
      <View style={StyleSheet.absoluteFill}><QmAssets.cheesboard {...size} /></View>
      <NetworkPicture address={address} signedIn fit="both" fallback={null} style={StyleSheet.absoluteFill} />
    </View>
  );
}

/**
 * Shared by the box and the pattern in it, so a change here keeps the two at the same measures.
 */
const size = { width: 225, height: 165 };

const useStyles = makeStyles((t) => ({
  page: { alignItems: 'center', gap: 10, paddingVertical: 12 },
  picture: { ...t.widget.boxOutlinedDecorationWithoutShadow, ...size, overflow: 'hidden' },
  add: { alignItems: 'center', justifyContent: 'center', gap: 8, borderStyle: 'dashed', borderWidth: 1, backgroundColor: 'transparent' },
  link: { ...t.text.link1, fontSize: 14 },
  buttons: { flexDirection: 'row', gap: 20, paddingVertical: 5 },
  rows: { alignSelf: 'stretch' },
}));

/*
 * Shows a form for one link and returns the edited link to the page that opened it. The link comes
 * in as the page's argument and is copied into local state, so nothing outside changes until save
 * passes a new object to `back`. The chosen type steers the form: a web address can be edited
 * together with its target, while any other type shows only a note.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { type Hyperlink, webLink } from '../../../api/models/Hyperlink';
import { addHrefBrackets, removeHrefBrackets } from '../../../format/texts';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs } from '../../../navigation/page';
import { makeStyles } from '../../../styles/theme';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import { QmDropDownWidget, QmTextField } from '../../../widgets/controls/fields';
import { FormPage } from '../../../widgets/page/FormPage';

/** By the web editor's numbers. */
const typeLabels = () => [
  strings.editorLinkWebAddress, strings.editorLinkLandingPage, strings.editorLinkEmail, strings.editorLinkPhone, strings.editorProtocol,
  strings.editorAnchor, strings.editorDocument, strings.editorLinkWebsite, strings.editorInternal, strings.editorSocialShare,
  strings.editorAction, strings.editorSpecialPage, strings.editorLinkWebsite,
];

/**
 * Any target other than '_self' reads as a new tab.
 */
const targetLabel = (target: Hyperlink['target']) => (target === '_self' ? strings.editorOnTheSamePage : strings.editorInANewTab);

/** Edits a link and hands it back. One that has no web address keeps what it leads to, unless it is made one. */
export function LinkEditorPage() {
  const s = useStyles();
  const link = useArgs(Navigation.linkEditorPage);
  // The field shows the address without the brackets that `save` puts back, so the two calls have
  // to stay a pair.
  const [address, setAddress] = useState(() => removeHrefBrackets(link.href));
  const [type, setType] = useState(link.type);
  const [target, setTarget] = useState(link.target);

  // A type is an index into the list, which runs from 0 to 12. A number beyond it, such as 13,
  // gives an empty label instead of an error.
  const typeLabel = (one: number) => typeLabels()[one] ?? '';
  const chooseType = async () => {
    // The web address is the only type on offer. A link of another type shows its own label until
    // the user switches, and cannot be switched back on this page.
    const chosen = await showSingleChoice({ title: strings.editorLinkType, items: [webLink], label: typeLabel, selected: type });
    // The test is against undefined because types count from 0, and a chosen 0 must not pass for a
    // cancelled choice.
    if (chosen !== undefined) setType(chosen);
  };
  const chooseTarget = async () => {
    const items = ['_self', '_blank'] as const;
    const chosen = await showSingleChoice({ title: strings.editorHowShouldTheLinkOpen, items, label: targetLabel, selected: target });
    if (chosen) setTarget(chosen);
  };
  // Trimming comes before the brackets are added, or spaces around the address would end up
  // between them. A web address leads by its href alone, so its id is cleared; other types keep
  // the id that they came with.
  const save = async () =>
    Navigation.linkEditorPage.back({ href: addHrefBrackets(address.trim()), id: type === webLink ? null : link.id, target, type });

  return (
    <FormPage title={strings.editorButtonLink} button={strings.save} buttonID="saveButton" onSend={save}>
      <QmDropDownWidget label={strings.editorLinkType} value={typeLabel(type)} onTap={() => void chooseType()} testID="linkTypeDropDown" />
      {type === webLink ? (
        <>
          <QmTextField
            label={strings.url} text={{ value: address, set: setAddress }} autoFocus keyboardType="url" autoCapitalize="none" autoCorrect={false}
            placeholder="https://www.example.com" testID="linkAddressField"
          />
          <QmDropDownWidget
            label={strings.editorHowShouldTheLinkOpen} value={targetLabel(target)} onTap={() => void chooseTarget()} testID="linkTargetDropDown"
          />
        </>
      ) : <Text style={s.note}>{strings.editorThisLinkTypeIsNotEditable}</Text>}
    </FormPage>
  );
}

const useStyles = makeStyles((t) => ({ note: { ...t.text.header2, textAlign: 'center', marginVertical: 60 } }));

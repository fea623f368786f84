/*
 * Deletes a sender address after a confirmation and announces it to the lists that follow
 * fromFieldChanges. For a confirmed address the usual question is replaced by a dialog that also
 * asks for a replacement. The choice made there is kept in a variable that the delete request
 * reads later, so the question has to be answered before the request runs.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type FromField, fromFieldStatus } from '../../api/models/FromField';
import { QmApi } from '../../api/QmApi';
import { fromFieldChanges } from '../../global/changes';
import { confirmDeletion } from '../../global/data/deletion';
import { type Close, type Question, showDialog } from '../../global/overlays';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { useTheme } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { QmDropDownWidget } from '../../widgets/controls/fields';
import { YesNoDialog } from '../../widgets/overlay/dialogs';

/** Asks and deletes. What is sent from a confirmed address comes from another one afterwards, which the user chooses. */
export async function deleteSender(sender: FromField, all: readonly FromField[]) {
  const { fromFieldId, email } = sender;
  // Neither the address itself nor an unconfirmed one can take over.
  const heirs = all.filter((one) => one.fromFieldId !== fromFieldId && fromFieldStatus(one) !== 'unconfirmedEmail');
  let heir: FromField | undefined;
  const askForHeir = async (question: Question) => {
    heir = await showDialog<FromField>((close) => <ReplacementDialog {...question} heirs={heirs} close={close} />);
    // A dialog closed without a choice leaves heir undefined, and the answer then counts as no.
    return heir !== undefined;
  };
  const deleted = await confirmDeletion({
    kind: 'from_field', id: fromFieldId, title: strings.deleteEmailAddress, message: strings.deleteEmailAddressConfirmation(email), no: strings.cancel,
    failed: strings.deleteFromFieldError, dialog: fromFieldStatus(sender) === 'confirmedEmail' ? askForHeir : undefined,
    // The heir is read when the request runs, not when these options are built. For an address
    // that isn't confirmed it stays undefined, and the request goes out without a replacement.
    run: () => find(QmApi).fromFields.delete(fromFieldId, heir?.fromFieldId), isGone: () => isGone(fromFieldId),
  });
  if (deleted) fromFieldChanges.deleted(fromFieldId);
}

/** The replacement may be what is gone: then it must not be offered again. */
async function isGone(id: string) {
  const { data } = await find(QmApi).fromFields.list();
  const isThere = data.some(({ fromFieldId }) => fromFieldId === id);
  // The address still exists, so the lists are told to load again and bring the possible
  // replacements up to date.
  if (isThere) fromFieldChanges.reload();
  return !isThere;
}

const addressText = ({ name, email }: FromField) => `${name} - ${email}`;

function ReplacementDialog({ heirs, close, ...question }: Question & { heirs: readonly FromField[]; close: Close<FromField> }) {
  const { text } = useTheme();
  // The default address is suggested first. If it isn't among the heirs, nothing is chosen and yes
  // stays disabled until the user picks one.
  const [heir, setHeir] = useState(heirs.find(({ isDefault }) => isDefault));
  const choose = async () => {
    const chosen = await showSingleChoice({ title: strings.pickReplacementAddress, items: heirs, label: addressText, selected: heir });
    // Leaving the choice without picking keeps the former replacement.
    if (chosen) setHeir(chosen);
  };
  // Yes hands over the chosen address; no hands over undefined, which askForHeir takes as a
  // refusal.
  return (
    <YesNoDialog {...question} canSayYes={heir !== undefined} close={(yes) => close(yes ? heir : undefined)}>
      <View style={{ marginTop: 10 }}>
        <QmDropDownWidget
          label={strings.pickReplacementAddress} labelStyle={text.bodyText2} value={heir ? addressText(heir) : '-'} onTap={() => void choose()}
        />
      </View>
    </YesNoDialog>
  );
}

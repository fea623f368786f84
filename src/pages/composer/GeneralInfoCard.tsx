/*
 * Draws the form for a message's name, list, sender, reply address and subject from the controller
 * it is given, and keeps no state of its own. Typed text goes back through bound properties,
 * choices through callbacks of the controller and its senders, and the observers then draw the new
 * values. Both address fields share one Senders and its loaded list, and the warning between them
 * follows the sender that is selected there.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { FromField } from '../../api/models/FromField';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { CampaignDropDown } from '../../widgets/choice/CampaignDropDown';
import { LoadedDropDown } from '../../widgets/choice/LoadedDropDown';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { bound } from '../../widgets/controls/bound';
import { QmTextButton } from '../../widgets/controls/buttons';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import type { CreateMessageController } from './CreateMessageController';
import { domainWarning } from './domainWarning';
import { MessageText } from './MessageText';
import type { Senders } from './Senders';

/** What the message is called, whom it comes from, and its subject. */
export const GeneralInfoCard = observer(({ message: c }: { message: CreateMessageController }) => {
  const s = useStyles();
  const { senders } = c;
  // What has a content is about to go out.
  const isNeeded = c.design.chosen !== undefined;
  // Without a content, an empty name or subject shows no error until the user has typed in the
  // field; once a content is chosen, both are missed at once.
  return (
    <DetailsBox title={strings.generalInfo}>
      <View style={s.fields}>
        <MessageText
          testID="newMessageNameTextField" label={strings.name} text={bound(c, 'name')} isNeeded={isNeeded} maxLength={100}
          description={strings.newsletterNameDescription}
        />
        <CampaignDropDown
          testID="newMessageLinkedListDropdown" label={strings.linkedList} campaign={c.selectedCampaign} onChoose={c.chooseCampaign}
        />
        <AddressField label={strings.fromEmailAddress} senders={senders} id={senders.fromFieldId} onChoose={senders.chooseFromField} />
        <DomainWarningWidget senders={senders} />
        <AddressField label={strings.replyTo} senders={senders} id={senders.replyToId} onChoose={senders.chooseReplyTo} />
        <MessageText
          testID="newMessageSubjectTextField" label={strings.subject} text={bound(c, 'subject')} isNeeded={isNeeded} maxLength={150}
          description={strings.newsletterSubjectDescription}
        />
        <View style={s.link}>
          <QmTextButton testID="showAiSubjectGenerator" text={strings.useAiSubjectLineGenerator} onTap={() => void c.openAiSubjectPicker()} />
        </View>
      </View>
    </DetailsBox>
  );
});

interface AddressProps {
  label: string;
  senders: Senders;
  /** The choice that is made here. */
  id?: string;
  /**
   * Methods of Senders and of the controller are handed over without their object, so they must
   * work when called on their own.
   */
  onChoose: (address: FromField) => void;
}

const addressText = ({ name, email }: FromField) => `${name} (${email})`;

const AddressField = observer(({ label, senders, id, onChoose }: AddressProps) => {
  const address = senders.addressOf(id);
  const choose = async (items: FromField[]) => {
    // Compared by id, as a reload can bring new objects for the same addresses. Without an address
    // nothing matches, and the picker opens with nothing selected.
    const selected = items.find(({ fromFieldId }) => fromFieldId === address?.fromFieldId);
    const chosen = await showSingleChoice({ title: label, items, label: addressText, selected });
    // A picker that is closed without a choice leaves the address as it was.
    if (chosen) onChoose(chosen);
  };
  // While the list loads, a missing address shows only as "-". After that, also when loading has
  // failed, it is an error: the text of problemOf if there is one, otherwise that of an empty
  // field.
  const isMissing = !address && senders.fromFields.state !== 'loading';
  return (
    <LoadedDropDown
      label={label} load={senders.fromFields} value={address ? addressText(address) : '-'} onChoose={choose}
      error={isMissing ? senders.problemOf(id) ?? strings.thisFieldCantBeEmpty : undefined}
    />
  );
});

/**
 * The keys are the kinds that domainWarning gives. A new kind needs an icon here, or drawing the
 * warning fails.
 */
const icons = { blocked: QmAssets.dkimBlockedIcon, info: QmAssets.dkimInfoIcon, warning: QmAssets.dkimWarningIcon };

/** Tells what stands against the chosen sender. */
const DomainWarningWidget = observer(({ senders: { selectedFromField, isFromFieldRewritten: isRewritten } }: { senders: Senders }) => {
  const s = useStyles();
  // The verdict depends on more than the address: can_not_be_used is "info" when the sender is
  // rewritten and "blocked" when it isn't. Without a selected sender there is nothing to warn of.
  const warning = selectedFromField && domainWarning(selectedFromField, { isRewritten, hasSendingLimits: allowed('publicDomainEmailSendingLimits') });
  if (!warning) return null;
  const Icon = icons[warning.kind];
  return (
    <View role="note" style={s.warning}>
      <Icon />
      <Text style={s.warningText}>{warning.text}</Text>
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  fields: { marginTop: 10 },
  link: { alignItems: 'flex-start', marginLeft: -5 },
  warning: { flexDirection: 'row', gap: 10, padding: 10, marginBottom: 10, borderRadius: 5, backgroundColor: t.colors.cloud_bunker },
  warningText: { ...t.text.bodyText4, flex: 1 },
}));

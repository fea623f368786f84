/*
 * Draws the box that tells who a newsletter goes to and lets the user change it. It keeps no state
 * of its own: the components are observers that read a NewsletterRecipients, taps call its
 * methods, and what those assign makes the card draw again. Recipients who were given with the
 * wizard's arguments are shown without a button. For the others there is a button to add them, and
 * once some are chosen, their number, the names of their lists and segments, and a button to
 * change them.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, Text, View } from 'react-native';
import type { MessageOperator } from '../../../api/search/conditions';
import { formatInt } from '../../../format/numbers';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { makeStyles, useTheme } from '../../../styles/theme';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import { QmSecondButton, QmTextButton } from '../../../widgets/controls/buttons';
import { InfoIconWidget } from '../../../widgets/controls/InfoIconWidget';
import { DetailsBox } from '../../../widgets/page/DetailsPage';
import { MarkupText } from '../../../widgets/texts/MarkupText';
import type { NewsletterRecipients } from './NewsletterRecipients';

interface Props {
  recipients: NewsletterRecipients;
}

/** Whom the newsletter goes to. The user can change that unless they were selected before. */
export const RecipientsCard = observer(({ recipients }: Props) => {
  const s = useStyles();
  return (
    <DetailsBox title={strings.recipients}>
      <Text style={s.question}>{strings.whoDoYouWantToReach}</Text>
      {recipients.areGiven ? <Given recipients={recipients} /> : <Chosen recipients={recipients} />}
    </DetailsBox>
  );
});

/**
 * Each value names a function of the strings that takes the message's name. With `satisfies`, an
 * operator added to MessageOperator without a text here fails to compile, while `as const` keeps
 * the exact names, so that the call in Given is typed.
 */
const groupTexts = {
  all: 'sendMessageToRecipientsAll',
  opened: 'sendMessageToRecipientsOpened',
  clicked: 'sendMessageToRecipientsClicked',
  notOpened: 'sendMessageToRecipientsNotOpened',
  notClicked: 'sendMessageToRecipientsNotClicked',
} as const satisfies Record<MessageOperator, keyof typeof strings>;

/**
 * The group has to be asked for first: the constructor also copies a group's contacts into
 * selectedContacts, so their number alone doesn't tell the two cases apart.
 */
const Given = observer(({ recipients: { group, selectedContacts: { length } } }: Props) => {
  const s = useStyles();
  if (group) return <MarkupText testID="emptyScreenText" style={s.sentence} text={strings[groupTexts[group.operator]](group.messageName)} />;
  return (
    <>
      <Size people={length} exact />
      <Text style={s.label}>{strings.recipientsSelectedManually(length)}</Text>
    </>
  );
});

const Chosen = observer(({ recipients }: Props) => {
  const s = useStyles();
  if (!recipients.isChosen) {
    return (
      <View style={s.action}>
        <QmSecondButton testID="newMessageAddRecipientsButton" text={strings.addRecipients} onTap={() => void recipients.choose()} />
      </View>
    );
  }
  const { selectedCampaigns, selectedSegments, selectedContacts, size } = recipients;
  // Contacts outrank lists and segments. With 3 contacts of a list, the number is 3 whatever
  // `size` holds, and the list's label says that they were picked from it.
  const areContacts = selectedContacts.length > 0;
  const { campaigns, hasSummaries } = find(CampaignsController);
  // Numbers are compared, not ids: 5 chosen of 5 reads as all lists, 2 of 5 as the first name and
  // 1 more. If none is chosen, the text isn't drawn at all.
  const lists = selectedCampaigns.length === campaigns.length ? strings.allLists : firstOf(selectedCampaigns);
  // The number of lists and segments has to be loaded or set. Until `size` is done, Size gets
  // undefined and shows a spinner; after an error the row is left out, since there is nothing to
  // wait for. Contacts are counted on the spot and need neither.
  return (
    <>
      {hasSummaries && (areContacts || size.state !== 'error') && (
        <Size people={areContacts ? selectedContacts.length : size.state === 'done' ? size.value : undefined} />
      )}
      {selectedCampaigns.length > 0 && (
        <Names label={areContacts ? strings.selectManuallyFromLists : strings.selectedListsWithColon} names={lists} testID="newMessageSelectedListsText" />
      )}
      {selectedSegments.length > 0 && (
        <Names label={strings.selectedSegmentsWithColon} names={firstOf(selectedSegments)} testID="newMessageSelectedSegmentsText" />
      )}
      <View style={s.action}>
        <QmTextButton testID="newMessageUpdateRecipientsText" text={strings.updateRecipients} onTap={() => void update(recipients)} />
      </View>
    </>
  );
});

/**
 * None gives undefined, one gives its name, and three give the first name with a count of 2,
 * because the first isn't among the others.
 */
const firstOf = ([first, ...others]: readonly { name: string }[]) =>
  (first && others.length > 0 ? strings.listAndMore({ list: first.name, count: others.length }) : first?.name);

/** People who were chosen one by one can be chosen anew from the same lists. */
async function update(recipients: NewsletterRecipients) {
  // Without single contacts there is nothing to pick anew, so the choice of lists and segments
  // opens at once.
  if (recipients.selectedContacts.length === 0) return recipients.change();
  // The methods are handed over without their object, and `way.go()` would make the chosen item
  // their `this`. They work because they are bound to the recipients, which a plain instance
  // wouldn't give.
  const ways = [{ text: strings.startOver, go: recipients.startOver }, { text: strings.selectRecipientsManually, go: recipients.changeContacts }];
  const way = await showSingleChoice({ title: strings.updateRecipients, items: ways, label: ({ text }) => text });
  // Closing the choice without an answer leaves `way` undefined, and the recipients stay as they
  // are.
  await way?.go();
}

/** How many people they are; until that is known, that it is on its way. */
function Size({ people, exact }: { people?: number; exact?: boolean }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <View style={s.size}>
      {people === undefined
        ? <ActivityIndicator size={24} color={colors.see_dodgerBlue} />
        : <Text testID="newMessageRecipientsCountText" style={s.number}>{exact ? people : formatInt(people)}</Text>}
      <InfoIconWidget title={strings.messageRecipientsInfoTitle} description={strings.messageRecipientsInfoDescription} />
    </View>
  );
}

function Names({ label, names, testID }: { label: string; names?: string; testID: string }) {
  const s = useStyles();
  return (
    <View style={s.names}>
      <Text style={s.label}>{label}</Text>
      <Text testID={testID} style={s.name}>{names}</Text>
    </View>
  );
}

/**
 * The minimum height of 40 in `size` leaves room around the spinner of 24, so the row doesn't
 * shrink to it while the number is loading.
 */
const useStyles = makeStyles((t) => ({
  question: { ...t.text.bodyText4, marginTop: 4 },
  sentence: { ...t.text.bodyText2, lineHeight: 19.5, marginTop: 16 },
  size: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40, marginTop: 16 },
  number: t.text.number1,
  label: t.text.bodyText4,
  names: { marginTop: 10, gap: 4 },
  name: t.text.bodyText1SB,
  action: { alignItems: 'center', marginTop: 12 },
}));

/*
 * Draws the boxes of a contact's page below its header and score. Most of them are plain functions
 * of the loaded details that come in as props, while the box of the latest activity takes the
 * controller, because its content has a load of its own. Only the box of tags leads to editing,
 * and it checks the right to edit and a running deletion itself. Boxes whose content can be empty
 * show a centred sentence instead, in one shared style.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { type ContactDetails, importantField, lessImportantCustomFields, placeName } from '../../api/models/Contact';
import { toLongDateTimeFormat } from '../../format/dates';
import { capitalized, orNotAvailable } from '../../format/texts';
import { allowed } from '../../global/account/ACLController';
import { isDeleting } from '../../global/data/deletion';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { ExpandableColumn, ItemValueWithTitleOnTop } from '../../widgets/boxes/detailBoxes';
import { QmTextButton } from '../../widgets/controls/buttons';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { Loaded } from '../../widgets/states/Loaded';
import { customFieldText } from '../../widgets/texts/customFieldText';
import { originText } from '../../widgets/texts/labels';
import { ActivityContent } from './ActivityContent';
import type { ContactDetailsController } from './ContactDetailsController';

interface Props {
  details: ContactDetails;
}

/**
 * Hands the whole load to Loaded, which calls the inner function with its value, so this box can
 * still wait while the boxes around it show their content. The contact is read from the controller
 * at the moment of the tap, so the activities page gets the one that is current then.
 */
export function LatestActivityBox({ controller: c }: { controller: ContactDetailsController }) {
  const s = useStyles();
  // The controller asks for a page of one activity and takes its first element. A contact without
  // activities therefore arrives here as undefined and gets the picture with the sentence.
  return (
    <DetailsBox title={strings.contactActivity}>
      <Loaded load={c.latestActivity} height={118}>
        {(activity) => (activity
          ? (
            <>
              <View style={s.activity}><ActivityContent activity={activity} /></View>
              <View style={s.link}>
                <QmTextButton
                  text={strings.contactViewActivities} of={strings.contactActivity} onTap={() => void Navigation.contactActivity.push(c.contact)}
                />
              </View>
            </>
          )
          : <View style={s.none}><QmAssets.noData height={100} /><Text style={s.nothing}>{strings.contactLatestNoActivity}</Text></View>)}
      </Loaded>
    </DetailsBox>
  );
}

/**
 * The three rows are there for every contact: a field without a value goes through orNotAvailable
 * and doesn't make its row disappear.
 */
export const ContactInformationBox = ({ details }: Props) => (
  <DetailsBox title={strings.contactInformation}>
    <ItemValueWithTitleOnTop testID="phoneNumberText" title={strings.phoneNumber} value={orNotAvailable(importantField(details, 'phone'))} />
    <ItemValueWithTitleOnTop testID="companyNameText" title={strings.company} value={orNotAvailable(importantField(details, 'company'))} />
    <ItemValueWithTitleOnTop testID="countryText" title={strings.country} value={orNotAvailable(importantField(details, 'country'))} />
  </DetailsBox>
);

/**
 * The date and the place are formatted only when they exist. The && passes a missing one on as it
 * is, so that orNotAvailable decides on the text and the formatters never see undefined.
 */
export const SubscriptionBox = ({ details: { createdOn, origin, ipAddress, geolocation } }: Props) => (
  <DetailsBox testID="subscriptionDetailsBox" title={strings.subscriptionDetails}>
    <ItemValueWithTitleOnTop testID="joinedOnText" title={strings.joinedOn} value={orNotAvailable(createdOn && toLongDateTimeFormat(createdOn))} />
    <ItemValueWithTitleOnTop testID="joinMethodText" title={strings.method} value={originText(origin)} />
    <ItemValueWithTitleOnTop testID="ipAdressText" title={strings.ipAddress} value={orNotAvailable(ipAddress)} />
    <ItemValueWithTitleOnTop testID="locationText" title={strings.location} value={orNotAvailable(geolocation && placeName(geolocation))} />
  </DetailsBox>
);

export function CustomFieldsBox({ details }: Props) {
  const s = useStyles();
  // Sorted by the raw names, before they are capitalized for display. The comparison is by
  // character codes, so "Zoo" stands before "apple".
  const fields = lessImportantCustomFields(details).sort((one, other) => (one.name < other.name ? -1 : 1));
  return (
    <DetailsBox testID="customFieldsBox" title={strings.customFields}>
      {fields.length === 0 ? <Text style={s.nothing}>{strings.noCustomFieldsToDisplay}</Text> : (
        <ExpandableColumn
          rows={fields.map((field) => {
            // Only the title is capitalized. The key of the row is the field's id, which doesn't
            // depend on how the name is written.
            const title = capitalized(field.name);
            return <ItemValueWithTitleOnTop key={field.customFieldId} title={title} value={customFieldText(field)} />;
          })}
        />
      )}
    </DetailsBox>
  );
}

/**
 * An observer, so that what is read while rendering, the deletion state included, is tracked by
 * this box itself and not just by the page around it.
 */
export const TagsBox = observer(({ details }: Props) => {
  const s = useStyles();
  const edit = () => {
    find(AnalyticsController).logEvent('contact_tags_manage');
    // The editing page gets the full details, not only the id, so it can begin with the tags shown
    // here.
    void Navigation.contactEditTags.push(details);
  };
  // Two separate conditions: without the right to edit, the button is false and the box has no
  // action at all; while the contact is being deleted, the icon stays in place but has no tap
  // handler.
  const button = allowed('editContactDetails') && (
    <OnTapWidget testID="editTagsButton" aria-label={strings.selectTags} hitPadding={12} onTap={isDeleting(details.contactId) ? undefined : edit}>
      <QmAssets.editButton size={20} />
    </OnTapWidget>
  );
  return (
    <DetailsBox testID="tagsBox" title={strings.tags} action={button}>
      {details.tags.length === 0 ? <Text style={s.nothing}>{strings.noTagsToDisplay}</Text> : (
        <View style={s.tags}>
          {details.tags.map(({ tagId, name }) => <Text key={tagId} style={s.tag}>{name}</Text>)}
        </View>
      )}
    </DetailsBox>
  );
});

/**
 * "nothing" is shared by the boxes of activity, custom fields and tags, so a change to it shows in
 * all three. The tags wrap onto further rows, with the same gap of 8 between neighbours and
 * between rows.
 */
const useStyles = makeStyles((t) => ({
  none: { alignItems: 'center', paddingTop: 20 },
  activity: { paddingTop: 20 },
  link: { alignItems: 'center', paddingTop: 12 },
  nothing: { ...t.text.bodyText2, lineHeight: 19.5, textAlign: 'center', paddingTop: 16 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 16 },
  tag: {
    ...t.text.bodyText4, color: t.colors.graphite_white, paddingHorizontal: 10, paddingVertical: 6,
    borderWidth: 1, borderColor: t.colors.silver_slathe, borderRadius: 4,
  },
}));

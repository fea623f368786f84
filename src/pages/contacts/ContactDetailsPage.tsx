/*
 * Shows one contact, with its header at once and its boxes as soon as the full details are there.
 * The controller is created from the contact that the page was opened with and supplies both
 * stages: "contact" is always present, "details" only while they can be relied on. Until then a
 * loading state or an error with a retry takes the place of the boxes. Rights and a running
 * deletion decide what the bottom bar offers.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { allowed } from '../../global/account/ACLController';
import { isDeleting } from '../../global/data/deletion';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { DetailsBottomBar, MenuButton } from '../../widgets/page/bottomBars';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { ErrorContent, LoadingState } from '../../widgets/states/states';
import { ContactInformationBox, CustomFieldsBox, LatestActivityBox, SubscriptionBox, TagsBox } from './ContactBoxes';
import { ContactDetailsController } from './ContactDetailsController';
import { ContactHeader } from './ContactHeader';
import { ContactScoreBox } from './ContactScoreBox';

export const ContactDetailsPage = observer(() => {
  const s = useStyles();
  const opened = useArgs(Navigation.contactDetails);
  const { key } = useRoute();
  // The key of this route goes along because the controller hands it to goBack after a deletion.
  const c = useController(ContactDetailsController, () => new ContactDetailsController(opened, key));
  const { contact, details } = c;
  const canEdit = allowed('editContactDetails');
  const canDelete = allowed('deleteContactListAndContact');
  // Without details, or during a deletion, there is no tap handler: the form starts from the
  // complete details, and "contact" may hold just what the previous page knew.
  const edit = {
    icon: <QmAssets.editButtonWhite />, label: strings.editContact,
    onTap: isDeleting(contact.contactId) ? undefined : details && (() => void Navigation.contactEdit.push(details)),
  };
  // While the details load, the edit button is already visible but can't be tapped. It is left out
  // only without the right to edit, or when loading has failed and there are no details.
  const bottomBar = (canEdit || canDelete) && (
    <DetailsBottomBar fab={canEdit && (details || c.loading.state !== 'error') ? edit : undefined}>
      {canDelete && (
        <MenuButton
          testID="deleteIcon" icon={<QmAssets.deleteIcon />} label={strings.tooltipDeleteContact} loading={isDeleting(contact.contactId)}
          onTap={() => void c.delete()}
        />
      )}
    </DetailsBottomBar>
  );
  // An empty name falls back to the email address, hence || and not ??. The methods are passed on
  // without their object though they use "this", so they have to be bound to the controller.
  return (
    <DetailsPage title={contact.name || contact.email} onRefresh={c.refresh} bottomBar={bottomBar}>
      <ContactHeader contact={contact} others={c.others} onChoose={c.show} />
      {details
        ? (
          <>
            <ContactScoreBox {...details} />
            <LatestActivityBox controller={c} />
            <ContactInformationBox details={details} />
            <SubscriptionBox details={details} />
            <CustomFieldsBox details={details} />
            <TagsBox details={details} />
          </>
        )
        : <View style={s.instead}>{c.loading.state === 'error' ? <ErrorContent onRefresh={c.loading.run} /> : <LoadingState />}</View>}
    </DetailsPage>
  );
});

const useStyles = makeStyles(() => ({ instead: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' } }));

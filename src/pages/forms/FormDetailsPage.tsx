/*
 * Shows one web form with its picture, main facts, sign-up figures, variants and settings. It
 * starts with the form handed over by the page before, so that name and figures can be drawn at
 * once, while DetailsController fetches the rest. The parts that need the details wait for them,
 * and the settings have a placeholder until then. FormSettingsBox adds the rows that are
 * particular to forms to the shared settings box.
 */
import { observer } from 'mobx-react-lite';
import type { WebForm, WebFormDetails, WebFormSettings } from '../../api/models/WebForm';
import { QmApi } from '../../api/QmApi';
import { formThumb, formVariants } from '../../api/thumbnails';
import { toLongDateTimeFormat } from '../../format/dates';
import { DetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { pageValues, SubscriptionSettingsBox } from '../../widgets/boxes/SubscriptionSettingsBox';
import { VariantsBox } from '../../widgets/boxes/VariantsBox';
import { SignUpsBox } from '../../widgets/figures/SignUpsBox';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { messagePicture } from '../../widgets/pictures/messagePicture';
import { NotYetLoaded } from '../../widgets/states/Loaded';
import { forwardDataText, webFormStatusText } from '../../widgets/texts/labels';

export const FormDetailsPage = observer(() => {
  const { form: opened, previewTagId } = useArgs(Navigation.formDetails);
  const { formId } = opened;
  const c = useController(DetailsController<WebForm, WebFormDetails>, () => new DetailsController({
    opened, activity: ['form', formId], get: () => find(QmApi).forms.get(formId),
  }));
  const form = c.item;
  // The field variants tells the two types apart: the form that was handed over may lack it, and
  // the loaded details have it. So details stays undefined until c.item is a full one, and the
  // compiler knows the type from there on.
  const details = 'variants' in form ? form : undefined;
  const picture = messagePicture(formThumb, formId, previewTagId);
  // The preview opens with the same picture that the main box shows, from the box as well as from
  // the page's own preview action.
  const preview = () => void Navigation.contentPreview.push(picture);
  const mainBox = (
    <FiguresMainBox
      picture={picture} onPreview={preview}
      rows={[
        { label: strings.nameWithColon, value: form.name, maxLines: 3 },
        { label: strings.createdAtWithColon, value: toLongDateTimeFormat(form.createdOn) },
        { label: strings.linkedListWithColon, value: form.campaign.name, maxLines: 2 },
        { label: strings.statusWithColon, value: webFormStatusText(form.status) },
      ]}
    />
  );
  // Gathered once because two boxes show them, the one on the page and the one in the report, and
  // their numbers must agree. The infos stand in the order visits, contacts, subscription rate,
  // and as const keeps them a tuple of exactly three.
  const figures = {
    visits: form.statistics.visitors, contacts: form.statistics.subscribed,
    infos: [strings.formVisitsInfoDialogDescription, strings.formContactsInfoDialogDescription, strings.formSubscriptionRateInfoDialogDescription] as const,
  };
  // Only the box on the page gets a source; the one in the report has the bare figures. The
  // variants need both the details and hasVariants, so nothing stands in their place while
  // loading.
  return (
    <FiguresPage
      title={form.name} onRefresh={c.refresh} onPreview={preview} mainBox={mainBox} report={{ element: 'forms', figures: <SignUpsBox {...figures} /> }}
    >
      <SignUpsBox {...figures} source={{ resourceType: 'webForm', resourceId: formId }} />
      {details?.hasVariants && <VariantsBox variants={formVariants(details)} />}
      {details ? <FormSettingsBox {...details.settings} /> : <NotYetLoaded load={c.details} height={380} />}
    </FiguresPage>
  );
});

const FormSettingsBox = (settings: WebFormSettings) => {
  const { alreadySubscribedType, alreadySubscribedUrl, trackingCustomField, trackingCustomFieldValue, forwardDataRequestType } = settings;
  // Both the field and its value are needed. A field named "origin" with the value "shop" gives
  // "origin: shop"; if either is missing or empty, the row says that there is no tracking.
  const tracked = trackingCustomField && trackingCustomFieldValue ? `${trackingCustomField.name}: ${trackingCustomFieldValue}` : undefined;
  // The settings go to the shared box whole, and more holds what it wouldn't show by itself.
  // pageValues gives a list of rows, hence the spread. Without a forwardDataRequestType the last
  // row says no.
  return (
    <SubscriptionSettingsBox
      {...settings}
      more={[
        ...pageValues(alreadySubscribedType, alreadySubscribedUrl, { title: strings.alreadySubscribedUrl, testID: 'alreadySubscribedUrlValue' }),
        { title: strings.trackingCustomField, value: tracked ?? strings.dontTrackWithCustomField, testID: 'trackingCustomFieldValue' },
        {
          title: strings.forwardContactData, value: forwardDataRequestType ? forwardDataText(forwardDataRequestType) : strings.no,
          testID: 'forwardContactDataValue',
        },
      ]}
    />
  );
};

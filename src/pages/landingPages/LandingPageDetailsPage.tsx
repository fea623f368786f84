/*
 * Shows one landing page of the older kind, starting from the item it was opened with and going on
 * with the details once the controller has them. Title, address, status and the main box need only
 * the item, so they are there from the start. Figures, variants, subscription and search engine
 * settings need the details, and a placeholder stands in for them until then. The main box and the
 * figures are built once as values, because the page and its report both use them.
 */
import { observer } from 'mobx-react-lite';
import {
  clickableFixedDomain, fixedDomain, fixedUserDomain, type LandingPage, type LandingPageDetails, totalContacts, totalVisitors,
} from '../../api/models/LandingPage';
import { QmApi } from '../../api/QmApi';
import { landingPageThumb, landingPageVariants } from '../../api/thumbnails';
import { toLongDateTimeFormat } from '../../format/dates';
import { DetailsController } from '../../global/data/DetailsController';
import { openUrl } from '../../global/device/otherApps';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { type MessageDetailsRow, ValuesBox } from '../../widgets/boxes/detailBoxes';
import { SubscriptionSettingsBox } from '../../widgets/boxes/SubscriptionSettingsBox';
import { VariantsBox } from '../../widgets/boxes/VariantsBox';
import { SignUpsBox } from '../../widgets/figures/SignUpsBox';
import { AddressButtons } from '../../widgets/page/AddressButtons';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { messagePicture } from '../../widgets/pictures/messagePicture';
import { NotYetLoaded } from '../../widgets/states/Loaded';
import { landingPageStatusText } from '../../widgets/texts/labels';

/** A landing page of the older kind. */
export const LandingPageDetailsPage = observer(() => {
  // Besides the landing page, the opener may hand over a tag for the preview picture, which goes
  // into messagePicture along with the id.
  const { landingPage: opened, previewTagId } = useArgs(Navigation.landingPageDetails);
  const { landingPageId } = opened;
  // The controller begins with the opened item, and the service is asked for the details by id.
  // The same id goes into the activity entry.
  const c = useController(DetailsController<LandingPage, LandingPageDetails>, () => new DetailsController({
    opened, activity: ['landingPage', landingPageId], get: () => find(QmApi).landingPages.legacyGet(landingPageId),
  }));
  const page = c.item;
  // The controller's item is either the short form or the full details, and only the details have
  // 'variants'. The check narrows the type, so everything below that reads details must first test
  // this value. If the service stopped sending that field, the page would stay with its
  // placeholder.
  const details = 'variants' in page ? page : undefined;
  const address = clickableFixedDomain(page);
  // Decides two things: whether the buttons for the address are shown, and whether the preview
  // learns the address. With the status 'disabled' the preview still opens, but without a domain.
  const isPublished = page.status === 'enabled';
  const picture = messagePicture(landingPageThumb, landingPageId, previewTagId);
  const preview = () => void Navigation.contentPreview.push({ ...picture, domain: isPublished ? address : undefined });
  // A function, since the box is drawn twice: on the page with the address on the account's own
  // domain, in the report without it. Left out, ownDomain is undefined and rowsOf skips that row.
  // A tap on either address row opens the clickable address, not the text shown in the row.
  const mainBox = (ownDomain?: string) => <FiguresMainBox picture={picture} onPreview={preview} rows={rowsOf(page, ownDomain, () => void openUrl(address))} />;
  // Undefined as long as the details are, which keeps the report without figures too. The three
  // explanations stand in the order visits, contacts, subscription rate, and 'as const' fixes
  // their number and order for the type.
  const figures = details && {
    visits: totalVisitors(details), contacts: totalContacts(details),
    infos: [
      strings.landingPageVisitsInfoDialogDescription, strings.landingPageContactsInfoDialogDescription, strings.landingPageSubscriptionRateInfoDialogDescription,
    ] as const,
  };
  return (
    <FiguresPage
      title={page.metaTitle} onRefresh={c.refresh} onPreview={preview} mainBox={mainBox(fixedUserDomain(page))}
      actions={isPublished && <AddressButtons address={address} element="landing_page" />}
      report={{ element: 'landing pages', header: mainBox(), figures: figures && <SignUpsBox {...figures} /> }}
    >
      {details && figures
        ? (
          <>
            <SignUpsBox {...figures} source={{ resourceType: 'landingPage', resourceId: landingPageId }} />
            {details.testAB && <VariantsBox variants={landingPageVariants(details)} />}
            <SubscriptionSettingsBox optin={details.optin} thankYouType={details.thankYouPageType} thankYouUrl={details.thankYouPageUrl} />
            <SeoSettingsBox {...details} />
          </>
        )
        : <NotYetLoaded load={c.details} height={300} />}
    </FiguresPage>
  );
});

/** The address on the account's own domain has a row of its own; both lead to the same page. */
const rowsOf = (page: LandingPage, ownDomain: string | undefined, onTap: () => void): MessageDetailsRow[] => [
  { label: strings.nameWithColon, value: page.metaTitle, maxLines: 3 },
  ...(ownDomain === undefined ? [] : [{ label: strings.yourDomainUrlWithColon, value: ownDomain, onTap }]),
  { label: strings.websiteUrlWithColon, value: fixedDomain(page), onTap },
  { label: strings.createdAtWithColon, value: toLongDateTimeFormat(page.createdOn) },
  { label: strings.updatedAtWithColon, value: page.updatedOn ? toLongDateTimeFormat(page.updatedOn) : strings.never, maxLines: 2 },
  { label: strings.linkedListWithColon, value: page.campaign.name, maxLines: 2 },
  { label: strings.statusWithColon, value: landingPageStatusText(page.status) },
];

/**
 * The service stores the opposite of what the last row asks: metaNoindex true reads as "no" under
 * indexing, false or missing as "yes". An empty description is replaced by a text that says so.
 */
const SeoSettingsBox = ({ metaTitle, metaDescription, metaNoindex }: LandingPageDetails) => (
  <ValuesBox
    title={strings.seoSettings}
    values={[
      { title: strings.title, value: metaTitle, testID: 'seoTitleValue' },
      { title: strings.description, value: metaDescription || strings.emptyDescription, testID: 'seoDescriptionValue' },
      { title: strings.indexInSearchEngine, value: metaNoindex ? strings.no : strings.yes, testID: 'seoIndexInSearchEnginesValue' },
    ]}
  />
);

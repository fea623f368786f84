/*
 * Describes the cards for single things that need nothing beyond objectCard(). Each description
 * says how to pick a thing, load it by id, open its page and draw its box; ObjectCard and
 * ObjectController do the rest. The id from pick is what gets stored and later goes to get, so
 * both must mean the same kind of id. The page and the box receive the loaded object, not the id.
 */
import { smallThumbnail } from '../../../api/thumbnails';
import { formatInt } from '../../../format/numbers';
import { autoresponderChanges } from '../../../global/changes';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { AutoresponderBox } from '../../../widgets/boxes/AutoresponderBox';
import { FormBox } from '../../../widgets/boxes/FormBox';
import { landingPageItem } from '../../../widgets/boxes/landingPageItem';
import { ListBoxDefault } from '../../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../../widgets/boxes/listItems';
import { thumbnailTag } from '../../../widgets/pictures/Hero';
import { popupStatusText, popupTypeText } from '../../../widgets/texts/labels';
import { objectCard } from './ObjectCard';

export const lpsCard = objectCard({
  title: 'landingPage', select: 'selectLandingPage',
  // Leaving the page gives undefined: an existing card then keeps its thing, and for a new one
  // there are no settings.
  pick: async () => (await Navigation.landingPagesAddToDashboard.push())?.lpsId,
  get: (api, id) => api.landingPages.get(id),
  open: (lps, previewTagId) => Navigation.lpsDetails.push({ lps, previewTagId }),
  // previewTagId is taken out for the hero tag, so the spread passes on just boxed and onTap. A
  // count that is absent shows as 0.
  box: ({ lpsId, name, domainUrl, thumbnailUrl, status, createdAt, statistics }, { previewTagId, ...box }) => (
    <ListBoxDefault
      {...box} thumbnail={thumbnailUrl} heroTag={thumbnailTag(lpsId, previewTagId)} title={name} subtitle={domainUrl}
      bottom={<ListItemDateInfo label={popupStatusText(status)} date={createdAt} />}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.pageViews, value: formatInt(statistics.pageViews ?? 0) },
          { label: strings.visitors, value: formatInt(statistics.visits ?? 0) },
          { label: strings.uniqueVisitors, value: formatInt(statistics.uniqueVisitors ?? 0) },
        ]}
      />
    </ListBoxDefault>
  ),
});

/** For landing pages of the older kind. */
export const landingPageCard = objectCard({
  title: 'landingPageLegacy', select: 'selectLandingPage',
  // These pages have their own list, id and request, so an id from here doesn't fit lpsCard.
  pick: async () => (await Navigation.landingPagesLegacyAddToDashboard.push())?.landingPageId,
  get: (api, id) => api.landingPages.legacyGet(id),
  open: (landingPage, previewTagId) => Navigation.landingPageDetails.push({ landingPage, previewTagId }),
  // Later props win: whatever landingPageItem returns overrides a prop of the same name in box.
  box: (page, { previewTagId, ...box }) => <ListBoxDefault {...box} {...landingPageItem(page, previewTagId)} relative />,
});

export const formCard = objectCard({
  title: 'form', select: 'selectForm',
  pick: async () => (await Navigation.formsAddToDashboard.push())?.formId,
  get: (api, id) => api.forms.get(id),
  open: (form, previewTagId) => Navigation.formDetails.push({ form, previewTagId }),
  // FormBox gets previewTagId along with the other props, so nothing is taken out here.
  box: (form, box) => <FormBox {...box} form={form} />,
});

export const popupCard = objectCard({
  title: 'popup', select: 'selectPopup',
  pick: async () => (await Navigation.popupsAddToDashboard.push())?.popupId,
  // Popups are loaded through the forms part of the API.
  get: (api, id) => api.forms.popup(id),
  open: (popup, previewTagId) => Navigation.popupDetails.push({ popup, previewTagId }),
  // The thumbnail goes through smallThumbnail first, and the box has no figures as children.
  box: ({ popupId, name, thumbnailUrl, type, status, createdAt }, { previewTagId, ...box }) => (
    <ListBoxDefault
      {...box} thumbnail={smallThumbnail(thumbnailUrl)} heroTag={thumbnailTag(popupId, previewTagId)} title={name} subtitle={popupTypeText(type)}
      bottom={<ListItemDateInfo label={popupStatusText(status)} date={createdAt} />}
    />
  ),
});

export const autoresponderCard = objectCard({
  title: 'autoresponder', select: 'selectAutoresponder',
  pick: async () => (await Navigation.autoresponders.push())?.autoresponderId,
  // The one description here with changes. A reported change to the shown autoresponder refreshes
  // it, and one with another id, or none, calls renew instead.
  get: (api, id) => api.autoresponders.get(id), changes: autoresponderChanges,
  open: (autoresponder, previewTagId) => Navigation.autoresponderDetails.push({ autoresponder, previewTagId }),
  box: (autoresponder, box) => <AutoresponderBox {...box} autoresponder={autoresponder} />,
});

import type { WebForm } from '../../api/models/WebForm';
import { formThumb } from '../../api/thumbnails';
import { formatInt, formatRatio } from '../../format/numbers';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { thumbnailTag } from '../pictures/Hero';
import { webFormStatusText } from '../texts/labels';
import { type Boxed, ListBoxDefault } from './listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from './listItems';

interface Props extends Boxed {
  form: WebForm;
  /** Tells apart the thumbnails of the same form that fly to its page. */
  previewTagId?: string;
  onTap?: () => void;
}

export function FormBox({ form, previewTagId, ...box }: Props) {
  const { formId, name, campaign, hasVariants, status, createdOn, statistics: { visitors, subscribed, subscriptionRate } } = form;
  return (
    <ListBoxDefault
      {...box} thumbnail={formThumb(formId)} relative heroTag={thumbnailTag(formId, previewTagId)} title={name} subtitle={campaign.name}
      bottom={<ListItemDateInfo icon={hasVariants && <QmAssets.abTestIcon />} label={webFormStatusText(status)} date={createdOn} />}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.visits, value: formatInt(visitors) },
          { label: strings.contacts, value: formatInt(subscribed) },
          { label: strings.subscriptionRate, value: formatRatio(subscriptionRate) },
        ]}
      />
    </ListBoxDefault>
  );
}

import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { Autoresponder } from '../../api/models/Autoresponder';
import { formatInt, formatRatio } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { thumbnailTag } from '../pictures/Hero';
import { autoresponderThumb } from '../pictures/messagePicture';
import { DayOfCycleWidget } from '../states/indicators';
import { statusText } from '../texts/labels';
import { sendTimeText } from '../texts/sendTimes';
import { type Boxed, ListBoxDefault } from './listBoxes';
import { ListItemStatsWidget } from './listItems';

interface Props extends Boxed {
  autoresponder: Autoresponder;
  /** Tells apart the thumbnails of the same autoresponder that fly to its page. */
  previewTagId?: string;
  /** Opens it, for those who may see autoresponders. */
  onTap: () => void;
}

export const AutoresponderBox = observer(({ autoresponder, previewTagId, onTap, ...box }: Props) => {
  const s = useStyles();
  const { autoresponderId, campaignId, name, status, triggerSettings, sendSettings, statistics } = autoresponder;
  const campaign = find(CampaignsController).campaigns.find((one) => one.campaignId === campaignId);
  const when = (
    <View>
      <Text style={s.status}>{statusText(status)}</Text>
      <View style={s.time}>
        <DayOfCycleWidget text={String(triggerSettings.dayOfCycle)} />
        <Text numberOfLines={2} style={s.description}>{sendTimeText(sendSettings)}</Text>
      </View>
    </View>
  );
  return (
    <ListBoxDefault
      {...box} testID="autoresponderListItem" thumbnail={autoresponderThumb(autoresponderId)} relative
      heroTag={thumbnailTag(autoresponderId, previewTagId)} title={name} subtitle={campaign?.name ?? '-'} bottom={when}
      onTap={allowed('autoresponderView') ? onTap : undefined}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.delivered, value: formatInt(statistics.delivered) },
          { label: strings.openRate, value: formatRatio(statistics.openRate) },
          { label: strings.clickRate, value: formatRatio(statistics.clickRate) },
        ]}
      />
    </ListBoxDefault>
  );
});

const useStyles = makeStyles((t) => ({
  status: t.text.header4,
  time: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 6 },
  description: { ...t.text.bodyText4, flex: 1 },
}));

import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import { toLongDateTimeFormat } from '../../format/dates';
import { allowed } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { ButtonWithActions } from '../../widgets/controls/ButtonWithActions';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { DefaultBadge } from './DefaultBadge';
import { makeDefault } from './saveSettings';

export const CampaignItem = observer(({ campaign }: { campaign: CampaignWithSummary }) => {
  const s = useStyles();
  const { campaignId, name, isDefault, createdOn, campaignSummary } = campaign;
  const actions = [
    { label: strings.listSettings, run: () => Navigation.campaignSettings.push(campaign) },
    { label: strings.makeDefault, run: () => makeDefault(campaignId) },
  ];
  return (
    <View style={s.row}>
      <OnTapWidget
        testID="listsListItem" onTap={allowed('emailMarketingStatistics') ? () => void Navigation.campaignStatistics.push(campaign) : undefined}
        style={({ pressed }) => [s.texts, pressed && s.pressed]}
      >
        <Text numberOfLines={1} style={s.name}>{name}</Text>
        {isDefault && <DefaultBadge />}
        {find(CampaignsController).hasSummaries && <Text style={s.line}>{strings.numberOfContacts(campaignSummary.totalSubscribers)}</Text>}
        <Text style={s.line}>{toLongDateTimeFormat(createdOn)}</Text>
      </OnTapWidget>
      {allowed('addContactListAndContact') && <ButtonWithActions of={name} actions={actions} style={s.more} />}
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 6, paddingHorizontal: 10, paddingVertical: 16, borderRadius: 8 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  name: t.text.header3,
  line: t.text.bodyText4,
  more: { padding: 12 },
}));

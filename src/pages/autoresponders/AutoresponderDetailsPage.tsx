/*
 * Shows one autoresponder with its settings, a switch, its statistics and links, and buttons to
 * edit or delete it. The page creates the controller from the route's argument and key, and passes
 * it on to the main box and the buttons. These are observers of their own, so each redraws for the
 * values it reads. Statistics, period and report depend on `hasFigures`, while the buttons depend
 * on the right to modify.
 */
import { observer } from 'mobx-react-lite';
import { toLongDateTimeFormat } from '../../format/dates';
import { allowed } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { isDeleting } from '../../global/data/deletion';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { bound } from '../../widgets/controls/bound';
import { LinksClickedBox } from '../../widgets/figures/LinksClickedBox';
import { MessageSummaryBox, MessageSummaryPicture } from '../../widgets/figures/MessageSummary';
import { StatsOverTimeBox } from '../../widgets/figures/StatsOverTimeBox';
import { MenuButton } from '../../widgets/page/bottomBars';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { DayOfCycleWidget } from '../../widgets/states/indicators';
import { Loaded, LoadedParts } from '../../widgets/states/Loaded';
import { sendDaysText, sendTimeText } from '../../widgets/texts/sendTimes';
import { AutoresponderDetailsController } from './AutoresponderDetailsController';

interface Props {
  controller: AutoresponderDetailsController;
}

export const AutoresponderDetailsPage = observer(() => {
  const opened = useArgs(Navigation.autoresponderDetails);
  const { key } = useRoute();
  // The key goes along with the argument, so that the controller can check after a wait whether
  // this very page is still shown.
  const c = useController(AutoresponderDetailsController, () => new AutoresponderDetailsController(opened, key));
  // `hasFigures` is asked in three places, for the period, the report and the boxes, and they have
  // to agree: a period without statistics would have nothing to act on. The links stand outside
  // that condition and wait for the details alone.
  return (
    <FiguresPage
      title={c.message.name} details={c.loading} onRefresh={c.refresh} onPreview={c.showPreview} mainBox={<MainBox controller={c} />}
      actions={allowed('autoresponderModify') && <Actions controller={c} />} period={c.hasFigures ? bound(c, 'timeRangeDef') : undefined}
      report={c.hasFigures ? { element: 'autoresponders', figures: c.current && <MessageSummaryPicture statistics={c.current} /> } : undefined}
    >
      {c.hasFigures && (
        <LoadedParts loads={[c.statistics, c.chartStatistics]} onRefresh={c.refresh}>
          <Loaded load={c.statistics} height={300} keep>
            {(statistics) => <MessageSummaryBox statistics={statistics} onRecipients={c.showRecipients} />}
          </Loaded>
          <Loaded load={c.chartStatistics} height={300} keep>{(series) => <StatsOverTimeBox series={series} />}</Loaded>
        </LoadedParts>
      )}
      {c.details && <LinksClickedBox links={c.details.clickTracks} />}
    </FiguresPage>
  );
});

const MainBox = observer(({ controller: c }: Props) => {
  const { name, subject, status, triggerSettings, createdOn, campaignId, sendSettings } = c.message;
  // The autoresponder carries just the id of its list, so the name is looked up among the loaded
  // campaigns. If none has that id, the row shows '-' instead of a name.
  const list = find(CampaignsController).campaigns.find((one) => one.campaignId === campaignId);
  const isEnabled = status === 'enabled';
  // No switch is passed while the loaded record is in doubt, so a status that may be wrong isn't
  // shown. If `canSwitch` is false, the value still shows but `onChange` is undefined. The testID
  // follows the status, so it changes when the switch does.
  return (
    <FiguresMainBox
      picture={c.picture} onPreview={c.showPreview}
      status={c.loading.isInDoubt ? undefined : {
        value: isEnabled, onChange: c.canSwitch ? c.setEnabled : undefined, testID: isEnabled ? 'autoresponderSwitchEnabled' : 'autoresponderSwitchDisabled',
      }}
      rows={[
        { label: strings.nameWithColon, value: name, maxLines: 3 },
        { label: strings.subjectWithColon, value: subject, maxLines: 3 },
        { label: strings.dayOfCycleWithColon, value: <DayOfCycleWidget text={String(triggerSettings.dayOfCycle)} /> },
        { label: strings.createdOnWithColon, value: toLongDateTimeFormat(createdOn), maxLines: 2 },
        { label: strings.linkedListWithColon, value: list?.name ?? '-', maxLines: 1 },
        { label: strings.sendSettingsWithColon, value: `${sendTimeText(sendSettings)}, ${sendDaysText(sendSettings)}`, maxLines: 4 },
      ]}
    />
  );
});

/**
 * A running deletion turns its own button to loading and takes the action from the edit button.
 * Editing also stays off until the details are there, since `c.details && c.edit` is undefined
 * before.
 */
const Actions = observer(({ controller: c }: Props) => (
  <>
    <MenuButton
      testID="deleteIcon" icon={<QmAssets.deleteIcon />} label={strings.tooltipAutoresponderDelete} loading={isDeleting(c.message.autoresponderId)}
      onTap={() => void c.delete()}
    />
    <MenuButton
      testID="editIcon" icon={<QmAssets.autoresponderEditButton />} label={strings.editMessage}
      onTap={isDeleting(c.message.autoresponderId) ? undefined : c.details && c.edit}
    />
  </>
));

/*
 * Shows one newsletter or draft, with its actions in the menu and, once there are any, its
 * figures, chart and clicked links. The route's arguments and key go into one controller, which
 * the page, the main box and the menu buttons share, so that they follow the same status and
 * message. Pulling new data goes through its refresh, from the page as a whole as well as from the
 * block of figures.
 */
import { observer } from 'mobx-react-lite';
import { allowed } from '../../global/account/ACLController';
import { isDeleting } from '../../global/data/deletion';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { LinksClickedBox } from '../../widgets/figures/LinksClickedBox';
import { MessageSummaryBox, MessageSummaryPicture } from '../../widgets/figures/MessageSummary';
import { StatsOverTimeBox } from '../../widgets/figures/StatsOverTimeBox';
import { MenuButton } from '../../widgets/page/bottomBars';
import { FiguresPage } from '../../widgets/page/FiguresPage';
import { Loaded, LoadedParts } from '../../widgets/states/Loaded';
import { NewsletterDetailsController } from './NewsletterDetailsController';
import { NewsletterMainBox } from './NewsletterMainBox';

/** The page of a newsletter, and of a draft. */
export const NewsletterDetailsPage = observer(() => {
  const opened = useArgs(Navigation.newsletterDetails);
  const { key } = useRoute();
  const c = useController(NewsletterDetailsController, () => new NewsletterDetailsController(opened, key));
  // A report needs both a finished send and the right to see statistics. Until the controller has
  // current figures, the report is there without its picture.
  const canReport = c.status === 'finished' && allowed('emailMarketingStatistics');
  return (
    <FiguresPage
      title={c.message.name} details={c.loading} onRefresh={c.refresh} onPreview={c.showPreview} mainBox={<NewsletterMainBox controller={c} />}
      actions={allowed('newsletterModify') && <Actions controller={c} />}
      report={canReport ? { element: 'newsletter', figures: c.current && <MessageSummaryPicture statistics={c.current} /> } : undefined}
    >
      {c.hasFigures && (
        <LoadedParts loads={[c.statistics, c.chartStatistics]} onRefresh={c.refresh}>
          <Loaded load={c.statistics} height={300} keep>{(now) => <MessageSummaryBox statistics={now} onRecipients={c.showRecipients} />}</Loaded>
          <Loaded load={c.chartStatistics} height={300} keep>{(series) => <StatsOverTimeBox series={series} />}</Loaded>
        </LoadedParts>
      )}
      {c.isSent && c.details && <LinksClickedBox links={c.details.clickTracks} />}
    </FiguresPage>
  );
});

/**
 * Which buttons show follows the status: a draft can be reused or deleted, a scheduled or running
 * send reused or cancelled, and a finished one just reused. Reuse has no tap handler until the
 * details are loaded, nor while this newsletter is being deleted. That deletion is looked up by
 * the newsletter's id, and the same lookup turns on the loading state of the delete button.
 */
const Actions = observer(({ controller: c }: { controller: NewsletterDetailsController }) => (
  <>
    <MenuButton
      testID="reuseMessageIcon" icon={<QmAssets.sendMessageIcon />} label={strings.tooltipReuseMessage}
      onTap={isDeleting(c.message.newsletterId) ? undefined : c.details && c.reuse}
    />
    {(c.status === 'scheduled' || c.status === 'in_progress') && (
      <MenuButton
        testID="cancelScheduleIcon" icon={<QmAssets.cancelIcon />} label={strings.tooltipCancelNewsletterSend} loading={c.isCancelling}
        onTap={() => void c.cancel()}
      />
    )}
    {c.status === 'draft' && (
      <MenuButton
        testID="deleteIcon" icon={<QmAssets.deleteIcon />} label={strings.tooltipDeleteDraft} loading={isDeleting(c.message.newsletterId)}
        onTap={() => void c.delete()}
      />
    )}
  </>
));

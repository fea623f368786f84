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
import { NewsletterDetailsController } from './NewsletterDetailsController';
import { NewsletterMainBox } from './NewsletterMainBox';

/** The page of a newsletter, and of a draft. */
export const NewsletterDetailsPage = observer(() => {
  const opened = useArgs(Navigation.newsletterDetails);
  const { key } = useRoute();
  const c = useController(NewsletterDetailsController, () => new NewsletterDetailsController(opened, key));
  const statistics = c.hasFigures ? c.statistics.value : undefined;
  const series = c.hasFigures ? c.chartStatistics.value : undefined;
  const canReport = c.status === 'finished' && allowed('emailMarketingStatistics');
  return (
    <FiguresPage
      title={c.message.name} details={c.loading} onRefresh={c.refresh} onPreview={c.showPreview} mainBox={<NewsletterMainBox controller={c} />}
      actions={allowed('newsletterModify') && <Actions controller={c} />}
      report={canReport ? { element: 'newsletter', figures: statistics && <MessageSummaryPicture statistics={statistics} /> } : undefined}
    >
      {statistics && <MessageSummaryBox statistics={statistics} onRecipients={c.showRecipients} />}
      {series && <StatsOverTimeBox series={series} />}
      {c.isSent && c.details && <LinksClickedBox links={c.details.clickTracks} />}
    </FiguresPage>
  );
});

const Actions = observer(({ controller: c }: { controller: NewsletterDetailsController }) => (
  <>
    <MenuButton
      testID="reuseMessageIcon" icon={<QmAssets.sendMessageIcon />} label={strings.tooltipReuseMessage} onTap={c.details && c.reuse}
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

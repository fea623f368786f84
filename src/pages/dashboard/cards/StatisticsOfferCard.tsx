/*
 * Fills a QuestionCard with the offer of push messages. The card's three ways out differ in what
 * they leave behind: yes only opens the notifications page, no stores a flag and ends the offer,
 * later just ends the offer.
 */
import { DashboardController } from '../../../global/home/DashboardController';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { SettingsService } from '../../../global/settings/SettingsService';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { QmAssets } from '../../../styles/QmAssets';
import { MarkupText } from '../../../widgets/texts/MarkupText';
import type { CardProps } from './CardProps';
import { QuestionCard } from './QuestionCard';

/** Offers the statistics of each newsletter as a push message. The card goes when they are switched on. */
export function StatisticsOfferCard({ card }: CardProps) {
  const { statisticsOffer } = find(DashboardController);
  // Doesn't touch statisticsOffer, since opening the page doesn't mean that anything was switched
  // on there.
  const enable = () => {
    find(AnalyticsController).logEvent('notification_dashboard_enable_clicked');
    return Navigation.notifications.push();
  };
  // The flag goes into the settings, whereas set(false) ends the offer that is showing now.
  // Without the second the question would still be due after the card has left.
  const decline = () => {
    find(AnalyticsController).logEvent('notification_dashboard_dont_enable_clicked');
    find(SettingsService).setFlag('hideDashboardNotificationsPrompt', true);
    statisticsOffer.set(false);
  };
  return (
    <QuestionCard
      card={card} title={strings.notifications} picture={<QmAssets.notificationStatistics />} yes={{ label: strings.enable, run: enable }}
      onNo={decline} onLater={() => statisticsOffer.set(false)}
    >
      <MarkupText text={strings.stayUpToDateAndReceiveNotifications} />
    </QuestionCard>
  );
}

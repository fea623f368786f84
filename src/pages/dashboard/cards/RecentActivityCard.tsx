/*
 * Lists what the user visited last, one row for each thing that could be loaded.
 * RecentActivityCardController supplies the loaded activities, DashboardCard shows the state of
 * that load, and CardRows draws the rows or the text for an empty list. The type of a visit picks
 * its icon and its second line by way of two tables, while name and tap action come from the
 * loaded thing.
 */
import { observer } from 'mobx-react-lite';
import type { RecentActivityType } from '../../../global/home/RecentActivityItem';
import { strings } from '../../../l10n';
import { useOwnController } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { labels } from '../../../widgets/texts/labels';
import type { CardProps } from './CardProps';
import { CardRows } from './CardRows';
import { DashboardCard } from './DashboardCard';
import { RecentActivityCardController } from './RecentActivityCardController';

/**
 * Keys are types of visits, values are keys of texts, and the two can differ: landingPage shows
 * the text legacyLandingPage, whereas newLandingPage shows landingPage.
 */
const typeText = labels<RecentActivityType>({
  newsletter: 'newsletter', draft: 'draft', automationMessage: 'automationMessage', autoresponder: 'autoresponder',
  landingPage: 'legacyLandingPage', newLandingPage: 'landingPage', website: 'website', form: 'form', popup: 'popup',
  automationCycle: 'automationCycle', contactDetail: 'contactDetails', listStatistics: 'listStatistics', webinar: 'webinarLabel',
  zorvaneDetail: 'zorvaneDetail',
});

/**
 * Related types share an icon, such as form and popup. As a Record it must have an entry for each
 * type, so a new type doesn't compile until it gets one here.
 */
const icons: Record<RecentActivityType, keyof typeof QmAssets> = {
  newsletter: 'emailMarketingActivityIcon', draft: 'emailMarketingActivityIcon', automationMessage: 'emailMarketingActivityIcon',
  autoresponder: 'autorespondersActivityIcon', landingPage: 'landingPagesActivityIcon', newLandingPage: 'landingPagesActivityIcon',
  website: 'yreActivityIcon', form: 'formsActivityIcon', popup: 'formsActivityIcon', automationCycle: 'automationActivityIcon',
  contactDetail: 'contactsActivityIcon', listStatistics: 'contactsActivityIcon', webinar: 'webinarsActivityIcon',
  zorvaneDetail: 'conversionFunnelActvityIcon',
};

export const RecentActivityCard = observer(({ card }: CardProps) => {
  const c = useOwnController(() => new RecentActivityCardController());
  return (
    <DashboardCard card={card} title={strings.recentlyVisited} load={c.activities} height={295}>
      {(activities) => (
        <CardRows
          items={activities} empty={strings.recentActivityEmptyState}
          row={({ item: { activityType }, name, openDetails }) => {
            // The capital letter matters: JSX takes a lower-case tag for a built-in element, not
            // for a component held in a variable.
            const Icon = QmAssets[icons[activityType]];
            return { icon: <Icon />, title: name, lines: [typeText(activityType)], onTap: openDetails };
          }}
        />
      )}
    </DashboardCard>
  );
});

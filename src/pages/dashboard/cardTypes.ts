import type { ComponentType } from 'react';
import { allowed, type Right } from '../../global/account/ACLController';
import { DashboardController } from '../../global/home/DashboardController';
import { RateAppController } from '../../global/home/RateAppController';
import type { DashboardItem } from '../../global/settings/SettingsService';
import { find } from '../../navigation/scope';
import type { QmAssets } from '../../styles/QmAssets';
import type { TextKey } from '../../widgets/texts/labels';
import { BlogPostCard } from './cards/BlogPostCard';
import type { CardProps } from './cards/CardProps';
import { chooseCampaigns } from './cards/chooseCampaigns';
import { ListTrendsCard, NewContactsCard } from './cards/ContactsChartCard';
import { EcommerceCard } from './cards/EcommerceCard';
import { LastNewsletterCard } from './cards/LastNewsletterCard';
import { LatestSubscribersCard } from './cards/LatestSubscribersCard';
import { autoresponderCard, formCard, landingPageCard, lpsCard, popupCard } from './cards/objectCards';
import { RateAppCard } from './cards/RateAppCard';
import { RecentActivityCard } from './cards/RecentActivityCard';
import { shopsSettings } from './cards/shopsSettings';
import { StatisticsOfferCard } from './cards/StatisticsOfferCard';
import { websiteCard } from './cards/WebsiteCard';

export interface CardType {
  type: string;
  title: TextKey;
  description: TextKey;
  picture: keyof typeof QmAssets;
  /** All of them are needed to add such a card and to see it. */
  rights?: Right[];
  /** A card that is there needs no rights. */
  stays?: true;
  /** Asked for when the card first shows. */
  view: () => ComponentType<CardProps>;
  /** Asks for what a new card needs to know; undefined when the user left. */
  settings?: () => Promise<object | undefined>;
}

async function campaignsSettings() {
  const campaigns = await chooseCampaigns();
  return campaigns && { campaigns };
}

async function contactsChartSettings() {
  const settings = await campaignsSettings();
  return settings && { ...settings, timeRange: 'last30Days' };
}

/** The kinds of card, in the order in which they are offered. */
export const cardTypes: readonly CardType[] = [
  {
    type: 'lastNewsletter', title: 'lastNewsletter', description: 'lastNewsletterWidgetInfo', picture: 'lastNewsletterThumb',
    rights: ['emailMarketingStatistics'], view: () => LastNewsletterCard, settings: campaignsSettings,
  },
  { type: 'website', title: 'websitePage', description: 'websiteDashboardItem', picture: 'websiteThumb', rights: ['yre'], ...websiteCard },
  {
    type: 'lps', title: 'landingPage', description: 'keepTrackOfHowWellIsYourLandingPage', picture: 'landingPageThumb',
    rights: ['landingPageView'], ...lpsCard,
  },
  {
    type: 'landingPage', title: 'landingPageLegacy', description: 'keepTrackOfHowWellIsYourLandingPage', picture: 'landingPageThumb',
    rights: ['landingPageView'], ...landingPageCard,
  },
  { type: 'form', title: 'formsLegacyTab', description: 'checkTheSignupRate', picture: 'formThumb', rights: ['formView'], ...formCard },
  { type: 'popup', title: 'formsAndPopups', description: 'checkTheSignupRate', picture: 'formThumb', rights: ['formView'], ...popupCard },
  {
    type: 'autoresponder', title: 'autoresponder', description: 'trackYourAutoresponder', picture: 'autoresponderThumb',
    rights: ['autorespondersReports'], ...autoresponderCard,
  },
  {
    type: 'listTrends', title: 'listTrends', description: 'findOutHowYourListsAreDoing', picture: 'listTrendsThumb',
    rights: ['emailMarketingStatistics'], view: () => ListTrendsCard, settings: contactsChartSettings,
  },
  {
    type: 'newContacts', title: 'newContacts', description: 'checkGrowthRateOfYourList', picture: 'newContactThumb',
    rights: ['emailMarketingStatistics'], view: () => NewContactsCard, settings: contactsChartSettings,
  },
  {
    type: 'latestSubscribers', title: 'latestSubscribers', description: 'addLatestSubscribersDashboardItem', picture: 'latestSubscribersThumb',
    rights: ['emailMarketingStatistics'], stays: true, view: () => LatestSubscribersCard, settings: campaignsSettings,
  },
  {
    type: 'ecommerce', title: 'ecommerce', description: 'ecommerceDashboardItem', picture: 'ecommerceThumb',
    rights: ['ecommerceReportsAvailable', 'ecommerceModify'], view: () => EcommerceCard, settings: shopsSettings,
  },
  {
    type: 'recentActivity', title: 'recentlyVisited', description: 'recentlyVisitedItem', picture: 'recentlyVisitedThumb',
    view: () => RecentActivityCard,
  },
  {
    type: 'latestBlogPost', title: 'latestBlogPost', description: 'addLatestBlogPostDashboardItem', picture: 'latestBlogPostThumb',
    view: () => BlogPostCard,
  },
];

const permitted = ({ rights = [] }: CardType) => rights.every(allowed);

/** What the add-card page offers. */
export const offeredTypes = () => cardTypes.filter(permitted);

export interface ShownCard extends DashboardItem {
  view: ComponentType<CardProps>;
  /** The app shows it by itself, always as the third card. It isn't part of the layout. */
  fixed?: true;
}

/** What the app asks by itself, one thing at a time. */
function dueQuestion(): Pick<ShownCard, 'type' | 'view'> | undefined {
  if (find(RateAppController).shouldShowRateAppWidget()) return { type: 'rateApp', view: RateAppCard };
  const { state, value } = find(DashboardController).statisticsOffer;
  return state === 'done' && value ? { type: 'notificationStats', view: StatisticsOfferCard } : undefined;
}

/** What the user sees of the layout: without the cards that need a right which is missing, and with what the app has to ask. */
export function shownCards(items: readonly DashboardItem[]): ShownCard[] {
  const shown = items.flatMap((item): ShownCard[] => {
    const type = cardTypes.find((one) => one.type === item.type);
    return type && (type.stays || permitted(type)) ? [{ ...item, view: type.view() }] : [];
  });
  const question = dueQuestion();
  if (question) shown.splice(2, 0, { ...question, id: question.type, fixed: true });
  return shown;
}

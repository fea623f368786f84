import type { DashboardItem } from '../../../global/settings/SettingsService';

/** What the view of each kind of card takes. */
export interface CardProps {
  card: DashboardItem;
}

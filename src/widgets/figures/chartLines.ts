import type { CampaignListSize } from '../../api/models/CampaignStatistics';
import type { MessageStatistics } from '../../api/models/MessageStatistics';
import type { EcommerceStatistics } from '../../api/models/Shop';
import type { QmColors } from '../../styles/QmColors';
import type { TextKey } from '../texts/labels';

/** One line of a chart: what it takes from each record of a series, and how it looks. */
export interface ChartLine<T> {
  title: TextKey;
  color: keyof QmColors;
  value: (record: T) => number;
  /** A size that stays until it changes. All others count what happened in an interval. */
  lasting?: boolean;
  /** Finds the figure above the chart. */
  testID?: string;
}

type More = Pick<ChartLine<never>, 'lasting' | 'testID'>;

const line = <T>(title: TextKey, color: keyof QmColors, value: (record: T) => number, more?: More): ChartLine<T> =>
  ({ title, color, value, ...more });

export const chartLines = {
  opened: line('opened', 'java_java', (s: MessageStatistics) => s.uniqueOpened, { testID: 'statsOverTimeOpenedCountText' }),
  clicked: line('clicked', 'sky_azure', (s: MessageStatistics) => s.uniqueClicked, { testID: 'statsOverTimeClickedCountText' }),
  bounced: line('bounce', 'mango_mango', (s: MessageStatistics) => s.bounced),
  unsubscribed: line('unsubscribed', 'cornFlowerB_cornFlowerB', (s: MessageStatistics) => s.unsubscribed),
  complaints: line('complaints', 'cornFlowerB_cornFlowerB', (s: MessageStatistics) => s.complaints),
  listSize: line('listSizeOverTime', 'sky_azure', (s: CampaignListSize) => s.totalSubscribers, { lasting: true }),
  newContacts: line('newText', 'java_java', (s: CampaignListSize) => s.addedSubscribers),
  deletedContacts: line('deleted', 'grenadier_grenadier', (s: CampaignListSize) => s.removedSubscribers),
  orders: line('orders', 'sky_azure', (s: EcommerceStatistics) => s.orders, { testID: 'statsOverTimeEcommerceOrders' }),
  revenue: line('revenue', 'java_java', (s: EcommerceStatistics) => s.revenue),
};

/** The figure that stands for the whole series. */
export function chartTotal<T>({ value, lasting }: ChartLine<T>, data: readonly T[]) {
  const last = data.at(-1);
  return lasting ? (last ? value(last) : 0) : data.reduce((sum, record) => sum + value(record), 0);
}

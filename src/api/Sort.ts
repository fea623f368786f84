const fields = [
  'numberOfContacts', 'sendOn', 'email', 'name', 'createdOn', 'createdAt', 'modifiedOn', 'dayOfCycle', 'delivered',
  'openRate', 'clickRate', 'visitors', 'views', 'subscribed', 'subscriptionRate', 'ctr', 'startsOn', 'size', 'metaTitle',
  'finishedOn', 'campaignName', 'uploadedContacts', 'updatedContacts', 'addedContacts', 'invalidContacts', 'pageViews',
  'visits', 'leads', 'uniqueVisitors',
] as const;

type SortDirection = 'asc' | 'desc';
/** The order of a list: a field and its direction in one name, such as `createdOnDesc`. */
export type Sort = `${(typeof fields)[number]}${'Asc' | 'Desc'}`;

export const directionOf = (sort: Sort): SortDirection => (sort.endsWith('Asc') ? 'asc' : 'desc');

/** The query entry that asks the service for this order. */
export function sortQuery(sort: Sort): Record<string, string> {
  const field = sort.replace(/(Asc|Desc)$/, '');
  return { [`sort[${field === 'modifiedOn' ? 'updatedAt' : field}]`]: directionOf(sort) };
}

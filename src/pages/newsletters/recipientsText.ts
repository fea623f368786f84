import type { SendSettings } from '../../api/models/Newsletter';
import { strings } from '../../l10n';

type Recipients = Pick<SendSettings, 'selectedCampaigns' | 'selectedSegments' | 'selectedContacts'>;

/** Who gets a newsletter, in short: one list or segment by its name, where that is known, and several by their number. */
export function recipientsText({ selectedCampaigns, selectedSegments, selectedContacts }: Recipients, names: { list?: string; segment?: string }) {
  const [lists, segments] = [selectedCampaigns.length, selectedSegments.length];
  if (selectedContacts.length > 0) return strings.contactsSelectedManually;
  if (lists === 1 && segments === 0) return `${strings.newsletterSentToLists(1)} - ${names.list ?? strings.notAvailableAbbr}`;
  if (lists === 0 && segments === 1) return strings.newsletterSentToSegments(1) + (names.segment ? ` - ${names.segment}` : '');
  const parts = [lists > 0 && strings.newsletterSentToLists(lists), segments > 0 && strings.newsletterSentToSegments(segments)];
  return parts.filter(Boolean).join(', ') || strings.notAvailableAbbr;
}

/** Whether a page of their own can name them all, and says more than the short text. */
export const hasMoreRecipients = ({ selectedCampaigns: { length: lists }, selectedSegments: { length: segments } }: Recipients) =>
  (lists > 1 && segments <= 1) || (lists === 1 && segments === 1);

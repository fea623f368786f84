/*
 * Lists the newest contacts of the card's lists as rows, each opening the contact's details. The
 * controller loads them and follows changes, the frame handles loading and the menu, and the rows
 * or the empty message come from the shared list.
 */
import { observer } from 'mobx-react-lite';
import { timeAgo } from '../../../format/dates';
import { allowed } from '../../../global/account/ACLController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useOwnController } from '../../../navigation/page';
import { bound } from '../../../widgets/controls/bound';
import { GravatarWidget } from '../../../widgets/pictures/GravatarWidget';
import type { CardProps } from './CardProps';
import { CardRows } from './CardRows';
import { selectLists } from './chooseCampaigns';
import { DashboardCard } from './DashboardCard';
import { LatestSubscribersController } from './LatestSubscribersController';

/**
 * A contact with a name has it as title and the email below. Without a name the email moves up to
 * the title, and the empty line that this leaves is dropped by the rows, as is a missing creation
 * date.
 */
export const LatestSubscribersCard = observer(({ card }: CardProps) => {
  const c = useOwnController(() => new LatestSubscribersController(card.id));
  const showMore = { label: strings.showMoreSubscribers, run: c.showMore };
  // Without the right to view lists, only the choice of lists is added to the menu.
  const actions = [...(allowed('contactsViewLists') ? [showMore] : []), selectLists(bound(c, 'campaigns'))];
  return (
    <DashboardCard card={card} title={strings.latestSubscribers} load={c.contacts} height={286} actions={actions}>
      {(contacts) => (
        <CardRows
          items={contacts} empty={strings.latestSubscribersEmptyState}
          row={(contact) => ({
            icon: <GravatarWidget contactId={contact.contactId} name={contact.name} email={contact.email} size={44} />,
            title: contact.name || contact.email,
            lines: [contact.name && contact.email, contact.createdOn && timeAgo(contact.createdOn)],
            onTap: () => Navigation.contactDetails.push(contact),
          })}
        />
      )}
    </DashboardCard>
  );
});

/*
 * Shows the last newsletter sent to the card's lists, with its delivery figures. Two loads follow
 * each other: the frame runs the one for the newsletter, and once that is done the controller
 * starts the one for the statistics. So the newsletter can be seen while its figures are still on
 * their way. Choosing other lists in the menu changes the controller's field, which loads the
 * newsletter again.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { rates } from '../../../api/models/MessageStatistics';
import type { Newsletter } from '../../../api/models/Newsletter';
import { formatInt, formatRatio } from '../../../format/numbers';
import { allowed } from '../../../global/account/ACLController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useOwnController } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { NewsletterBox } from '../../../widgets/boxes/NewsletterBox';
import { bound } from '../../../widgets/controls/bound';
import { QmSecondButton } from '../../../widgets/controls/buttons';
import type { CardProps } from './CardProps';
import { selectLists } from './chooseCampaigns';
import { DashboardCard } from './DashboardCard';
import { LastNewsletterController } from './LastNewsletterController';
import { WithFigures } from './WithFigures';

/**
 * Delivered is what was sent less what bounced: 1000 sent and 40 bounced give 960. The open and
 * click rates come from the same statistics.
 */
export const LastNewsletterCard = observer(({ card }: CardProps) => {
  const c = useOwnController(() => new LastNewsletterController(card.id));
  const open = async (newsletter: Newsletter) => {
    // Waits until the details page is left; renewing sooner would miss what the user does there.
    // The preview tag is the card's id, the same that the box below gets, so two cards with one
    // newsletter keep separate tags.
    await Navigation.newsletterDetails.push({ newsletter, previewTagId: card.id });
    // It can have been stopped or deleted there.
    void c.newsletter.renew();
  };
  return (
    <DashboardCard card={card} title={strings.lastNewsletter} load={c.newsletter} height={258} actions={[selectLists(bound(c, 'campaigns'))]}>
      {(newsletter) => !newsletter ? <NoNewsletter /> : (
        <WithFigures
          load={c.statistics}
          stats={(statistics) => [
            { label: strings.delivered, value: formatInt(statistics.sent - statistics.bounced) },
            { label: strings.openRate, value: formatRatio(rates.open(statistics)) },
            { label: strings.clickRate, value: formatRatio(rates.click(statistics)) },
          ]}
        >
          {(figures) => (
            <NewsletterBox boxed={false} newsletter={newsletter} previewTagId={card.id} onTap={() => void open(newsletter)}>{figures}</NewsletterBox>
          )}
        </WithFigures>
      )}
    </DashboardCard>
  );
});

/**
 * Stands in when the load ends without a newsletter, either because none was found or because no
 * list is left to ask about. Users without the right to modify newsletters see the picture and the
 * text but no button.
 */
const NoNewsletter = observer(() => {
  const s = useStyles();
  return (
    <View style={s.empty}>
      <QmAssets.newsletterEmptyState />
      <Text style={s.text}>{strings.weCouldntFindAnyNewsletter}</Text>
      {allowed('newsletterModify') && <QmSecondButton text={strings.createNewsletter} onTap={() => void Navigation.createNewsletter.push()} />}
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  empty: { alignItems: 'center', gap: 16, paddingHorizontal: 30, paddingBottom: 14 },
  text: { ...t.text.bodyText2, lineHeight: 19, textAlign: 'center' },
}));

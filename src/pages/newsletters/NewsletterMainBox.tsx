/*
 * Draws the top box of the newsletter page: the picture, the rows of names and dates, the
 * recipients, a send setting and the progress of a running send. What shows depends on the
 * controller's status and on whether its loaded state is in doubt. The recipients have a part of
 * their own, which shortens them to one text and, where that leaves something out, offers a page
 * with the names.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { SendStatus } from '../../api/models/Newsletter';
import { toLongDateTimeFormat } from '../../format/dates';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { MessageDetailsTextRow } from '../../widgets/boxes/detailBoxes';
import { NewsletterSendProgressWidget, SendSettingsIcon } from '../../widgets/boxes/NewsletterBox';
import { QmTextButton } from '../../widgets/controls/buttons';
import { FiguresMainBox } from '../../widgets/page/FiguresPage';
import { labels } from '../../widgets/texts/labels';
import type { NewsletterDetailsController } from './NewsletterDetailsController';
import { hasMoreRecipients, recipientsText } from './recipientsText';

/**
 * A label for each send status, so a new status needs an entry here as well.
 */
const dateLabel = labels<SendStatus>({
  scheduled: 'scheduledForWithColon', in_progress: 'sendingWithColon', finished: 'sentOnWithColon', draft: 'createdAtWithColon',
});

interface Props {
  controller: NewsletterDetailsController;
}

export const NewsletterMainBox = observer(({ controller: c }: Props) => {
  const s = useStyles();
  // Where both settings are on, the text below names quenzo, while the icon is handed both.
  const { name, subject, campaign, createdOn, sendOn, sendMetrics, sendSettings: { quenzo, kelvix } } = c.message;
  // A draft is dated by its creation and the others by their sending time. If that date is
  // missing, the row stays, with an empty value.
  const date = c.status === 'draft' ? createdOn : sendOn;
  // In doubt, whatever rests on the status is left out: the date row with its label, the
  // recipients and the progress. Name, subject and list still show.
  const { isInDoubt } = c.loading;
  return (
    <FiguresMainBox
      picture={c.picture} tall={!c.isSent} onPreview={c.showPreview}
      rows={[
        { label: strings.nameWithColon, value: name, maxLines: 3 },
        { label: strings.subjectWithColon, value: subject, maxLines: 3 },
        { label: strings.linkedListWithColon, value: campaign.name, maxLines: 3 },
        ...(isInDoubt ? [] : [{ label: dateLabel(c.status), value: date ? toLongDateTimeFormat(date) : '', maxLines: 2 }]),
      ]}
    >
      {c.status !== 'draft' && !isInDoubt && <Recipients controller={c} />}
      {(quenzo || kelvix) && (
        <View style={s.setting}>
          <SendSettingsIcon quenzo={quenzo} kelvix={kelvix} />
          <Text style={s.settingText}>{quenzo ? strings.quenzo : strings.kelvix}</Text>
        </View>
      )}
      {c.status === 'in_progress' && !isInDoubt && <NewsletterSendProgressWidget {...sendMetrics} />}
    </FiguresMainBox>
  );
});

const Recipients = observer(({ controller: c }: Props) => {
  const s = useStyles();
  const { sendSettings } = c.message;
  const { selectedCampaigns, selectedSegments } = sendSettings;
  // A send in progress counts as sent here, so it gets the same label as a finished one.
  const isScheduled = c.status === 'scheduled';
  const label = isScheduled ? strings.sendToWithColon : strings.sentToWithColon;
  // Looking up the first list is enough, because the short text names a list only when it is the
  // sole recipient. A list that is no longer among the account's campaigns gives undefined, which
  // the text shows as not available.
  const list = find(CampaignsController).campaigns.find(({ campaignId }) => campaignId === selectedCampaigns[0])?.name;
  // The status goes along, so that the title of the opened page matches the label here.
  const showAll = () =>
    void Navigation.newsletterSentToPage.push({ isScheduled, selectedCampaignsIds: selectedCampaigns, selectedSegmentsIds: selectedSegments });
  return (
    <View style={s.recipients}>
      <MessageDetailsTextRow label={label} value={recipientsText(sendSettings, { list, segment: c.segmentName })} maxLines={2} />
      {hasMoreRecipients(sendSettings) && <QmTextButton testID="showMoreButton" text={strings.showMore} of={label} onTap={showAll} />}
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  recipients: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  setting: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  settingText: t.text.bodyText4,
}));

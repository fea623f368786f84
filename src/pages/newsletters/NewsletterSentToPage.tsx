/*
 * Names the lists and the segment that a newsletter goes to, for when the short text on its
 * details page can't hold them. The ids come with the route: lists are looked up among the
 * campaigns already in memory, while the segment is fetched by a small controller when the page
 * opens.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, Text } from 'react-native';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { AppBarPage } from '../../widgets/page/appBars';

class SegmentController {
  readonly segment;

  constructor(segmentId?: string) {
    // Without a segment id this resolves to undefined and sends no request, so the page can run it
    // in either case.
    this.segment = load(async () => (segmentId === undefined ? undefined : find(QmApi).segments.get(segmentId)));
  }

  onInit() {
    void this.segment.run();
  }
}

/** The lists and the segment that a newsletter goes to, by their names. */
export const NewsletterSentToPage = observer(() => {
  const s = useStyles();
  // Takes the first segment id only. The details page offers this page for one segment at most, so
  // none is dropped on that way.
  const { isScheduled, selectedCampaignsIds, selectedSegmentsIds: [segmentId] } = useArgs(Navigation.newsletterSentToPage);
  const { segment } = useOwnController(() => new SegmentController(segmentId));
  // The names follow the order of the account's campaigns, not that of the ids, and an id without
  // a campaign is left out.
  const lists = find(CampaignsController).campaigns.filter(({ campaignId }) => selectedCampaignsIds.includes(campaignId));
  return (
    <AppBarPage title={isScheduled ? strings.sendTo : strings.sentTo}>
      <ScrollView contentContainerStyle={s.content}>
        <Text role="heading" aria-level={2} style={s.caption}>{strings.selectedListsWithColon}</Text>
        {lists.map(({ campaignId, name }) => <Text key={campaignId} testID="selectedList" style={s.name}>{name}</Text>)}
        {segmentId !== undefined && (
          <>
            <Text role="heading" aria-level={2} style={[s.caption, s.next]}>{strings.selectedSegmentsWithColon}</Text>
            <Text testID="selectedSegment" numberOfLines={1} style={s.name}>{segment.value?.name}</Text>
          </>
        )}
      </ScrollView>
    </AppBarPage>
  );
});

const useStyles = makeStyles((t) => ({
  content: { padding: 20, gap: 10 },
  caption: t.text.bodyText4,
  next: { marginTop: 10 },
  name: t.text.bodyText1SB,
}));

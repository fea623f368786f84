/*
 * Shows one automation message: its texts and picture, its figures for a chosen period, and the
 * links in it. The route's argument creates the controller, and the page then redraws as the
 * controller's loads come in. The period is bound to `timeRangeDef`, which the controller reads
 * when it downloads the statistics.
 */
import { observer } from 'mobx-react-lite';
import { toLongDateTimeFormat } from '../../format/dates';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { bound } from '../../widgets/controls/bound';
import { LinksClickedBox } from '../../widgets/figures/LinksClickedBox';
import { MessageSummaryBox, MessageSummaryPicture } from '../../widgets/figures/MessageSummary';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { Loaded } from '../../widgets/states/Loaded';
import { MessageDetailsController } from './MessageDetailsController';

export const MessageDetailsPage = observer(() => {
  const opened = useArgs(Navigation.messageDetails);
  const c = useController(MessageDetailsController, () => new MessageDetailsController(opened));
  const { name, subject, createdOn, campaign } = c.message;
  const mainBox = (
    <FiguresMainBox
      picture={c.picture} onPreview={c.showPreview}
      rows={[
        { label: strings.nameWithColon, value: name, maxLines: 3 },
        { label: strings.subjectWithColon, value: subject, maxLines: 3 },
        { label: strings.createdAtWithColon, value: toLongDateTimeFormat(createdOn), maxLines: 2 },
        { label: strings.linkedListWithColon, value: campaign.name, maxLines: 2 },
      ]}
    />
  );
  // Without the right to statistics `report` is undefined; with it, the report has no figures
  // until `c.current` exists. `clickTracks` is read from `c.details`, so the box of links waits
  // until the details are there.
  return (
    <FiguresPage
      title={name} onRefresh={c.refresh} onPreview={c.showPreview} mainBox={mainBox} period={bound(c, 'timeRangeDef')}
      report={allowed('emailMarketingStatistics') ? { element: 'automation messages', figures: c.current && <MessageSummaryPicture statistics={c.current} /> } : undefined}
    >
      <Loaded load={c.statistics} height={300} keep>{(statistics) => <MessageSummaryBox statistics={statistics} />}</Loaded>
      {c.details && <LinksClickedBox links={c.details.clickTracks} />}
    </FiguresPage>
  );
});

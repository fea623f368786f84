// The page of one thing and how it does, such as a message, with a report to share. Each kind describes itself:
//   <FiguresPage
//     title={name} onRefresh={c.refresh} onPreview={c.showPreview} actions={<MenuButton … />}
//     mainBox={<FiguresMainBox picture={c.picture} onPreview={c.showPreview} rows={[…]} />}
//     report={{ element: 'newsletter', figures: statistics && <MessageSummaryPicture statistics={statistics} /> }}
//   >
//     {statistics && <MessageSummaryBox statistics={statistics} />}
//     <LinksClickedBox links={details.clickTracks} />
//   </FiguresPage>
// Where the user picks the period of the figures: period={bound(c, 'timeRangeDef')}, and <Loaded load={c.statistics} height={300} keep> around them.
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { TimeRangeDef } from '../../api/timeRange';
import type { Load } from '../../global/data/load';
import type { MessagePicture } from '../../global/statistics/MessageController';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { type MessageDetailsRow, MessageDetailsTextRow } from '../boxes/detailBoxes';
import { TimeRangeChoiceWidget } from '../choice/filters';
import type { Bound } from '../controls/bound';
import { NeumorphSwitch, type SwitchProps } from '../controls/switches';
import { ReportButton } from '../figures/ReportButton';
import { HeroQmDetailsThumbnail } from '../pictures/Thumbnails';
import { NotYetLoaded } from '../states/Loaded';
import { DetailsBottomBar } from './bottomBars';
import { DetailsBox, DetailsPage } from './DetailsPage';

interface PageProps {
  title: string;
  /** Where the app can change the state of the thing: while that is in doubt, the page offers to load it anew. */
  details?: Load<unknown>;
  onRefresh: () => Promise<unknown>;
  /** What has no content of its own has no preview. */
  onPreview?: () => void;
  /** Heads the page and its report. */
  mainBox: ReactNode;
  /** Buttons of the bottom bar. */
  actions?: ReactNode;
  /** The picture to share, below the main box or a `header` of its own. Its button takes no taps until there are figures. */
  report?: { element: string; header?: ReactNode; figures: ReactNode };
  /** The period of the figures, where the user picks it. */
  period?: Bound<TimeRangeDef>;
  children: ReactNode;
}

export const FiguresPage = observer(({ title, details, onRefresh, onPreview, mainBox, actions, report, period, children }: PageProps) => {
  const s = useStyles();
  const preview = onPreview && { testID: 'previewButton', icon: <QmAssets.eyeIcon />, label: strings.preview, onTap: onPreview };
  const bottomBar = (
    <DetailsBottomBar fab={preview}>
      {actions}
      {report && (
        <ReportButton element={report.element} header={report.header ?? mainBox} ready={Boolean(report.figures)} period={period?.value}>{report.figures}</ReportButton>
      )}
    </DetailsBottomBar>
  );
  return (
    <DetailsPage title={title} onRefresh={onRefresh} bottomBar={bottomBar}>
      {details?.isInDoubt && <NotYetLoaded load={details} />}
      {mainBox}
      {period && <View style={s.period}><TimeRangeChoiceWidget value={period} /></View>}
      {children}
    </DetailsPage>
  );
});

interface BoxProps {
  /** Whether it is switched on. */
  status?: Omit<SwitchProps, 'label'>;
  picture?: MessagePicture;
  /** Where there are no figures yet, the message itself takes their room. */
  tall?: boolean;
  onPreview?: () => void;
  rows: readonly MessageDetailsRow[];
  children?: ReactNode;
}

/** What the message is, below its picture. */
export function FiguresMainBox({ status, picture, tall, onPreview, rows, children }: BoxProps) {
  const s = useStyles();
  return (
    <DetailsBox>
      <View style={s.parts}>
        {status && (
          <View style={s.status}>
            <Text style={s.statusText}>{strings.status}</Text>
            <NeumorphSwitch {...status} label={strings.status} />
          </View>
        )}
        {picture && (
          <HeroQmDetailsThumbnail
            heroTag={picture.tag} address={picture.previewUrl} smallAddress={picture.thumbnailUrl} relative={picture.useQMDomains} height={tall ? 360 : 180}
            label={strings.preview} onTap={onPreview}
          />
        )}
        <View style={s.rows}>
          {rows.map((row) => <MessageDetailsTextRow key={row.label} {...row} />)}
          {children}
        </View>
      </View>
    </DetailsBox>
  );
}

const useStyles = makeStyles((t) => ({
  period: { flexDirection: 'row' },
  parts: { gap: 20 },
  status: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 10 },
  statusText: t.text.bodyText4,
  rows: { gap: 10 },
}));

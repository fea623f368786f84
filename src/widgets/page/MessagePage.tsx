// The page of a message, or of something that sends messages. Each kind describes itself:
//   <MessagePage
//     title={name} onRefresh={c.refresh} onPreview={c.showPreview} actions={<MenuButton … />}
//     mainBox={<MessageMainBox picture={c.picture} onPreview={c.showPreview} rows={[…]} />}
//     report={{ element: 'newsletter', figures: statistics && <MessageSummaryPicture statistics={statistics} /> }}
//   >
//     {statistics && <MessageSummaryBox statistics={statistics} />}
//     <LinksClickedBox links={details.clickTracks} />
//   </MessagePage>
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { MessagePicture } from '../../global/data/MessageController';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { MessageDetailsTextRow } from '../boxes/detailBoxes';
import { ReportButton } from '../figures/ReportButton';
import { HeroQmDetailsThumbnail } from '../pictures/Thumbnails';
import { DetailsBottomBar } from './bottomBars';
import { DetailsBox, DetailsPage } from './DetailsPage';

interface PageProps {
  title: string;
  onRefresh: () => Promise<unknown>;
  onPreview: () => void;
  /** Heads the page and its report. */
  mainBox: ReactNode;
  /** Buttons of the bottom bar. */
  actions?: ReactNode;
  /** The picture to share. Its button takes no taps until there are figures. */
  report?: { element: string; figures: ReactNode };
  children: ReactNode;
}

export function MessagePage({ title, onRefresh, onPreview, mainBox, actions, report, children }: PageProps) {
  const bottomBar = (
    <DetailsBottomBar fab={{ testID: 'previewButton', icon: <QmAssets.eyeIcon />, label: strings.preview, onTap: onPreview }}>
      {actions}
      {report && <ReportButton element={report.element} header={mainBox} ready={Boolean(report.figures)}>{report.figures}</ReportButton>}
    </DetailsBottomBar>
  );
  return <DetailsPage title={title} onRefresh={onRefresh} bottomBar={bottomBar}>{mainBox}{children}</DetailsPage>;
}

interface BoxProps {
  picture: MessagePicture;
  /** Where there are no figures yet, the message itself takes their room. */
  tall?: boolean;
  onPreview: () => void;
  rows: readonly { label: string; value: string; maxLines: number }[];
  children?: ReactNode;
}

/** What the message is, below its picture. */
export function MessageMainBox({ picture: { previewUrl, thumbnailUrl, tag }, tall, onPreview, rows, children }: BoxProps) {
  const s = useStyles();
  return (
    <DetailsBox>
      <HeroQmDetailsThumbnail
        heroTag={tag} address={previewUrl} smallAddress={thumbnailUrl} relative height={tall ? 360 : 180} label={strings.preview} onTap={onPreview}
      />
      <View style={s.rows}>
        {rows.map((row) => <MessageDetailsTextRow key={row.label} {...row} />)}
        {children}
      </View>
    </DetailsBox>
  );
}

const useStyles = makeStyles(() => ({ rows: { marginTop: 20, gap: 10 } }));

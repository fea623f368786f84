/*
 * Shows a bottom bar with two report buttons: one that isn't ready and has no content, and one
 * with a header and five boxes to share.
 */
import { Text, View } from 'react-native';
import { initBeforeAppStart } from '../../global/services';
import { makeStyles } from '../../styles/theme';
import { BoxWidget } from '../boxes/listItems';
import { ReportButton } from '../figures/ReportButton';
import { DetailsBottomBar } from '../page/bottomBars';
import type { Family } from './gallery';

/**
 * A box takes 200 in height and a margin of 10 above and below, so the five come to 1,100.
 */
const useStyles = makeStyles((t) => ({
  page: { flex: 1, justifyContent: 'flex-end', backgroundColor: t.colors.cloud_bunker },
  box: { padding: 20, marginVertical: 10, height: 200 },
  title: t.text.header2,
}));

/** Its report is longer than the screen. */
function Report() {
  const s = useStyles();
  // Called while rendering, so it has run before the buttons below render.
  initBeforeAppStart();
  return (
    <View style={s.page}>
      <DetailsBottomBar>
        <ReportButton element="gallery" ready={false} header={null}>{null}</ReportButton>
        <ReportButton element="gallery" header={<Text style={s.title}>Frühjahrsangebote für Gartenfreundinnen</Text>} period="last30Days">
          {['Opened', 'Clicked', 'Bounced', 'Unsubscribed', 'Complaints'].map((name) => (
            <BoxWidget key={name}><View style={s.box}><Text style={s.title}>{name}</Text></View></BoxWidget>
          ))}
        </ReportButton>
      </DetailsBottomBar>
    </View>
  );
}

export const reportPages: Family = { 'Share report': Report };

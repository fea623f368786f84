import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import type { TimeRangeDef } from '../../api/timeRange';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { sharePicture } from '../../platform/sharePicture';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { TimeRangeChoiceWidget } from '../choice/filters';
import { MenuButton } from '../page/bottomBars';

interface Props {
  /** What the report is about, for the usage statistics. */
  element: string;
  header: ReactNode;
  /** False while there is nothing to share yet: the button is pale and takes no taps. */
  ready?: boolean;
  /** The period that the figures are of. */
  period?: TimeRangeDef;
  /** The boxes of the report. They are drawn once more for it, whole and beside the screen. */
  children: ReactNode;
}

/** Pictures that the page already shows come from the cache, which takes a moment. */
const untilPicturesShow = 400;

/** For the bottom bar of a details page: shares the page's boxes as one picture. */
export function ReportButton({ element, header, ready = true, period, children }: Props) {
  const s = useStyles();
  const { width } = useWindowDimensions();
  const [drawing, setDrawing] = useState(false);
  const report = useRef<ComponentRef<typeof View>>(null);

  const start = () => {
    find(AnalyticsController).logEvent('report_downloaded', { element });
    setDrawing(true);
  };
  const share = async (view: ComponentRef<typeof View>, height: number) => {
    try {
      await sharePicture(view, { width, height });
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.shareReportError);
    }
    setDrawing(false);
  };
  useEffect(() => {
    if (!drawing) return;
    const timer = setTimeout(() => {
      const view = report.current;
      view?.measure((_x, _y, _width, height) => void share(view, height));
    }, untilPicturesShow);
    return () => clearTimeout(timer);
  }, [drawing]);
  return (
    <>
      <MenuButton testID="reportIcon" icon={<QmAssets.reportIcon />} label={strings.tooltipReport} onTap={ready && !drawing ? start : undefined} />
      {drawing && (
        <View aria-hidden style={[s.beside, { width, left: -2 * width }]}>
          <View ref={report} collapsable={false} style={s.report}>
            {header}
            <View style={s.gap} />
            {period && <View style={s.period}><TimeRangeChoiceWidget value={{ value: period, set: () => {} }} /></View>}
            {children}
          </View>
        </View>
      )}
    </>
  );
}

const useStyles = makeStyles((t) => ({
  beside: { position: 'absolute', top: 0, pointerEvents: 'none' },
  report: { padding: 16, backgroundColor: t.colors.cloud_bunker },
  gap: { height: 20 },
  period: { flexDirection: 'row', paddingBottom: 20 },
}));

import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { KeyboardAvoidingView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ask } from '../../global/overlays';
import { strings } from '../../l10n';
import { useRoute } from '../../navigation/page';
import { goBack, routes } from '../../navigation/stack';
import { onBackButton } from '../../platform/backButton';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { PageColor } from './pageColor';

interface BackProps {
  /** Takes the place of going back, also when the user goes back by the system's own means. */
  onBack?: () => void;
  icon?: ReactNode;
}

/** Takes the place of going back by the system's own means while this page is on top. */
export function useOwnBack(onBack: (() => void) | undefined) {
  const { key } = useRoute();
  const answersBack = onBack !== undefined;
  const goBackOwnWay = useEffectEvent(() => onBack?.());
  // Only once: the newest handler is asked first, and a dialog that has opened since must stay the newest.
  useEffect(() => {
    if (!answersBack) return;
    return onBackButton(() => {
      const mine = routes().at(-1)?.key === key;
      if (mine) goBackOwnWay();
      return mine;
    });
  }, [answersBack, key]);
}

/** Shows where there is a page to go back to. */
export function AppBarBackButton({ onBack, icon = <QmAssets.backArrow /> }: BackProps) {
  const s = useStyles();
  const { key } = useRoute();
  useOwnBack(onBack);
  // The title then stands in line with the page's boxes.
  if (routes().findIndex((r) => r.key === key) < 1) return <View style={s.noBack} />;
  return <OnTapWidget testID="backButton" aria-label={strings.back} style={s.back} onTap={onBack ?? (() => goBack(key))}>{icon}</OnTapWidget>;
}

interface AskToBackProps {
  hasChanges: () => boolean;
  message?: string;
  /** Takes the place of leaving the page. */
  onYes?: () => void;
  /** Without it "No" only closes the question. */
  onNo?: () => void;
}

/** Asks before the user leaves a page with unsaved changes. */
export function AppBarAskToBackButton({ hasChanges, message = strings.youHaveUnsavedChanges, onYes, onNo }: AskToBackProps) {
  const { key } = useRoute();
  const leave = () => void goBack(key);
  const leaveOrAsk = async () => {
    if (!hasChanges()) return leave();
    const answer = await ask({ title: strings.unsavedChanges, message });
    if (answer === true) (onYes ?? leave)();
    else if (answer === false) onNo?.();
  };
  return <AppBarBackButton onBack={() => void leaveOrAsk()} />;
}

export function AppBarTitle({ title }: { title: string }) {
  const s = useStyles();
  // Where the phone's text is larger, a long title comes back to its usual size.
  return <Text role="heading" aria-level={1} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.75} style={s.title}>{title}</Text>;
}

interface AppBarProps {
  /** A text, or a view in its place. */
  title?: ReactNode;
  /** Takes the place of the back button. */
  leading?: ReactNode;
  actions?: ReactNode;
  /** The shadow of a page that has scrolled. */
  line?: boolean;
  /** The colour of the bar is the page's without it. */
  barColor?: string;
}

/** The top of a page. It takes the room below the system's status bar itself. */
export function DefaultAppBar({ title, leading = <AppBarBackButton />, actions, line, barColor }: AppBarProps) {
  const s = useStyles();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[s.bar, { paddingTop: top, backgroundColor: barColor }, line && s.line]}>
      {leading}
      <View style={s.middle}>{typeof title === 'string' ? <AppBarTitle title={title} /> : title}</View>
      {actions}
    </View>
  );
}

interface PageProps extends AppBarProps {
  bottomBar?: ReactNode;
  /** The colour of the page is the usual one without it. */
  color?: string;
  children: ReactNode;
}

/** A whole page below its app bar. What it holds stays above the keyboard. */
export function AppBarPage({ bottomBar, color, children, ...bar }: PageProps) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView behavior="padding" style={[s.page, color !== undefined && { backgroundColor: color }]}>
      <DefaultAppBar {...bar} />
      <View style={[s.content, !bottomBar && { paddingBottom: bottom }]}><PageColor value={color}>{children}</PageColor></View>
      {bottomBar}
    </KeyboardAvoidingView>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  content: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  line: t.widget.defaultBoxShadows,
  noBack: { width: 8 },
  back: { width: 48, height: 56, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, justifyContent: 'center', height: 56, paddingLeft: 12, paddingRight: 24 },
  title: t.text.header1,
}));

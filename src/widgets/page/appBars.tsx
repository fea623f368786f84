import { type ComponentRef, type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { KeyboardAvoidingView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { askToGiveUp } from '../../global/overlays';
import { strings } from '../../l10n';
import { useRoute } from '../../navigation/page';
import { goBack, routes } from '../../navigation/stack';
import { useUnsaved } from '../../navigation/unsaved';
import { onBackButton } from '../../platform/backButton';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { usePageTitle } from '../overlay/pageFocus';
import { PageColor, usePageColor } from './pageColor';

interface BackProps {
  /** Takes the place of going back, also when the user goes back by the system's own means. */
  onBack?: () => void;
  /** Nobody leaves meanwhile. */
  isSending?: boolean;
  icon?: ReactNode;
}

const stay = () => {};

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
export function AppBarBackButton({ isSending, onBack, icon = <QmAssets.backArrow /> }: BackProps) {
  const s = useStyles();
  const { key } = useRoute();
  const ownBack = isSending ? stay : onBack;
  useOwnBack(ownBack);
  // The title then stands in line with the page's boxes.
  if (routes().findIndex((r) => r.key === key) < 1) return <View style={s.noBack} />;
  return <OnTapWidget testID="backButton" aria-label={strings.back} style={s.back} onTap={ownBack ?? (() => goBack(key))}>{icon}</OnTapWidget>;
}

interface AskToBackProps extends Pick<BackProps, 'isSending'> {
  hasChanges: () => boolean;
}

/** Asks before the user leaves a page with unsaved changes. */
export function AppBarAskToBackButton({ hasChanges, isSending }: AskToBackProps) {
  const { key } = useRoute();
  useUnsaved(hasChanges);
  const leaveOrAsk = async () => {
    if (!hasChanges() || await askToGiveUp()) goBack(key);
  };
  return <AppBarBackButton isSending={isSending} onBack={() => void leaveOrAsk()} />;
}

/** As large as its line allows, down to 16 px. What is still too long fades out. */
export function AppBarTitle({ title }: { title: string }) {
  const s = useStyles();
  const { fontScale } = useWindowDimensions();
  const color = usePageColor();
  const line = useRef<ComponentRef<typeof View>>(null);
  const text = usePageTitle();
  const [fitting, setFitting] = useState(1);
  const fit = () => {
    const [room, wanted] = [line.current?.offsetWidth ?? 0, text.current?.offsetWidth ?? 0];
    if (room > 0 && wanted > 0) setFitting(Math.min(1, room / wanted));
  };
  // Before it is drawn: it never shows in another size.
  useLayoutEffect(fit, [title]);
  const smallest = Math.min(1, 16 / (s.title.fontSize * fontScale));
  return (
    <View ref={line} style={s.titleLine} onLayout={fit}>
      {/* Scaled and not set smaller, so that its own width stays what it wants. */}
      <Text
        ref={text} role="heading" aria-level={1} numberOfLines={1} style={[s.title, { transform: [{ scale: Math.max(fitting, smallest) }] }]} onLayout={fit}
      >
        {title}
      </Text>
      {fitting < smallest && <View style={[s.fade, { backgroundImage: `linear-gradient(90deg, ${color}00, ${color})` }]} />}
    </View>
  );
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
  /** The bar ends what the user fills in. Elsewhere the keyboard comes to it first: a list can go on for ever. */
  barLast?: boolean;
  /** The colour of the page is the usual one without it. */
  color?: string;
  children: ReactNode;
}

/** A whole page below its app bar. What it holds stays above the keyboard. */
export function AppBarPage({ bottomBar, barLast, color, children, ...bar }: PageProps) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  return (
    <PageColor value={color}>
      {/* The room below the page, which the system's navigation bar takes, stays there behind the keyboard. */}
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-bottom} style={[s.page, color !== undefined && { backgroundColor: color }]}>
        <DefaultAppBar {...bar} />
        <View style={s.upwards}>
          {!barLast && bottomBar}
          <View style={[s.content, !bottomBar && { paddingBottom: bottom }]}>{children}</View>
        </View>
        {barLast && bottomBar}
      </KeyboardAvoidingView>
    </PageColor>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, backgroundColor: t.colors.cloud_bunker },
  content: { flex: 1 },
  upwards: { flex: 1, flexDirection: 'column-reverse' },
  bar: { flexDirection: 'row', alignItems: 'center', minHeight: 56 },
  line: t.widget.defaultBoxShadows,
  noBack: { width: 8 },
  back: { width: 48, height: 56, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, justifyContent: 'center', height: 56, paddingLeft: 12, paddingRight: 24 },
  titleLine: { height: 56, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  // In a row, a text out of the flow is as wide as its letters.
  title: { ...t.text.header1, position: 'absolute', left: 0, maxWidth: 9999, transformOrigin: 'left' },
  fade: { position: 'absolute', right: 0, top: 0, bottom: 0, width: 32 },
}));

/*
 * Draws what is in `overlays.list`, a layer for each entry, and the snack bar after them. Content
 * that is a function is called with `close`; a plain notice goes to the view that fits its type.
 * An overlay leaves in two steps: once `open` is false it still moves out of sight, and then
 * `overlays.remove` takes it from the list. Pages and dialogs time that step here, while a sheet
 * tells through `onClosed` when it is gone.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { KeyboardAvoidingView, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Close, type Notice, type Overlay, overlays } from '../../global/overlays';
import { makeStyles } from '../../styles/theme';
import { ErrorContent } from '../states/states';
import { InformationDialog, PermissionDisclosureDialog, YesNoDialog } from './dialogs';
import { Layer } from './Layer';
import { Sheet } from './Sheet';
import { SnackBar } from './SnackBar';

/**
 * In milliseconds, for the animation and for the timer that removes the overlay after it. A
 * shorter timer would cut the way out short.
 */
const motionTime = 200;

/** All that is open above the pages. */
export const Overlays = observer(() => {
  // What has closed before this script was there doesn't move out of sight: it never was in it.
  useLayoutEffect(() => overlays.list.filter(({ open }) => !open).forEach(({ id }) => overlays.remove(id)), []);
  // The key is the id, so an overlay keeps its state while others come and go around it. One that
  // is hidden stays mounted too. The snack bar comes last and so lies on top.
  return (
    <>
      {overlays.list.map((overlay) => (
        <Layer key={overlay.id} above active={overlay === overlays.top} hidden={!overlays.isShown(overlay)}>
          <Shown overlay={overlay} />
        </Layer>
      ))}
      <SnackBar />
    </>
  );
});

const Shown = observer(({ overlay }: { overlay: Overlay }) => {
  const s = useStyles();
  const { top, bottom } = useSafeAreaInsets();
  // Around the view that makes room for the keyboard, which has a padding of its own.
  const insets = { paddingTop: top, paddingBottom: bottom };
  const { id, kind, content, open } = overlay;
  const close = (result?: unknown) => overlays.close(id, result);
  // The function is called, not mounted as a component: hooks used directly in it would count as
  // hooks of Shown, and it runs again with each render.
  const view = typeof content === 'function' ? content(close) : <NoticeView notice={content} close={close} />;

  if (kind === 'page') {
    return (
      <Moving id={id} open={open} motion={slide} style={[s.page, insets]}>
        <KeyboardAvoidingView behavior="padding" style={s.whole}>{view}</KeyboardAvoidingView>
      </Moving>
    );
  }
  const locked = kind === 'lockedDialog';
  // A sheet gets no insets here, as it reads them itself. It also reports `onClose` for the slide
  // that a false `open` has begun, so `close` can come twice for one id.
  if (kind !== 'dialog' && !locked) return <Sheet kind={kind} open={open} onClose={close} onClosed={() => overlays.remove(id)}>{view}</Sheet>;
  // The barrier stands first and so lies below the card. A tap beside the card passes through the
  // `box-none` view to it and closes with undefined as the result; a locked dialog's barrier takes
  // the tap and does nothing.
  return (
    <Moving id={id} open={open} motion={fade} style={insets}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, s.barrier]} onPress={locked ? undefined : () => close()} />
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={s.dialog}>{view}</KeyboardAvoidingView>
    </Moving>
  );
});

const unseen = { opacity: 0 };
const below = { transform: [{ translateY: '100%' }] };
/**
 * Only one end is named for each way: the other is the view's own style, fully visible and in its
 * place.
 */
const fade = { come: { from: unseen }, go: { to: unseen } } as const;
const slide = { come: { from: below }, go: { to: below } } as const;

interface MovingProps {
  id: number;
  open: boolean;
  motion: typeof fade | typeof slide;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

function Moving({ id, open, motion, style, children }: MovingProps) {
  useEffect(() => {
    if (open) return;
    // Runs only once `open` is false. The cleanup stops it when the view is unmounted or opened
    // again before the time is up.
    const timer = setTimeout(() => overlays.remove(id), motionTime);
    return () => clearTimeout(timer);
  }, [id, open]);
  // `both` holds the last frame: without it the view could flash back into sight between the end
  // of the animation and its removal.
  const moving = { animationName: open ? motion.come : motion.go, animationDuration: motionTime, animationFillMode: 'both' } as const;
  return <Animated.View style={[StyleSheet.absoluteFill, style, moving]}>{children}</Animated.View>;
}

function NoticeView({ notice, close }: { notice: Notice; close: Close<unknown> }) {
  const s = useStyles();
  switch (notice.type) {
    case 'question': return <YesNoDialog {...notice} close={close} />;
    case 'information': return <InformationDialog {...notice} close={close} />;
    case 'disclosure': return <PermissionDisclosureDialog {...notice} close={close} />;
    // An error has no button here that closes it: `onRefresh` is handed `close` and can call it.
    case 'error': return <View style={s.error}><ErrorContent onRefresh={() => notice.onRefresh(close)} /></View>;
  }
}

const useStyles = makeStyles((t) => ({
  dialog: { flex: 1, justifyContent: 'center', marginVertical: 24, paddingHorizontal: 20 },
  barrier: { backgroundColor: '#0000008A' },
  page: { backgroundColor: t.colors.white_black },
  whole: { flex: 1 },
  error: { alignItems: 'center', paddingHorizontal: 40, paddingVertical: 20 },
}));

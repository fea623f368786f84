import BottomSheet, {
  type BottomSheetBackdropProps, type BottomSheetBackgroundProps, BottomSheetScrollView, useBottomSheet, useBottomSheetTimingConfigs,
} from '@gorhom/bottom-sheet';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { overlays, type SheetKind } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { isFocusedByKeyboard } from './modal';

interface Props {
  kind: SheetKind;
  /** False lets the sheet slide away. */
  open: boolean;
  /** It begins to slide away, also where the user has pulled it down. */
  onClose: () => void;
  /** It is out of sight. */
  onClosed: () => void;
  children: ReactNode;
}

export function Sheet({ kind, open, onClose, onClosed, children }: Props) {
  const s = useStyles();
  const { widget } = useTheme();
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const flexible = kind === 'flexibleSheet';
  // Measured here, since the sheet's own dynamic size is wrong in browsers.
  const [contentHeight, setContentHeight] = useState(0);
  const sheet = useRef<BottomSheet>(null);
  /** -1 while nothing of the sheet can be seen. */
  const extent = useSharedValue(-1);
  const fill = () => sheet.current?.expand();
  // A phone's, for browsers too: theirs is slower, and a sheet that is pulled down before it stands says so only once it is out of sight.
  const motion = useBottomSheetTimingConfigs({});
  useEffect(() => {
    if (open) return;
    // Until it can be seen, the sheet hears nothing, and would still rise.
    if (extent.get() === -1) return onClosed();
    sheet.current?.close();
    // By then it has slid out of sight, unless a finger still holds it.
    const timer = setTimeout(onClosed, 500);
    return () => clearTimeout(timer);
  }, [open]);
  return (
    <BottomSheet
      ref={sheet}
      accessible={false} accessibilityRole={null} accessibilityLabel={null}
      snapPoints={flexible ? ['50%', '100%'] : [Math.max(1, Math.min(contentHeight, height * 0.85))]}
      enableDynamicSizing={false}
      topInset={flexible ? top : 0}
      enablePanDownToClose
      animatedIndex={extent}
      animationConfigs={motion}
      onAnimate={(_, to) => to === -1 && onClose()}
      onClose={onClosed}
      handleComponent={null}
      backdropComponent={Backdrop}
      backgroundComponent={Background}
      backgroundStyle={kind === 'editorSheet' ? widget.bottomSheetEditorDecoration : widget.bottomSheetDecoration}
    >
      {flexible ? (
        <View role="dialog" aria-modal tabIndex={-1} style={s.flexible} onFocus={() => isFocusedByKeyboard() && fill()} {...{ onWheel: fill }}>
          <FlexibleHeader height={height} />
          <BottomSheetScrollView>{children}</BottomSheetScrollView>
        </View>
      ) : (
        <BottomSheetScrollView>
          <View
            role="dialog" aria-modal tabIndex={-1} style={{ paddingBottom: bottom }}
            // Below another page a browser gives it no height, which it would come back with.
            onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setContentHeight(layout.height)}
          >
            {children}
          </View>
        </BottomSheetScrollView>
      )}
    </BottomSheet>
  );
}

/** Unfolds above half the screen's height: a close button, and a line below it near the top. */
function FlexibleHeader({ height }: { height: number }) {
  const s = useStyles();
  const { colors } = useTheme();
  const { animatedPosition } = useBottomSheet();
  const extent = useDerivedValue(() => 1 - animatedPosition.value / height);
  const header = useAnimatedStyle(() => ({ height: Math.max(0, 145 * (extent.value - 0.5)) }));
  const line = useAnimatedStyle(() => ({ opacity: extent.value > 0.95 ? 1 : 0 }));
  return (
    <Animated.View style={[s.header, header]}>
      <OnTapWidget aria-label={strings.close} style={s.close} onTap={overlays.back}>
        <QmAssets.xIcon size={24} color={colors.slathe_lightSlathe} />
      </OnTapWidget>
      <Animated.View style={[s.line, line]} />
    </Animated.View>
  );
}

/** The library's own presents itself as a slider. */
const Background = ({ pointerEvents, style }: BottomSheetBackgroundProps) => <View pointerEvents={pointerEvents} style={style} />;

const Backdrop = ({ style }: BottomSheetBackdropProps) =>
  <Pressable aria-hidden tabIndex={-1} style={[style, StyleSheet.absoluteFill]} onPress={overlays.back} />;

const useStyles = makeStyles((t) => ({
  flexible: { flex: 1, paddingTop: 10 },
  header: { overflow: 'hidden', justifyContent: 'flex-end' },
  close: { alignSelf: 'flex-end', padding: 12 },
  line: { height: 1, backgroundColor: t.colors.silver_slathe },
}));

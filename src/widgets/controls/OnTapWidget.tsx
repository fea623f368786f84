import type { ReactNode } from 'react';
import { Keyboard, Pressable, type PressableProps, type StyleProp, View, type ViewStyle } from 'react-native';

interface OnTapProps extends Omit<PressableProps, 'onPress' | 'children' | 'style' | 'hitSlop' | 'disabled'> {
  /** Without it the view is there, but takes no taps. */
  onTap?: () => void;
  /** How far beyond the view's edges a tap still counts. */
  hitPadding?: number | { horizontal: number; vertical: number };
  style?: StyleProp<ViewStyle> | ((state: { pressed: boolean }) => StyleProp<ViewStyle>);
  children?: ReactNode | ((pressed: boolean) => ReactNode);
}

/** The app's tap target: closes the keyboard, then acts. A button for screen readers unless it says what else it is. */
export function OnTapWidget({ onTap, hitPadding = 0, style, children, ...rest }: OnTapProps) {
  const { horizontal, vertical } = typeof hitPadding === 'number' ? { horizontal: hitPadding, vertical: hitPadding } : hitPadding;
  const tap = () => {
    Keyboard.dismiss();
    onTap?.();
  };
  return (
    <Pressable role="button" {...rest} style={style} disabled={!onTap} onPress={tap}>
      {({ pressed }) => (
        <>
          {(horizontal > 0 || vertical > 0) && (
            // `hitSlop` does nothing in a browser and ends at the parent's edge on a phone; a child that sticks out works on both.
            // A phone leaves out a view that has nothing but a place, unless it is told not to.
            <View collapsable={false} style={{ position: 'absolute', top: -vertical, bottom: -vertical, left: -horizontal, right: -horizontal }} />
          )}
          {typeof children === 'function' ? children(pressed) : children}
        </>
      )}
    </Pressable>
  );
}

interface AreaProps extends Pick<OnTapProps, 'onTap' | 'onLongPress' | 'testID'> {
  style?: StyleProp<ViewStyle>;
  pressedStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A row or a card: a tap target where a tap does something, else only a view. */
export function TapArea({ onTap, onLongPress, testID, style, pressedStyle, children }: AreaProps) {
  if (!onTap) return <View testID={testID} style={style}>{children}</View>;
  return (
    <OnTapWidget testID={testID} onTap={onTap} onLongPress={onLongPress} style={({ pressed }) => [style, pressed && pressedStyle]}>
      {children}
    </OnTapWidget>
  );
}

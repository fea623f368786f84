import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModalFocus } from './modal';

/** The pages, or one of the overlays above them. Only the active layer takes focus and taps. */
export function Layer({ above = false, active, hidden, children }: { above?: boolean; active: boolean; hidden?: boolean; children: ReactNode }) {
  const layer = useModalFocus(active, above);
  return (
    <View
      ref={layer}
      aria-hidden={!active}
      tabIndex={above ? -1 : undefined}
      pointerEvents={above && !active ? 'none' : 'box-none'}
      style={[StyleSheet.absoluteFill, hidden && { display: 'none' }]}
    >
      {children}
    </View>
  );
}

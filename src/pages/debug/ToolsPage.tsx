// What the diagnostic pages are made of. Their texts are English in every language.
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { QmSecondButton } from '../../widgets/controls/buttons';
import { AppBarPage } from '../../widgets/page/appBars';

interface Props {
  title: string;
  bottomBar?: ReactNode;
  children: ReactNode;
}

/**
 * Title and bottom bar go on to the app bar page, the children into the scroll view. With
 * `handled`, a tap on a tool works at once while the keyboard is open instead of only closing it.
 */
export const ToolsPage = ({ children, ...bar }: Props) => (
  <AppBarPage {...bar}><ScrollView contentContainerStyle={styles.tools} keyboardShouldPersistTaps="handled">{children}</ScrollView></AppBarPage>
);

export const Tool = QmSecondButton;

/**
 * Tools that don't fit beside each other wrap onto the next line.
 */
export const ToolRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  tools: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 20, paddingTop: 10, paddingBottom: 30 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QmAssets } from '../../styles/QmAssets';
import { AppBarPage } from '../../widgets/page/appBars';

interface Props {
  centred?: boolean;
  children: ReactNode;
}

/** A page before the sign-in, with the logo in place of a title. */
export const LogoPage = ({ centred, children }: Props) => (
  <AppBarPage title={<View style={centred && s.centred}><QmAssets.qmLogo size={26} /></View>}>{children}</AppBarPage>
);

// A title has a little more room on its right.
const s = StyleSheet.create({ centred: { alignItems: 'center', marginLeft: 4 } });

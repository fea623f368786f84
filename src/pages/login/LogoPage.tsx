import type { ReactNode } from 'react';
import { QmAssets } from '../../styles/QmAssets';
import { AppBarPage } from '../../widgets/page/appBars';

/** A page before the sign-in, with the logo in place of a title. */
export const LogoPage = ({ children }: { children: ReactNode }) => <AppBarPage title={<QmAssets.qmLogo size={26} />}>{children}</AppBarPage>;

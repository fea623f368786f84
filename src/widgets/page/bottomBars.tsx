import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { displayName, signedInPerson } from '../../api/models/Account';
import { AccountController } from '../../global/account/AccountController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { findOrNull } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { useTap } from '../controls/buttons';
import { OnTapWidget } from '../controls/OnTapWidget';
import { GravatarWidget } from '../pictures/GravatarWidget';
import { showMenu } from './MainMenu';

interface ButtonProps {
  icon: ReactNode;
  /** What it does, for who can't see the icon. */
  label: string;
  /** A button without an action is pale and takes no taps. */
  onTap?: () => void;
  testID?: string;
}

/** An icon in a bottom bar. While its action is `loading` it turns, and takes no taps. */
export function MenuButton({ icon, label, loading, onTap, testID }: ButtonProps & { loading?: boolean }) {
  const s = useStyles();
  const { colors } = useTheme();
  const { waiting, tap } = useTap({ loading, onTap });
  return (
    <OnTapWidget testID={testID} aria-label={label} aria-busy={waiting} onTap={tap} style={[s.button, !onTap && s.pale]}>
      {waiting ? <ActivityIndicator size={24} color={colors.see_dodgerBlue} /> : icon}
    </OnTapWidget>
  );
}

/** The round button that sticks out of a bottom bar. It turns while the promise of its action runs. */
function BottomBarFab({ icon, label, onTap, testID }: ButtonProps) {
  const s = useStyles();
  const { colors } = useTheme();
  const { waiting, tap } = useTap({ onTap });
  return (
    <OnTapWidget testID={testID} aria-label={label} aria-busy={waiting} onTap={tap} hitPadding={4} style={[s.fab, !onTap && s.pale]}>
      {waiting ? <ActivityIndicator size={24} color={colors.white} /> : icon}
    </OnTapWidget>
  );
}

function Bar({ children }: { children: ReactNode }) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  return <View style={[s.bar, { paddingBottom: bottom }]}><View style={s.row}>{children}</View></View>;
}

/** The bar of the main page's sections: the menu, the account, and between them what the section adds. */
export const MainBottomBar = observer(({ add }: { add?: Omit<ButtonProps, 'icon'> & { icon?: ReactNode } }) => {
  const s = useStyles();
  const account = findOrNull(AccountController)?.account;
  const avatar = account
    ? <GravatarWidget email={signedInPerson(account).email} name={displayName(account)} size={28} placeholder={<QmAssets.userAccountIcon />} />
    : <QmAssets.userAccountIcon />;
  return (
    <Bar>
      <MenuButton testID="menuButton" icon={<QmAssets.menuIcon />} label={strings.tooltipOpenMainMenu} onTap={showMenu} />
      <View style={s.space} />
      {add && <View style={s.middle}><BottomBarFab testID="plusMenuButton" icon={<QmAssets.plusButtonWhite />} {...add} /></View>}
      <MenuButton testID="userAccountButton" icon={avatar} label={strings.tooltipOpenUserAccount} onTap={() => void Navigation.account.push()} />
    </Bar>
  );
});

/** The bar of a details page: its actions as `MenuButton`s, and a round button for the main one. */
export function DetailsBottomBar({ children, fab }: { children?: ReactNode; fab?: ButtonProps }) {
  const s = useStyles();
  return (
    <Bar>
      {children}
      {fab && <View style={s.right}><BottomBarFab {...fab} /></View>}
    </Bar>
  );
}

/** The bar of a page that ends with one button. */
export function ButtonBar({ children }: { children: ReactNode }) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  return <View style={[s.buttonBar, { paddingBottom: bottom }]}>{children}</View>;
}

const useStyles = makeStyles((t) => ({
  buttonBar: { minHeight: 100, alignItems: 'center', justifyContent: 'center', borderTopWidth: 1, borderColor: t.colors.silver_slathe },
  bar: { ...t.widget.bottomBarDecoration, zIndex: 1 },
  row: { height: 60, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  space: { flex: 1 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  pale: { opacity: 0.5 },
  middle: { position: 'absolute', top: -9, left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
  right: { position: 'absolute', top: -9, right: 20 },
  fab: { ...t.widget.fabDecoration, width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
}));

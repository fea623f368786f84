/*
 * Shows whole pages with their app bars and bottom bars on a small navigation stack of their own.
 * Routes hands the navigation code a get and a set for three entries, and a changed stack comes
 * back through set, which redraws the top entry. Key '3' carries the piece; below it lie plain
 * pages titled 'main' and 'splash'.
 */
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { Text } from 'react-native';
import { PageContext } from '../../navigation/page';
import { goBack, type RouteEntry, showStacks, sweep } from '../../navigation/stack';
import { onBackButton } from '../../platform/backButton';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import { ItemValueWithTitleOnTop } from '../boxes/detailBoxes';
import { QmButton } from '../controls/buttons';
import { AppBarAskToBackButton, AppBarPage } from '../page/appBars';
import { DetailsBottomBar, MainBottomBar, MenuButton } from '../page/bottomBars';
import { DetailsBox, DetailsPage } from '../page/DetailsPage';
import type { Family } from './gallery';

/**
 * Kept outside the component so that get reads the newest stack at once, not the one of an earlier
 * render. All mounted Routes share it, and each mount fills it anew.
 */
let routes: RouteEntry[] = [];

/** Three pages on one another, without the app's navigator; the top one is the piece. */
function Routes({ children }: { children: ReactNode }) {
  const { text } = useTheme();
  const [top, setTop] = useState<RouteEntry>();
  // A layout effect sets the stack before the first paint; until then top is undefined and nothing
  // is drawn. get knows only the 'root' level, while set ignores the level. What onBackButton
  // returns serves as the cleanup of the effect.
  useLayoutEffect(() => {
    const set = (next: RouteEntry[]) => {
      routes = next;
      setTop(next.at(-1));
      sweep();
    };
    showStacks({ get: (level) => (level === 'root' ? routes : undefined), set: (_, next) => set(next) });
    set([{ key: '1', name: 'splash' }, { key: '2', name: 'main' }, { key: '3', name: 'account' }]);
    return onBackButton(() => goBack());
  }, []);
  return top && (
    <PageContext value={top}>
      {top.key === '3' ? children : <AppBarPage title={top.name}><Text style={text.header3}>Page {top.name}</Text></AppBarPage>}
    </PageContext>
  );
}

function Unsaved() {
  // Save makes this false, and the next render gives the back button a hasChanges that answers
  // false. Only a fresh mount makes it true again.
  const [changed, setChanged] = useState(true);
  return (
    <AppBarPage title="Empfängerinnenverwaltung bearbeiten" leading={<AppBarAskToBackButton hasChanges={() => changed} />}>
      <QmButton text="Save" onTap={() => setChanged(false)} />
    </AppBarPage>
  );
}

const nothing = () => {};
/**
 * One word without a space, to show how titles and values wrap or get cut.
 */
const long = 'Datenschutzgrundverordnungseinwilligungserklärung';

const Details = () => (
  <DetailsPage
    title={long} onRefresh={async () => {}}
    bottomBar={(
      <DetailsBottomBar fab={{ icon: <QmAssets.eyeIcon />, label: 'Preview', onTap: nothing }}>
        <MenuButton icon={<QmAssets.reportIcon />} label="Share report" onTap={nothing} />
        <MenuButton icon={<QmAssets.shareIcon />} label="Share" />
        <MenuButton icon={<QmAssets.deleteIcon />} label="Delete" onTap={nothing} />
      </DetailsBottomBar>
    )}
  >
    {['General info', 'Postal address', 'Statistics', long].map((title) => (
      <DetailsBox key={title} title={title}>
        <ItemValueWithTitleOnTop title="Language" value="English" />
        <ItemValueWithTitleOnTop title={long} value={long} information="…" />
      </DetailsBox>
    ))}
  </DetailsPage>
);

export const barPages: Family = {
  'Unsaved changes': () => <Routes><Unsaved /></Routes>,
  'Details page': () => <Routes><Details /></Routes>,
  Section: () => (
    <Routes><AppBarPage title="Newsletters" bottomBar={<MainBottomBar add={{ label: 'Add', onTap: nothing }} />}><Text> </Text></AppBarPage></Routes>
  ),
};

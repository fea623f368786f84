import { CommonActions, createNavigationContainerRef, NavigationContainer, type NavigationState, type Theme, useIsFocused, useTheme } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, createContext, createElement, Fragment, type FunctionComponent, type ReactNode, Suspense, use, useCallback, useContext, useEffect, useMemo, useState } from 'react';
import { Platform, View, type ViewStyle } from 'react-native';
import { LocaleContext } from '../l10n/LocaleContext';
import { onBackButton } from '../platform/backButton';
import { askBeforeClosing } from '../platform/closing';
import { probe } from '../platform/probe';
import type { PageName } from './Navigation';
import { PageContext } from './page';
import { goBack, type Level, open, type RouteEntry, routes, scopeOf, showStacks, sweep } from './stack';
import { hasUnsaved } from './unsaved';
import { type PageImport, viewOf } from './views';

export type Pages = Record<PageName, PageImport>;

interface Shown {
  pages: Pages;
  /** Stands around every page and takes over when its views fail. It calls `onAgain` before it builds the page again. */
  failure: ComponentType<{ onAgain: () => void; children: ReactNode }>;
  /** Stands in for a page whose script is on its way. */
  waiting?: ReactNode;
}

const ShownContext = createContext<Shown | undefined>(undefined);
const container = createNavigationContainerRef();
const Root = createNativeStackNavigator();
const Section = createNativeStackNavigator();

function stateOf(level: Level): NavigationState | undefined {
  const root = container.isReady() ? (container.getRootState() as NavigationState | undefined) : undefined;
  return level === 'root' ? root : (root?.routes.find((r) => r.name === 'main')?.state as NavigationState | undefined);
}

const stacks = {
  get: (level: Level): RouteEntry[] | undefined => stateOf(level)?.routes.map(({ key, name }) => ({ key, name })),
  set(level: Level, next: RouteEntry[]) {
    const state = stateOf(level);
    if (!state) return;
    const known = new Map<string, (typeof state.routes)[number]>(state.routes.map((r) => [r.key, r]));
    const list = next.map((r) => known.get(r.key) ?? r);
    container.dispatch({ ...CommonActions.reset({ ...state, routes: list, index: list.length - 1 }), target: state.key });
  },
};

/** The view of a page, also for pages that show others inside themselves: those stand in the route of the page around them. */
export function PageView({ name }: { name: PageName }) {
  const { pages, failure: Failure, waiting } = useShown();
  const fetch = () => viewOf(pages[name]);
  const [view, setView] = useState(fetch);
  return (
    <Failure onAgain={() => setView(fetch())}>
      <Suspense fallback={waiting}>
        <Fetched from={view} />
      </Suspense>
    </Failure>
  );
}

function Fetched({ from }: { from: ReturnType<typeof viewOf<FunctionComponent>> }) {
  // Even a page that reads no text itself renders again for another locale, and what it is made of with it.
  return createElement<{ locale: string }>(use(from), { locale: useContext(LocaleContext) });
}

const Page = ({ route }: { route: { key: string; name: string } }) => (
  <PageContext.Provider value={route}>
    <Covered><PageView name={route.name as PageName} /></Covered>
  </PageContext.Provider>
);

/** Below another one a browser's page is out of sight but keeps its size, as on the phone: without it lists would lose their place. */
function Below({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  // What fades in below would show through a page that is still empty.
  const { background } = useTheme().colors;
  return <View style={{ flex: 1, backgroundColor: background, visibility: isFocused ? 'inherit' : 'hidden' } as ViewStyle}>{children}</View>;
}

const Covered = Platform.OS === 'web' ? Below : Fragment;

function useShown(): Shown {
  const shown = useContext(ShownContext);
  if (!shown) throw new Error('Pages show inside the navigator only');
  return shown;
}

/** Begins with the routes that are open by then. */
export function RootNavigator({ pages, failure, waiting, theme }: Shown & { theme: Theme }) {
  const shown = useMemo(() => ({ pages, failure, waiting }), [pages, failure, waiting]);
  const [first] = useState(() => ({ routes: routes() }));
  useEffect(() => onBackButton(() => goBack()), []);
  useEffect(() => askBeforeClosing(hasUnsaved), []);
  const ready = useCallback(() => {
    const entries = routes();
    showStacks(stacks);
    // They have changed while the first page was drawn.
    if (entries !== first.routes) stacks.set('root', entries);
    probe().openPage = (name, args) => ({ result: open(name, args, (now) => now) });
    probe().closePage = (name, result) => {
      const top = routes().at(-1);
      if (top?.name !== name) return false;
      scopeOf(top.key).result = result;
      return goBack();
    };
    sweep();
  }, []);
  return (
    <ShownContext.Provider value={shown}>
      <NavigationContainer ref={container} initialState={first} theme={theme} onReady={ready} onStateChange={sweep} documentTitle={{ enabled: false }}>
        <Root.Navigator screenOptions={{ headerShown: false, ...(Platform.OS === 'web' && { presentation: 'transparentModal' }) }}>
          {Object.keys(pages).map((name) => <Root.Screen key={name} name={name} component={Page} />)}
        </Root.Navigator>
      </NavigationContainer>
    </ShownContext.Provider>
  );
}

/** The main page's own navigator: one section at a time, without a transition. */
export function SectionNavigator({ first }: { first: PageName }) {
  const { main: _itself, ...pages } = useShown().pages;
  return (
    <Section.Navigator initialRouteName={first} screenOptions={{ headerShown: false, animation: 'none' }}>
      {Object.keys(pages).map((name) => <Section.Screen key={name} name={name} component={Page} />)}
    </Section.Navigator>
  );
}

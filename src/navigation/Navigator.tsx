import { CommonActions, createNavigationContainerRef, NavigationContainer, type NavigationState, type Theme } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, createContext, useCallback, useContext, useEffect } from 'react';
import { onBackButton } from '../platform/backButton';
import type { PageName } from './Navigation';
import { PageContext } from './page';
import { goBack, type Level, routes, type RouteEntry, showStacks, sweep } from './stack';

/** The page of each route. A page's module runs when it first opens. */
export type Pages = Record<PageName, () => ComponentType>;

const PagesContext = createContext<Pages | undefined>(undefined);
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

function Page({ route }: { route: { key: string; name: string } }) {
  const Shown = useContext(PagesContext)?.[route.name as PageName]();
  return Shown ? (
    <PageContext.Provider value={route}>
      <Shown />
    </PageContext.Provider>
  ) : null;
}

/** Views of pages by route name, for pages that show others inside themselves. */
export function usePages(): Pages {
  const pages = useContext(PagesContext);
  if (!pages) throw new Error('Pages show inside the navigator only');
  return pages;
}

export function RootNavigator({ pages, first, theme }: { pages: Pages; first: PageName; theme: Theme }) {
  useEffect(() => onBackButton(() => goBack()), []);
  const ready = useCallback(() => {
    showStacks(stacks);
    sweep();
  }, []);
  return (
    <PagesContext.Provider value={pages}>
      <NavigationContainer ref={container} theme={theme} onReady={ready} onStateChange={sweep} documentTitle={{ enabled: false }}>
        <Root.Navigator initialRouteName={first} screenOptions={{ headerShown: false }}>
          {Object.keys(pages).map((name) => <Root.Screen key={name} name={name} component={Page} />)}
        </Root.Navigator>
      </NavigationContainer>
    </PagesContext.Provider>
  );
}

/** The main page's own navigator: one section at a time, without a transition. */
export function SectionNavigator({ sections, first }: { sections: PageName[]; first: PageName }) {
  return (
    <Section.Navigator initialRouteName={first} screenOptions={{ headerShown: false, animation: 'none' }}>
      {sections.map((name) => <Section.Screen key={name} name={name} component={Page} />)}
    </Section.Navigator>
  );
}

/** True while the route is on top of the app's routes. */
export const isOnTop = (key: string) => routes().at(-1)?.key === key;

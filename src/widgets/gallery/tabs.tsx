/*
 * Runs the app's real navigator over placeholder pages to show a section with tabs. Every name in
 * `Navigation` gets a loader for a simple page, except `contacts`, which gets a section whose
 * current tab can be taken away and given back. `Tabs` navigates to that section and then renders
 * the navigator.
 */
import { DefaultTheme } from '@react-navigation/native';
import { type ComponentType, useState } from 'react';
import { Text, View } from 'react-native';
import { initBeforeAppStart } from '../../global/services';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { type Pages, RootNavigator } from '../../navigation/Navigator';
import { makeStyles } from '../../styles/theme';
import { QmButton } from '../controls/buttons';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { type Tab, TabBarPage } from '../page/TabBarPage';
import type { Family } from './gallery';

const tabs: Tab[] = [
  { title: 'Kontaktlisten', page: 'campaignsTab' },
  { title: 'Kontakte', page: 'contactsTab' },
  { title: 'Zielgruppensegmente', page: 'segmentsTab' },
  { title: 'Benutzerdefinierte Felder', page: 'customFieldsTab' },
];
const useStyles = makeStyles((t) => ({ page: { padding: 20 }, text: t.text.header3 }));

/** A section whose tabs come and go, as with the user's rights. */
function Section() {
  const s = useStyles();
  // The one tab taken away, or undefined, which matches no page and so leaves all four. Taking
  // away `contactsTab` leaves three, and the button then offers to give it back.
  const [gone, setGone] = useState<PageName>();
  return (
    <TabBarPage
      title="Kontaktverwaltung" tabs={tabs.filter(({ page }) => page !== gone)} tabToOpen="contactsTab"
      bottomBar={(tab) => (
        <View style={s.page}><QmButton text={gone ? 'Give back' : `Take away ${tab}`} onTap={() => setGone(gone ? undefined : tab)} /></View>
      )}
    />
  );
}

/**
 * Makes a new component type per call, so it must be called outside rendering: a new type on each
 * render would mount the page anew and lose its state.
 */
const tab = (name: string) =>
  function TabContent() {
    const s = useStyles();
    return (
      <InfinityViewPager height={300}>
        <Text style={[s.page, s.text]}>{`Content of ${name}`}</Text>
        <Text style={[s.page, s.text]}>Another page</Text>
      </InfinityViewPager>
    );
  };
const pages = Object.fromEntries(Object.keys(Navigation).map((name) => {
  // Made outside the loader, so loading a page repeatedly gives the same component.
  const view: ComponentType = name === 'contacts' ? Section : tab(name);
  return [name, async () => view];
})) as Pages;

function Tabs() {
  initBeforeAppStart();
  // Comes before the navigator is returned, and its result isn't waited for.
  void Navigation.contacts.replaceAll();
  return <RootNavigator pages={pages} theme={DefaultTheme} failure={({ children }) => children} />;
}

export const tabPages: Family = { Tabs };

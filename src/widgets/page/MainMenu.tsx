/*
 * Builds the main menu and shows it in a sheet. Two fixed lists of entries stand above and below a
 * divider, and an entry that names a right is checked against it when the menu renders. A tap
 * closes the sheet and then runs the entry's `open`, which for a section goes back to the main
 * page and lets `MainMenuController` open it. The same controller tells which section is current
 * and how many chats are unread.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { allowed, type Right } from '../../global/account/ACLController';
import { openChatsApp } from '../../global/device/otherApps';
import { MainMenuController, type Section } from '../../global/home/MainMenuController';
import { showErrorSnackBar, showFlexibleSheet } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { SelectableItemWidget } from '../boxes/listItems';

interface Entry {
  /** Name of the section that it opens. */
  section?: string;
  open: () => void;
  /**
   * A function, because the lists are built once, when the module loads: the text is looked up at
   * each render instead of being fixed then.
   */
  label: () => string;
  icon: ComponentType;
  /** Who lacks it doesn't see the entry. */
  right?: Right;
}

/**
 * Gives the `section` and `open` of an entry, to be spread into it. `Args` ties the further
 * arguments to the section's own type, as with `{ chooseFile: false }` for files and images.
 */
const to = <Args extends unknown[]>(section: Section<Args>, ...args: Args) => ({
  section: section.name,
  open() {
    // The menu also opens from pages that stand above the main page.
    Navigation.main.backUntilMe();
    // The controller is looked up at the tap, so it need not exist yet when the lists are built.
    find(MainMenuController).openPage(section, ...args);
  },
});

function openChats() {
  // Logged before the outcome is known, so an attempt that fails counts too.
  find(AnalyticsController).logEvent('chat_open');
  openChatsApp().catch(() => showErrorSnackBar(strings.downloadChatsAppErrorMessage));
}

/**
 * The order here is the order on the screen.
 */
const entries: Entry[] = [
  { ...to(Navigation.dashboard), label: () => strings.dashboard, icon: QmAssets.dashboardIcon },
  { ...to(Navigation.contacts), label: () => strings.contacts, icon: QmAssets.contactsIcon, right: 'contactsViewLists' },
  { ...to(Navigation.emailMarketing), label: () => strings.emailMarketing, icon: QmAssets.emailMarketingIcon, right: 'newsletterSelect' },
  { ...to(Navigation.autoresponders), label: () => strings.autoresponders, icon: QmAssets.autorespondersIcon, right: 'autoresponderSelect' },
  { ...to(Navigation.websiteBuilder), label: () => strings.websiteBuilder, icon: QmAssets.yreIcon, right: 'yre' },
  { ...to(Navigation.ecommerce), label: () => strings.ecommerceTools, icon: QmAssets.ecommerceToolsIcon, right: 'ecommerceModify' },
  { ...to(Navigation.automation), label: () => strings.automation, icon: QmAssets.automationIcon, right: 'automationView' },
  { ...to(Navigation.webinars), label: () => strings.webinars, icon: QmAssets.webinarsIcon, right: 'webinarModify' },
  { open: openChats, label: () => strings.chats, icon: QmAssets.chatsIcon, right: 'designChats' },
  { ...to(Navigation.conversionFunnel), label: () => strings.conversionFunnel, icon: QmAssets.conversionFunnelIcon, right: 'zorvaneModify' },
  { ...to(Navigation.landingPages), label: () => strings.landingPages, icon: QmAssets.landingPagesIcon, right: 'landingPageView' },
  { ...to(Navigation.formsAndPopups), label: () => strings.formsAndPopups, icon: QmAssets.formsIcon, right: 'formView' },
  { ...to(Navigation.reports), label: () => strings.reports, icon: QmAssets.reportsIcon, right: 'emailMarketingStatistics' },
];
/**
 * Neither has a `right`, so both show for everybody.
 */
const others: Entry[] = [
  { ...to(Navigation.filesAndImages, { chooseFile: false }), label: () => strings.filesAndImages, icon: QmAssets.filesAndImagesIcon },
  { ...to(Navigation.blog), label: () => strings.blog, icon: QmAssets.blogIcon },
];

/** The sections that the user may see. */
const MainMenu = observer(({ close }: { close: () => void }) => {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  const { current, unreadChats } = find(MainMenuController);
  // A missing right yields `false`, which React draws as nothing. The badge finds its entry by
  // comparing `open` with `openChats` itself, so that function must stay unwrapped in the list.
  // The count is a text, hence the comparison with '0'.
  const item = ({ section, open, label, icon: Icon, right }: Entry) =>
    (right === undefined || allowed(right)) && (
      <SelectableItemWidget
        key={label()} label={label()} icon={<Icon />} selected={section === current}
        badge={open === openChats && unreadChats !== '0' ? unreadChats : undefined}
        onTap={() => {
          close();
          open();
        }}
      />
    );
  // The safe area adds to the lower padding: an inset of 34 makes it 54.
  return (
    <View style={{ paddingTop: 10, paddingBottom: 20 + bottom }}>
      {entries.map(item)}
      <View style={s.divider} />
      {others.map(item)}
    </View>
  );
});

export function showMenu() {
  find(AnalyticsController).sendCurrentScreen('Menu');
  void showFlexibleSheet((close) => <MainMenu close={close} />);
}

const useStyles = makeStyles((t) => ({ divider: { height: 1, marginVertical: 14, backgroundColor: t.colors.cloud_bunker } }));

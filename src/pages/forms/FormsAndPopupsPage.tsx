/*
 * Groups popups and sign-up forms as two tabs under one title, above the main bottom bar. The tabs
 * name their content by the page keys 'popupsTab' and 'formsTab' instead of rendering it here.
 */
import { strings } from '../../l10n';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import { FormsPage } from './FormsPage';
import { PopupsPage } from './PopupsPage';

/** The section of popups and sign-up forms. */
export const FormsAndPopupsPage = () => (
  <TabBarPage
    title={strings.formsAndPopups} bottomBar={() => <MainBottomBar />}
    tabs={[{ title: strings.popups, page: 'popupsTab' }, { title: strings.formsLegacyTab, page: 'formsTab' }]}
  />
);

// The same lists to choose from.
export const FormsWrappedPage = () => <AppBarPage title={strings.forms}><FormsPage /></AppBarPage>;
/**
 * Unlike the tabbed page, this one and its twin for forms render their list directly below an app
 * bar.
 */
export const PopupsWrappedPage = () => <AppBarPage title={strings.popups}><PopupsPage /></AppBarPage>;

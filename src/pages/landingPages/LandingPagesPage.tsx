import { strings } from '../../l10n';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import { LegacyLandingPagesPage } from './LegacyLandingPagesPage';
import { NewLandingPagesPage } from './NewLandingPagesPage';

/** The section of landing pages, of the current kind and of the older one. */
export const LandingPagesPage = () => (
  <TabBarPage
    title={strings.landingPages} bottomBar={() => <MainBottomBar />}
    tabs={[{ title: strings.landingPages, page: 'landingPagesTab' }, { title: strings.landingPagesLegacy, page: 'landingPagesLegacyTab' }]}
  />
);

// The same lists to choose from.
export const NewLandingPagesWrappedPage = () => <AppBarPage title={strings.landingPages}><NewLandingPagesPage /></AppBarPage>;
export const LegacyLandingPagesWrappedPage = () => <AppBarPage title={strings.landingPagesLegacy}><LegacyLandingPagesPage /></AppBarPage>;

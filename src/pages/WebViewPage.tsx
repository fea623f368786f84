/*
 * Shows the web page at the given address under the given title; onNavigate answers false only
 * when both preventClicks and shown are truthy.
 */
import { Navigation } from '../navigation/Navigation';
import { useArgs } from '../navigation/page';
import { AppBarPage } from '../widgets/page/appBars';
import { WebPage } from '../widgets/page/WebPage';

/** A web page to read. */
export function WebViewPage() {
  const { url, preventClicks, title } = useArgs(Navigation.termsWebView);
  return <AppBarPage title={title}><WebPage address={() => url} onNavigate={(_, shown) => !(preventClicks && shown)} /></AppBarPage>;
}

/*
 * Shows the web page whose address came with the route.
 */
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { useTheme } from '../../styles/theme';
import { AppBarPage } from '../../widgets/page/appBars';
import { WebPage } from '../../widgets/page/WebPage';

/** One article; its links lead nowhere. */
export function BlogPostPage() {
  const address = useArgs(Navigation.blogPost);
  const { colors } = useTheme();
  // Loading is allowed until the page has been shown; after that each navigation, such as a tapped
  // link, is refused.
  return <AppBarPage><WebPage address={() => address} background={colors.cloudColor} onNavigate={(_, shown) => !shown} /></AppBarPage>;
}

/*
 * Stands in for a page that has no content of its own, with a picture and one line of text. The
 * route supplies both the title and, through its key, whether the main bottom bar shows: only on
 * the level 'section'.
 */
import { Text, View } from 'react-native';
import { strings } from '../l10n';
import { Navigation, type PageName } from '../navigation/Navigation';
import { useRoute } from '../navigation/page';
import { levelOf } from '../navigation/stack';
import { QmAssets } from '../styles/QmAssets';
import { makeStyles } from '../styles/theme';
import { AppBarPage } from '../widgets/page/appBars';
import { MainBottomBar } from '../widgets/page/bottomBars';

/** Stands behind the route of a page that isn't built yet. */
export function ComingPage() {
  const s = useStyles();
  const { key, name } = useRoute();
  // A route without a screenName is titled by its own name: 'contactImport' becomes 'contact
  // Import' and then 'Contact Import'.
  const title = Navigation[name as PageName].screenName ?? name.replace(/([A-Z])/g, ' $1').replace(/^./, (first) => first.toUpperCase());
  return (
    <AppBarPage title={title} bottomBar={levelOf(key) === 'section' && <MainBottomBar />}>
      <View style={s.page}>
        <QmAssets.sendMessage width={260} />
        <Text style={s.text}>{strings.comingSoon}</Text>
      </View>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 36 },
  text: { ...t.text.bodyText2, fontSize: 15, lineHeight: 23, textAlign: 'center', marginTop: 24 },
}));

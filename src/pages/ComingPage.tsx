import { Text, View } from 'react-native';
import { Navigation, type PageName } from '../navigation/Navigation';
import { useRoute } from '../navigation/page';
import { makeStyles } from '../styles/theme';

const useStyles = makeStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, backgroundColor: t.colors.cloud_bunker },
  title: { ...t.text.header2, textAlign: 'center' },
}));

/** Stands behind the route of a page that isn't built yet. */
export function ComingPage() {
  const s = useStyles();
  const route = Navigation[useRoute().name as PageName];
  return (
    <View style={s.page}>
      <Text role="heading" style={s.title}>{route.screenName ?? route.name}</Text>
    </View>
  );
}

/*
 * Shows the text of one licence, scrollable, under the title it was opened with. Both come with
 * the route's arguments, so there is nothing to load here and no state for waiting or failure.
 */
import { ScrollView, Text } from 'react-native';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { AppBarPage } from '../../widgets/page/appBars';

export function AttributionLicensePage() {
  const s = useStyles();
  const { title, licenseText } = useArgs(Navigation.attributionLicensePage);
  return (
    <AppBarPage title={title}>
      <ScrollView contentContainerStyle={s.content}><Text style={s.text}>{licenseText}</Text></ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({
  content: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 30 },
  text: { ...t.text.bodyText2, lineHeight: 19 },
}));

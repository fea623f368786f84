/*
 * Lists the email addresses of the people who share one outcome, under that outcome's label.
 * Status and contacts arrive as route arguments from the tapped summary row, so nothing is loaded
 * here.
 */
import { ScrollView, Text } from 'react-native';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { importContactStatusText } from './importContactStatus';

/** The people behind one line of an import's summary. */
export function ImportSummaryDetailsPage() {
  const s = useStyles();
  // The list doesn't change while the page is open, so positions can serve as keys; an address
  // might occur twice.
  const { status, contacts } = useArgs(Navigation.multipleContactsImportSummaryDetails);
  return (
    <AppBarPage>
      <ScrollView contentContainerStyle={s.page}>
        <DetailsBox title={importContactStatusText(status)}>
          {contacts.map(({ email }, at) => <Text key={at} style={s.email}>{email}</Text>)}
        </DetailsBox>
      </ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({ page: { padding: 20 }, email: { ...t.text.bodyText2, marginTop: 15 } }));

/*
 * Reports the result of an import, with one row for each outcome that applies to somebody. Rows
 * compare their number of people with the total and lead to the addresses behind it. Both the
 * button and going back end at the contacts list, so the finished import isn't entered again.
 */
import { Text, View } from 'react-native';
import { strings } from '../../l10n';
import type { MultipleContactsImportSummaryDetailsPageArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { useUnsaved } from '../../navigation/unsaved';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { ExpandableColumn } from '../../widgets/boxes/detailBoxes';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { GreatJobPage } from '../../widgets/page/GreatJobPage';
import { QmLinearProgress } from '../../widgets/states/QmLinearProgress';
import { importContactStatusText } from './importContactStatus';

/**
 * The order matters: first everything above the main page is closed, then the contacts open within
 * it. The other way round, closing would come after the list was opened.
 */
function openContactsList() {
  Navigation.main.backUntilMe();
  // No filter or search from before hides there whom the user has just added.
  void Navigation.contacts.openInNestedNav({});
}

/** What has become of the people of an import. */
export function ImportSummaryPage() {
  const s = useStyles();
  // The results come without empty outcomes, so the page needs no check for them.
  const { results, total } = useArgs(Navigation.multipleContactsImportSummary);
  // A page that opens by itself leaves the way to whom it couldn't add. Who ends the app loses nothing.
  useUnsaved(() => false);
  return (
    <GreatJobPage text={strings.importIsFinished} onBack={openContactsList} button={{ text: strings.goToContactList, testID: 'goToContactsListButton' }}>
      <QmAssets.contactsImport width={260} />
      <View style={s.box}>
        <DetailsBox title={strings.importSummary}>
          <ExpandableColumn rows={results.map((result) => <ResultRow key={result.status} result={result} total={total} />)} />
        </DetailsBox>
      </View>
    </GreatJobPage>
  );
}

/**
 * The bar shows this outcome's share of all people: 3 of 10 fill 0.3 of it. Someone with a wrong
 * name and a wrong email counts in both rows, so the rows may add up to more than the total. The
 * total can't be 0 here, because a row exists only if it has at least one contact. Success is
 * green, every other outcome red.
 */
function ResultRow({ result, total }: { result: MultipleContactsImportSummaryDetailsPageArgs; total: number }) {
  const s = useStyles();
  const { colors } = useTheme();
  // Renames the array's length while taking it out; the contacts themselves are needed only by the
  // page that a tap opens, which gets the whole result.
  const { status, contacts: { length: count } } = result;
  // Used as visible text and, together with the count, as the row's spoken label, for example
  // 'label: 3'.
  const label = importContactStatusText(status);
  return (
    <OnTapWidget aria-label={`${label}: ${count}`} style={s.row} onTap={() => void Navigation.multipleContactsImportSummaryDetails.push(result)}>
      <View style={s.column}>
        <View style={s.line}>
          <Text style={s.label}>{label}</Text>
          <Text style={s.count}>{count}</Text>
        </View>
        <QmLinearProgress value={count / total} height={4} color={status === 'success' ? colors.greenColor : colors.redColor} />
      </View>
      <QmAssets.arrowRightIcon />
    </OnTapWidget>
  );
}

/**
 * With flex 1 and minWidth 0 a long label shrinks or wraps instead of pushing the count out of the
 * row.
 */
const useStyles = makeStyles((t) => ({
  box: { alignSelf: 'stretch' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  column: { flex: 1, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { ...t.text.bodyText4, color: t.colors.graphite_white, flex: 1, minWidth: 0 },
  count: t.text.number4,
}));

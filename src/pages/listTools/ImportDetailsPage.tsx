/*
 * Shows how one import went: its facts, the totals, and two breakdowns of the approved and the
 * invalid contacts. It opens with the import handed over by the list, and the controller can fetch
 * it again by id, which matters while an import is still running. Both breakdowns go through the
 * same box, which leaves itself out when it has nothing to count.
 */
import { observer } from 'mobx-react-lite';
import type { Import } from '../../api/models/Import';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { DetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { useTheme } from '../../styles/theme';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { DividerOnBoxWidget } from '../../widgets/boxes/listItems';
import { Breakdown, type BreakdownRow } from '../../widgets/figures/Breakdown';
import { StatItemWidget } from '../../widgets/figures/statItems';
import { DetailsBox, DetailsPage } from '../../widgets/page/DetailsPage';
import { importErrorText, importStatusText } from '../../widgets/texts/labels';

/**
 * Each entry is a key of errorStatistics and also what importErrorText turns into a label, so a
 * kind of error not named here appears in no row. The order is that of the rows.
 */
const errors = ['syntaxErrors', 'alreadyInQueue', 'invalidDomains', 'blacklist', 'policyFailures', 'mismatchedCriteria'] as const;

interface BreakdownProps {
  title: string;
  rows: readonly BreakdownRow[];
  /**
   * The whole that the rows are measured against, as long as it isn't smaller than their sum.
   */
  uploaded: number;
  color: string;
}

/**
 * Adds up the rows first; with a sum of 0 no box is drawn, not even its title. With 200 uploaded
 * and rows of 30 and 20 the total is 200. With 10 uploaded so far and the same rows it is 50, so
 * no row can be larger than the total.
 */
function BreakdownBox({ title, rows, uploaded, color }: BreakdownProps) {
  const sum = rows.reduce((all, { count }) => all + count, 0);
  if (sum === 0) return null;
  // While an import runs, its contacts may be counted before the upload is.
  return <DetailsBox title={title}><Breakdown label={strings.contacts} rows={rows} total={Math.max(uploaded, sum)} color={color} /></DetailsBox>;
}

export const ImportDetailsPage = observer(() => {
  const { colors } = useTheme();
  const opened = useArgs(Navigation.importDetails);
  const c = useController(DetailsController<Import>, () => new DetailsController({
    opened, get: () => find(QmApi).imports.get(opened.importId),
  }));
  // Approved contacts are the new ones and the updated ones together: 30 added and 20 updated give
  // 50. The first breakdown then splits that same number. An import without finishedOn simply has
  // no row for the end.
  const { campaign, status, createdOn, finishedOn, statistics, errorStatistics } = c.item;
  const { uploaded, updated, addedToList, invalid } = statistics;
  return (
    <DetailsPage title={strings.importDetails} titleStays onRefresh={c.refresh}>
      <FactsBox
        facts={[
          { label: strings.listWithColon, value: campaign.name },
          { label: strings.statusWithColon, value: importStatusText(status) },
          { label: strings.startedAtWithColon, value: toLongDateTimeFormat(createdOn) },
          ...(finishedOn ? [{ label: strings.finishedAtWithColon, value: toLongDateTimeFormat(finishedOn) }] : []),
        ]}
      />
      <DetailsBox title={strings.importStatistics} wide>
        <StatItemWidget testID="uploadedContactsValue" title={strings.uploaded} value={String(uploaded)} />
        <DividerOnBoxWidget />
        <StatItemWidget testID="approvedContactsValue" title={strings.approved} value={String(updated + addedToList)} />
        <DividerOnBoxWidget />
        <StatItemWidget testID="invalidContactsValue" title={strings.invalid} value={String(invalid)} />
      </DetailsBox>
      <BreakdownBox
        title={strings.approvedContacts} uploaded={uploaded} color={colors.sky_azure}
        rows={[{ name: strings.newItems, count: addedToList }, { name: strings.updated, count: updated }]}
      />
      <BreakdownBox
        title={strings.invalidContacts} uploaded={uploaded} color={colors.grenadier_grenadier}
        rows={errors.map((error) => ({ name: importErrorText(error), count: errorStatistics[error] }))}
      />
    </DetailsPage>
  );
});

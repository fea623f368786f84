import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { Import } from '../../api/models/Import';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { useTheme } from '../../styles/theme';
import { DividerOnBoxWidget } from '../../widgets/boxes/listItems';
import { Breakdown, type Part } from '../../widgets/figures/Breakdown';
import { StatItemWidget } from '../../widgets/figures/statItems';
import { DetailsBox, DetailsPage } from '../../widgets/page/DetailsPage';
import { importErrorText, importStatusText } from '../../widgets/texts/labels';
import { FactsBox } from './boxes';

const errors = ['syntaxErrors', 'alreadyInQueue', 'invalidDomains', 'blacklist', 'policyFailures', 'mismatchedCriteria'] as const;

function Parts({ title, parts, uploaded, color }: { title: string; parts: readonly Part[]; uploaded: number; color: string }) {
  const sum = parts.reduce((all, { count }) => all + count, 0);
  if (sum === 0) return null;
  // While an import runs the service may count its parts before the whole.
  return <DetailsBox title={title}><Breakdown label={strings.contacts} parts={parts} total={Math.max(uploaded, sum)} color={color} /></DetailsBox>;
}

export const ImportDetailsPage = observer(() => {
  const { colors } = useTheme();
  const opened = useArgs(Navigation.importDetails);
  const [refreshed] = useState(() => load(() => find(QmApi).imports.get(opened.importId)));
  useEffect(() => void refreshed.run(), [refreshed]);
  const { campaign, status, createdOn, finishedOn, statistics, errorStatistics }: Import = refreshed.value ?? opened;
  const { uploaded, updated, addedToList, invalid } = statistics;
  return (
    <DetailsPage title={strings.importDetails} titleStays onRefresh={refreshed.refresh}>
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
      <Parts
        title={strings.approvedContacts} uploaded={uploaded} color={colors.sky_azure}
        parts={[{ name: strings.newItems, count: addedToList }, { name: strings.updated, count: updated }]}
      />
      <Parts
        title={strings.invalidContacts} uploaded={uploaded} color={colors.grenadier_grenadier}
        parts={errors.map((error) => ({ name: importErrorText(error), count: errorStatistics[error] }))}
      />
    </DetailsPage>
  );
});

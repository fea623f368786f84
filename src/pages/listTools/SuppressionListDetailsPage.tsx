import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { suppressionListChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { DetailsBottomBar } from '../../widgets/page/bottomBars';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { Loaded } from '../../widgets/states/Loaded';
import { LinesBox } from './boxes';

export const SuppressionListDetailsPage = observer(() => {
  const { suppressionId, name, createdOn } = useArgs(Navigation.suppressionListDetails);
  const [details] = useState(() => load(() => find(QmApi).suppressionLists.get(suppressionId)));
  useEffect(() => {
    void details.run();
    return suppressionListChanges.follow((id, now) => id === suppressionId && now && details.set(now));
  }, [details]);
  const { value } = details;
  const add = value && {
    testID: 'plusMenuButton', icon: <QmAssets.plusButtonWhite />, label: strings.addNewRule, onTap: () => void Navigation.suppressionListAddRule.push(value),
  };
  return (
    <DetailsPage title={strings.suppressionList} titleStays onRefresh={details.refresh} bottomBar={add && <DetailsBottomBar fab={add} />}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: name, maxLines: 3 },
          { label: strings.createdAtWithColon, value: toLongDateTimeFormat(createdOn) },
        ]}
      />
      {value ? <LinesBox title={strings.rules} lines={value.masks} /> : <Loaded load={details}>{() => null}</Loaded>}
    </DetailsPage>
  );
});

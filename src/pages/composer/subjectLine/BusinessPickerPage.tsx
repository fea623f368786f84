/*
 * Lets people search for a kind of business and pick one. The search field writes the controller's
 * searchText, whose reaction starts a search, and the page draws itself again as the state of that
 * search changes. Tapping a row or the close button ends in the controller's choose, which hands
 * the text and the kind back to whoever pushed the page.
 */
import { LegendList } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { ChoiceSearchWidget } from '../../../widgets/choice/ChoiceSearchWidget';
import { SingleChoiceItem } from '../../../widgets/choice/items';
import { bound } from '../../../widgets/controls/bound';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { byPlace } from '../../../widgets/list/byPlace';
import { AppBarPage } from '../../../widgets/page/appBars';
import { Loaded } from '../../../widgets/states/Loaded';
import { EmptyStateWidget } from '../../../widgets/states/states';
import { BusinessPickerController } from './BusinessPickerController';

export const BusinessPickerPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const before = useArgs(Navigation.businessPicker);
  // The arguments give the controller its first text and the choice to mark, so a picker that is
  // opened again starts with the last search.
  const c = useController(BusinessPickerController, () => new BusinessPickerController(before));
  // Asks for a finished search, so that no message shows while one runs or after one has failed.
  // An empty text finishes with an empty list too: then the hint to start typing shows, and for a
  // text like "xyz" without matches the one about no results.
  const isEmpty = c.found.state === 'done' && c.found.value?.length === 0;
  return (
    <AppBarPage
      color={colors.white_black} title={<Text role="heading" aria-level={1} numberOfLines={2} style={s.title}>{strings.whatBuisness}</Text>}
      // Unlike going back it keeps what was searched for.
      leading={<OnTapWidget aria-label={strings.close} style={s.close} onTap={c.cancel}><QmAssets.xIcon size={24} color={colors.slathe_lightSlathe} /></OnTapWidget>}
    >
      <View style={s.search}><ChoiceSearchWidget search={bound(c, 'searchText')} autoFocus /></View>
      <EmptyStateWidget message={isEmpty ? (c.searchText === '' ? strings.startTypingToSeeResults : strings.noResultsText) : undefined} />
      <Loaded load={c.found}>
        {(found) => found.length > 0 && (
          <LegendList
            data={found} keyExtractor={byPlace} estimatedItemSize={50} keyboardShouldPersistTaps="handled" style={s.list}
            renderItem={({ item }) => (
              <View style={s.row}>
                <SingleChoiceItem label={item.name} selected={c.isChosen(item)} small={item.isSuggestion} onTap={() => c.choose(item)} />
              </View>
            )}
          />
        )}
      </Loaded>
    </AppBarPage>
  );
});

/**
 * The list takes the height that the search field leaves.
 */
const useStyles = makeStyles((t) => ({
  title: t.text.header2,
  close: { padding: 16 },
  search: { paddingHorizontal: 20, paddingBottom: 15 },
  list: { flex: 1 },
  row: { paddingHorizontal: 10 },
}));

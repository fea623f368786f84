/*
 * Shows the steps of putting a filter together as a list of levels, of which one is open. All
 * state is in the controller: a tap on a choice or on an earlier level changes it, and the
 * observer draws the next step.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { LevelsList } from '../../widgets/boxes/LevelsList';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import { AppBarBackButton, AppBarPage } from '../../widgets/page/appBars';
import { ContactFilterController } from './ContactFilterController';
import { FilterValue } from './FilterValue';

/** Puts a filter together, or another in the place of one. */
export const ContactFilterPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  // The filter to change, or nothing for a new one, in which case the controller starts at the
  // first question.
  const edited = useArgs(Navigation.addContactCustomFilter);
  const c = useController(ContactFilterController, () => new ContactFilterController(edited));
  // Without choices the list gets a single undefined item, for which "row" draws FilterValue. That
  // covers values to be written, answers still loading and an empty list alike.
  return (
    <AppBarPage title={strings.moreFilters} leading={<AppBarBackButton icon={<QmAssets.xIcon />} />} barColor={colors.white_black}>
      <LevelsList
        levels={c.levels} current={c.level} items={c.choices?.length ? c.choices : [undefined]} onLevelTap={c.back}
        row={(choice) => (choice
          ? <OnTapWidget onTap={choice.choose} style={s.choice}><Text style={s.label}>{choice.label}</Text></OnTapWidget>
          : <FilterValue controller={c} />)}
      />
    </AppBarPage>
  );
});

/**
 * A minimum height instead of a fixed one lets a long label wrap without being cut off.
 */
const useStyles = makeStyles((t) => ({
  choice: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 20, paddingVertical: 8 },
  label: { ...t.text.bodyText1, color: t.colors.see_dodgerBlue },
}));

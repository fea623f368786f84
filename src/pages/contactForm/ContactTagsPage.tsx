/*
 * Lets the user search, tick and create tags for one contact, then apply the selection. Search
 * text and ticks live in the controller, so a tick survives when the search hides its row.
 * Creating a tag happens at once and ticks it, whereas ticks reach the contact only through the
 * button at the bottom. While that is being sent, the list and the link for a new tag take no
 * touches.
 */
import { LegendList } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { ChoiceSearchWidget } from '../../widgets/choice/ChoiceSearchWidget';
import { MultiChoiceItem } from '../../widgets/choice/items';
import { QmButton, QmTextButton } from '../../widgets/controls/buttons';
import { AppBarBackButton, AppBarPage } from '../../widgets/page/appBars';
import { ButtonBar } from '../../widgets/page/bottomBars';
import { useSending } from '../../widgets/page/useSending';
import { Loaded } from '../../widgets/states/Loaded';
import { EmptyStateWidget } from '../../widgets/states/states';
import { ContactTagsController } from './ContactTagsController';

export const ContactTagsPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const contact = useArgs(Navigation.contactEditTags);
  const { key } = useRoute();
  const c = useController(ContactTagsController, () => new ContactTagsController(contact, key));
  const { isSending, send } = useSending(c.save);
  // One permission decides both the hint in the search field and whether the link for a new tag is
  // there at all.
  const canCreate = allowed('manageTagAndManageCustomFields');
  // The count on the button covers the whole selection and not just the rows in sight: three tags
  // at opening, one unticked and two others ticked make four. The list gets the selection as
  // extraData because a tick changes no item in its data, and the rows would otherwise keep their
  // old state. The empty state tells a search without a match from an account without tags.
  return (
    <AppBarPage
      title={strings.selectTags} color={colors.white_black}
      leading={<AppBarBackButton isSending={isSending} icon={<QmAssets.xIcon size={24} color={colors.slathe_lightSlathe} />} />}
      bottomBar={c.tags.state !== 'error' && (
        <ButtonBar><QmButton testID="applyButton" text={strings.apply(c.selected.length)} loading={c.isCreating} onTap={send} /></ButtonBar>
      )}
    >
      <View style={s.search}>
        <ChoiceSearchWidget search={{ value: c.search, set: c.setSearch }} hint={canCreate ? strings.findOrCreateTag : strings.findTag} />
      </View>
      {canCreate && <View style={isSending && s.sending}><NewTag controller={c} /></View>}
      <Loaded load={c.tags}>
        {({ data }) => (
          <>
            <EmptyStateWidget message={c.matching.length > 0 ? undefined : data.length > 0 ? strings.noResultsText : strings.noTagsToAdd} />
            {c.matching.length > 0 && (
              <LegendList
                data={c.matching} extraData={c.selected} keyExtractor={({ tagId }) => tagId} estimatedItemSize={50} keyboardShouldPersistTaps="handled"
                renderItem={({ item }) => (
                  <View style={s.row}>
                    <MultiChoiceItem label={item.name} ticked={c.isTicked(item)} onChange={(ticked) => c.tick(item, ticked)} />
                  </View>
                )}
                style={[s.list, isSending && s.sending]}
              />
            )}
          </>
        )}
      </Loaded>
    </AppBarPage>
  );
});

/** Unfolds while no tag has the name that is searched for. */
const NewTag = observer(({ controller: c }: { controller: ContactTagsController }) => {
  const s = useStyles();
  // The outer view stays mounted so that its height can move between 0 and 100. The button inside
  // is there only while the name is new, so on closing it goes at once and the empty space folds.
  return (
    <Animated.View style={[s.newTag, { maxHeight: c.isNew ? 100 : 0 }]}>
      {c.isNew && <QmTextButton text={strings.addNewTag(c.search)} loading={c.isCreating} onTap={() => void c.create()} />}
    </Animated.View>
  );
});

/**
 * The new tag's hidden overflow keeps the button from showing outside its frame while the height
 * is still growing.
 */
const useStyles = makeStyles(() => ({
  search: { paddingHorizontal: 20, paddingBottom: 10 },
  newTag: { alignItems: 'flex-start', paddingHorizontal: 15, overflow: 'hidden', transitionProperty: 'maxHeight', transitionDuration: 300 },
  list: { flex: 1 },
  sending: { pointerEvents: 'none' },
  row: { paddingHorizontal: 10 },
}));

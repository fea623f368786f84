/*
 * Shows the activities of the contact that the page was opened with, under a choice of the period.
 * The controller holds both the period and the list: the choice writes the period, the controller
 * then reloads, and the list draws what has come. The page itself keeps no state.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { BoxWidget } from '../../widgets/boxes/listItems';
import { TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { ActivityContent } from './ActivityContent';
import { ContactActivityController } from './ContactActivityController';

export const ContactActivityPage = observer(() => {
  const s = useStyles();
  const contact = useArgs(Navigation.contactActivity);
  const c = useController(ContactActivityController, () => new ContactActivityController(contact));
  // The period is bound to the controller's own field, so choosing one is enough to start the
  // reload.
  return (
    <AppBarPage title={strings.contactActivity}>
      <PagedListPage
        list={c.activities} filters={<TimeRangeChoiceWidget value={bound(c, 'period')} />}
        row={(activity) => <View style={s.item}><BoxWidget><View style={s.box}><ActivityContent activity={activity} /></View></BoxWidget></View>}
      />
    </AppBarPage>
  );
});

const useStyles = makeStyles(() => ({
  item: { marginHorizontal: 10, marginVertical: 8 },
  box: { padding: 20 },
}));

/*
 * Shows who subscribed through the source given in the route arguments, with a time range as the
 * only filter. The range is bound to the controller's timeRangeDef, from which the controller
 * builds its search conditions, so this page holds no state of its own. The info icon in the app
 * bar explains the list.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { TimeRangeChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { InfoIconWidget } from '../../widgets/controls/InfoIconWidget';
import { AppBarPage } from '../../widgets/page/appBars';
import { ContactGroup } from './ContactGroup';
import { SubscribersController } from './SubscribersController';

export const SubscribersPage = observer(() => {
  const source = useArgs(Navigation.subscribedList);
  const c = useController(SubscribersController, () => new SubscribersController(source));
  const info = <InfoIconWidget title={strings.subscribedContacts} description={strings.subscribersListContactsInfo} padding={18} />;
  return (
    <AppBarPage title={strings.subscribedContacts} actions={info}>
      <ContactGroup of={c} element="subscribers" filter={<TimeRangeChoiceWidget value={bound(c, 'timeRangeDef')} />} />
    </AppBarPage>
  );
});

/*
 * Shows the contacts a message reached, narrowed by one operator, and offers to write to them. The
 * message from the route arguments and the route's key go into a controller made here. That one
 * controller feeds the contact list, the counts beside the choices and the send button, and
 * choosing an operator writes straight back to it through bound.
 */
import { observer } from 'mobx-react-lite';
import { messageOperators, type MessageOperator } from '../../api/search/conditions';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { SingleChoiceWidget } from '../../widgets/choice/singleChoice';
import { bound } from '../../widgets/controls/bound';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBottomBar, MainBottomBar } from '../../widgets/page/bottomBars';
import { labels } from '../../widgets/texts/labels';
import { ContactGroup } from './ContactGroup';
import { RecipientsController } from './RecipientsController';

const operatorText = labels<MessageOperator>({
  all: 'allRecipients', opened: 'recipientsOpened', clicked: 'recipientsClicked', notOpened: 'recipientsNotOpened', notClicked: 'recipientsNotClicked',
});

/** Who got a message, and a new message to them. */
export const RecipientsPage = observer(() => {
  const message = useArgs(Navigation.recipientsList);
  const { key } = useRoute();
  const c = useController(RecipientsController, () => new RecipientsController(message, key));
  const send = { testID: 'sendIcon', icon: <QmAssets.sendIcon />, label: strings.sendMessage, onTap: c.sendMessage };
  // There are three outcomes. With the right to modify newsletters, the bar with the send button
  // shows only while canBeSentTo holds, and otherwise the page has no bar. Without that right the
  // main bar takes its place, whatever canBeSentTo says.
  const bottomBar = allowed('newsletterModify') ? c.canBeSentTo && <DetailsBottomBar fab={send} /> : <MainBottomBar />;
  return (
    <AppBarPage title={strings.recipientsActivity} bottomBar={bottomBar}>
      <ContactGroup
        of={c} element="recipients"
        filter={
          <SingleChoiceWidget
            title={strings.showRecipientsWhich} items={messageOperators} label={(operator) => `${operatorText(operator)} (${c.size(operator)})`}
            value={bound(c, 'operator')}
          />
        }
      />
    </AppBarPage>
  );
});

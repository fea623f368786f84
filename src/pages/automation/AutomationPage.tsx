import { strings } from '../../l10n';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';

/** The section of workflows and the messages that they send. */
export const AutomationPage = () => (
  <TabBarPage
    title={strings.automation} bottomBar={() => <MainBottomBar />}
    tabs={[{ title: strings.workflows, page: 'workflowsTab' }, { title: strings.messages, page: 'workflowsMessagesTab' }]}
  />
);

/*
 * Shows one workflow with its start and end, a switch for its status, and the numbers of contacts
 * that completed it or are still in it. The controller gives the current workflow as `item`, and
 * the switch calls back into `setActive`. The same figures are drawn twice, once on the page and
 * once as a picture for the report.
 */
import { observer } from 'mobx-react-lite';
import type { Workflow } from '../../api/models/Workflow';
import { toLongDateTimeFormat } from '../../format/dates';
import { formatInt } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { PerformanceBox } from '../../widgets/figures/PerformanceBox';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { WorkflowDetailsController } from './WorkflowDetailsController';

export const WorkflowDetailsPage = observer(() => {
  const opened = useArgs(Navigation.workflowDetails);
  const c = useController(WorkflowDetailsController, () => new WorkflowDetailsController(opened));
  const { name, status, dateStart, dateStop } = c.item;
  // An incomplete workflow can't be switched by anyone; for the others the right to modify
  // automations decides.
  const canSwitch = status !== 'incomplete' && allowed('automationModify');
  // While the details are in doubt no switch is passed at all. When the status is known but
  // `canSwitch` is false, the switch gets its value without an `onChange`. A workflow without
  // `dateStop` reads as never ending.
  const mainBox = (
    <FiguresMainBox
      status={c.details.isInDoubt ? undefined : {
        value: status === 'active', onChange: canSwitch ? c.setActive : undefined, disabledMessage: strings.workflowUpdateStatusError,
      }}
      rows={[
        { label: strings.nameWithColon, value: name, maxLines: 3 },
        { label: strings.startsOnWithColon, value: toLongDateTimeFormat(dateStart), maxLines: 1 },
        { label: strings.endsOnWithColon, value: dateStop ? toLongDateTimeFormat(dateStop) : strings.never, maxLines: 1 },
      ]}
    />
  );
  // `Performance` is declared further down as a constant. That works because it is read when the
  // page renders, after the module has been evaluated.
  return (
    <FiguresPage
      title={name} details={c.details} onRefresh={c.refresh} mainBox={mainBox}
      report={{ element: 'automation workflows', figures: <Performance {...c.item} picture /> }}
    >
      <Performance {...c.item} />
    </FiguresPage>
  );
});

/** How many contacts went through it. */
const Performance = ({ subscriberStatistics: { completedCount, inProgressCount }, picture }: Workflow & { picture?: boolean }) => (
  <PerformanceBox
    picture={picture}
    figures={[
      {
        title: strings.completed, value: formatInt(completedCount), info: strings.automationCompletedInfoDialogDescription,
        testID: 'completedWorkflowsCountText',
      },
      {
        title: strings.inProgress, value: formatInt(inProgressCount), info: strings.automationInProgressInfoDialogDescription,
        testID: 'inProgressWorkflowsCountText',
      },
    ]}
  />
);

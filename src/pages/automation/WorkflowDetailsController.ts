/*
 * Backs the details page of one workflow and switches that workflow on or off. It starts from the
 * opened workflow, reads it again by its id, and shares `workflowChanges` with the list of
 * workflows.
 */
import type { Workflow } from '../../api/models/Workflow';
import { QmApi } from '../../api/QmApi';
import { workflowChanges } from '../../global/changes';
import { DetailsController } from '../../global/data/DetailsController';
import { changeStatus } from '../../global/data/statusChange';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

export class WorkflowDetailsController extends DetailsController<Workflow> {
  constructor(opened: Workflow) {
    super({ opened, activity: ['automationCycle', opened.workflowId], get: () => find(QmApi).automation.get(opened.workflowId) });
  }

  override onInit() {
    super.onInit();
    // `setActive` passes the same `workflowChanges` to `changeStatus`, so both must keep using
    // this one object.
    return [workflowChanges.keepOne(this.details, this.item)];
  }

  /**
   * The wanted status is fixed before the request, and `isDone` compares a workflow's status with
   * exactly that value.
   */
  async setActive(active: boolean) {
    find(AnalyticsController).logEvent('workflow_change_status');
    const { workflowId } = this.item;
    const api = find(QmApi).automation;
    const wanted = active ? 'active' : 'inactive';
    await changeStatus({
      changes: workflowChanges, id: workflowId, run: () => api.setStatus(workflowId, wanted), get: () => api.get(workflowId),
      isDone: ({ status }) => status === wanted, failed: strings.workflowUpdateStatusError,
    });
  }
}

import type { Workflow } from '../../api/models/Workflow';
import { QmApi } from '../../api/QmApi';
import { workflowChanges } from '../../global/changes';
import { DetailsController } from '../../global/data/DetailsController';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

export class WorkflowDetailsController extends DetailsController<Workflow> {
  constructor(opened: Workflow) {
    super({ opened, activity: ['automationCycle', opened.workflowId], get: () => find(QmApi).automation.get(opened.workflowId) });
  }

  override onInit() {
    super.onInit();
    return [workflowChanges.followOne(() => this.item.workflowId, (now) => this.details.set(now))];
  }

  async setActive(active: boolean) {
    find(AnalyticsController).logEvent('workflow_change_status');
    try {
      workflowChanges.changed(await find(QmApi).automation.setStatus(this.item.workflowId, active ? 'active' : 'inactive'));
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.workflowUpdateStatusError);
    }
  }
}

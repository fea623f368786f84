import type { Workflow } from '../../api/models/Workflow';
import { QmApi } from '../../api/QmApi';
import { workflowChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';

export class WorkflowDetailsController implements Controller {
  private readonly opened: Workflow;
  private readonly loading = load(() => find(QmApi).automation.get(this.opened.workflowId));

  constructor(opened: Workflow) {
    this.opened = opened;
  }

  onInit() {
    void this.loading.run();
    return [workflowChanges.followOne(() => this.opened.workflowId, (now) => this.loading.set(now))];
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.opened.workflowId, 'automationCycle');
  }

  get workflow(): Workflow {
    return this.loading.value ?? this.opened;
  }

  refresh() {
    return this.loading.refresh();
  }

  async setActive(active: boolean) {
    find(AnalyticsController).logEvent('workflow_change_status');
    try {
      workflowChanges.changed(await find(QmApi).automation.setStatus(this.opened.workflowId, active ? 'active' : 'inactive'));
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.workflowUpdateStatusError);
    }
  }
}

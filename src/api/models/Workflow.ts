import * as v from 'valibot';
import { count, date, optional, text } from '../reading';

export const WorkflowStatus = v.picklist(['active', 'inactive', 'incomplete']);
export type WorkflowStatus = v.InferOutput<typeof WorkflowStatus>;

/** An automation workflow, with the contacts that are in it and those that went through. */
export const Workflow = v.object({
  workflowId: text, name: text, status: WorkflowStatus, dateStart: date, dateStop: optional(date),
  subscriberStatistics: v.object({ completedCount: count, inProgressCount: count }),
});
export type Workflow = v.InferOutput<typeof Workflow>;

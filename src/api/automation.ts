/*
 * Lists and reads workflows and switches their status, with ids encoded by `path`.
 */
import type { ListFilter } from './listCalls';
import { Workflow, type WorkflowStatus } from './models/Workflow';
import { path, type RestClient } from './RestClient';

export const automationApi = (client: RestClient) => ({
  // The name is a filter and moves into `query`; the rest passes on as list options.
  list: ({ name, ...rest }: ListFilter) => client.list(Workflow, 'workflow', { ...rest, query: { name } }),
  get: (workflowId: string) => client.get(Workflow, path`workflow/${workflowId}`),
  setStatus: (workflowId: string, status: WorkflowStatus) => client.post(Workflow, path`workflow/${workflowId}`, { status }),
});

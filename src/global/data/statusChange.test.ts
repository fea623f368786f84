/*
 * Checks what open pages show, and what the user is told, once `changeStatus` has failed or been
 * overtaken by a newer change. The pages are loads that can never succeed, so a status reaches
 * them only through `set` or through `workflowChanges`, to which `keepOne` ties them. Both tests
 * use the id K1.
 */
import { afterEach, expect, test } from 'vitest';
import type { Workflow, WorkflowStatus } from '../../api/models/Workflow';
import { workflowChanges } from '../changes';
import { overlays } from '../overlays';
import { startServices } from '../testServices';
import { load } from './load';
import { changeStatus } from './statusChange';

startServices();
// The snack bars are shared by the tests, and the second one expects none.
afterEach(overlays.dismissSnackBar);

const workflow = (workflowId: string, status: WorkflowStatus): Workflow =>
  ({ workflowId, status, name: 'Welcome', dateStart: new Date(), subscriberStatistics: { completedCount: 0, inProgressCount: 0 } });

const lost = () => Promise.reject(new Error('Offline'));

/** The page of a workflow that is on, while nothing can be loaded. */
function open(id: string) {
  const details = load<Workflow>(lost);
  const known = workflow(id, 'active');
  details.set(known);
  workflowChanges.keepOne(details, known);
  return details;
}

/**
 * Unless a test passes `get`, asking after a failure fails as well, so the outcome stays unknown.
 */
const change = (wanted: WorkflowStatus, run: () => Promise<Workflow>, get: () => Promise<Workflow> = lost) =>
  changeStatus({ changes: workflowChanges, id: 'K1', run, get, isDone: ({ status }) => status === wanted, failed: `Not ${wanted}` });
const told = () => overlays.snackBars.map(({ text }) => text);

test('a state that nobody knows any more is in doubt until it is heard of; other pages keep what they have', async () => {
  const [own, other] = [open('K1'), open('K2')];
  await change('inactive', lost);
  expect(told()).toEqual(['Not inactive']);
  // `changeStatus` doesn't wait for the page to look anew, hence the polling.
  await expect.poll(() => [own.state, other.state]).toEqual(['error', 'done']);
  expect([own.isInDoubt, other.isInDoubt, other.value?.status]).toEqual([true, false, 'active']);
  await own.refresh();
  expect(own.isInDoubt).toBe(true);
  workflowChanges.changed(workflow('K1', 'inactive'));
  expect(own).toMatchObject({ isInDoubt: false, value: { status: 'inactive' } });
});

test('what is changed again while the answer is still awaited is as the last change has left it', async () => {
  const page = open('K1');
  const first = Promise.withResolvers<Workflow>();
  const waiting = change('inactive', () => first.promise, async () => workflow('K1', 'inactive'));
  await change('active', async () => workflow('K1', 'active'));
  // Now the first change asks and hears 'inactive', just what it wanted. But `newest` holds the
  // second change for K1, so it returns before telling the pages or showing a snack bar.
  first.reject(new Error('Too late'));
  await waiting;
  expect([page.value?.status, told()]).toEqual(['active', []]);
});

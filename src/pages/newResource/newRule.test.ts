/*
 * Tests that adding rules neither loses nor doubles any. The fake service keeps one list and
 * merges into it the body it is sent. One test creates three rules at once, the other lets a write
 * succeed but loses its answer.
 */
import { expect, test } from 'vitest';
import type { SuppressionListDetails } from '../../api/models/SuppressionList';
import { QmApi } from '../../api/QmApi';
import { suppressionListChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { startServices } from '../../global/testServices';
import { find } from '../../navigation/scope';
import { newRule } from './newResources';

const service = startServices();

test('a rule that is added while another one is on its way takes nothing back, and one that is added again stands there once', async () => {
  let list = { suppressionId: 'X1', name: 'Competitors', createdOn: '2025-01-01T10:00:00+0000', masks: ['@old.com'] };
  // A read has no body, and spreading undefined changes nothing, so one line answers reads and
  // writes.
  service.answer = ({ body }) => ({ body: list = { ...list, ...body } });
  const { create } = newRule({ suppressionId: 'X1' } as SuppressionListDetails);
  await Promise.all(['@new.com', 'spam@', '@new.com'].map((rule) => create(rule, 'left')));
  expect(list.masks).toEqual(['@old.com', '@new.com', 'spam@']);
});

test('a rule that was added without an answer shows', async () => {
  let list = { suppressionId: 'X1', name: 'Competitors', createdOn: '2025-01-01T10:00:00+0000', masks: ['@old.com'] };
  service.answer = ({ body }) => {
    list = { ...list, ...body };
    return body ? Promise.reject(new Error('Offline')) : { body: list };
  };
  const shown = load(() => find(QmApi).suppressionLists.get('X1'));
  await shown.run();
  // Ties the loaded list to later changes, so the failed write below makes it load again.
  suppressionListChanges.keepOne(shown, shown.value!);
  await expect(newRule(shown.value!).create('@new.com', 'left')).rejects.toThrow('Offline');
  await expect.poll(() => shown.value?.masks).toEqual(['@old.com', '@new.com']);
});

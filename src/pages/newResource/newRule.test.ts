import { expect, test } from 'vitest';
import type { SuppressionListDetails } from '../../api/models/SuppressionList';
import { startServices } from '../../global/testServices';
import { newRule } from './newResources';

const service = startServices();

test('a rule that is added while another one is on its way takes nothing back, and one that is added again stands there once', async () => {
  let list = { suppressionId: 'X1', name: 'Competitors', createdOn: '2025-01-01T10:00:00+0000', masks: ['@old.com'] };
  service.answer = ({ body }) => ({ body: list = { ...list, ...body } });
  const { create } = newRule({ suppressionId: 'X1' } as SuppressionListDetails);
  await Promise.all(['@new.com', 'spam@', '@new.com'].map((rule) => create(rule, 'left')));
  expect(list.masks).toEqual(['@old.com', '@new.com', 'spam@']);
});

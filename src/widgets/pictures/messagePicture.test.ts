import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import type { AutoresponderDetails } from '../../api/models/Autoresponder';
import { autoresponderChanges } from '../../global/changes';
import { autoresponderThumb, followContent } from './messagePicture';

const saying = (html: string, status = 'enabled') => ({ autoresponderId: 'A1', subject: 'Hi', status, content: { html } }) as AutoresponderDetails;

test('a picture has another address once its message says something else, whoever has changed it', () => {
  const details = observable.box<AutoresponderDetails>(undefined, { deep: false });
  const end = followContent('A1', () => details.get());
  const addresses = [autoresponderThumb('A1')];
  const look = (change: () => void) => {
    runInAction(change);
    addresses.push(autoresponderThumb('A1'));
  };
  look(() => details.set(saying('Hi')));
  look(() => autoresponderChanges.changed(saying('Hi', 'disabled')));
  expect(new Set(addresses).size).toBe(1);
  look(() => autoresponderChanges.changed(saying('Hello')));
  look(() => details.set(saying('Good morning')));
  expect(new Set(addresses).size).toBe(3);
  end();
});

test('a message that is first heard of by a change has another picture than the list shows', () => {
  const before = autoresponderThumb('A2');
  autoresponderChanges.changed({ ...saying('Hi'), autoresponderId: 'A2' });
  expect(autoresponderThumb('A2')).not.toBe(before);
});

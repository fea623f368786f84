/*
 * Checks when the address of a message's picture changes, by collecting addresses in sets and
 * counting the different ones after each change. The module under test remembers messages from one
 * test to the next, so each test has an id of its own.
 */
import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import type { AutoresponderDetails } from '../../api/models/Autoresponder';
import { autoresponderChanges } from '../../global/changes';
import { autoresponderThumb, followContent, renewPictures } from './messagePicture';

const saying = (html: string, status = 'enabled') => ({ autoresponderId: 'A1', subject: 'Hi', status, content: { html } }) as AutoresponderDetails;

/** How many pictures the service is asked for: the row's, and that of the page. */
function follow(id: string) {
  // Both sizes are asked for before any change, so the counts start at 1 and a 2 means one new
  // address.
  const asked = { small: new Set([autoresponderThumb(id)]), default: new Set([autoresponderThumb(id, 'default')]) };
  return (change: () => void) => {
    runInAction(change);
    for (const size of ['small', 'default'] as const) asked[size].add(autoresponderThumb(id, size));
    return [asked.small.size, asked.default.size];
  };
}

test('a picture has another address once its message says something else, whoever has changed it', () => {
  const details = observable.box<AutoresponderDetails>(undefined, { deep: false });
  const end = followContent('A1', () => details.get());
  const after = follow('A1');
  // The row may have got its picture before a colleague's change, the page has just asked for its own.
  expect(after(() => details.set(saying('Hi')))).toEqual([2, 1]);
  // Only the status differs. What is compared is subject and content, so no address is added.
  expect(after(() => autoresponderChanges.changed(saying('Hi', 'disabled')))).toEqual([2, 1]);
  expect(after(() => autoresponderChanges.changed(saying('Hello')))).toEqual([3, 2]);
  expect(after(() => details.set(saying('Good morning')))).toEqual([4, 3]);
  end();
});

test('a message that is first heard of by a change has another picture than the list shows', () => {
  // The small picture of an unknown message counts 0 changes, and the first one learnt makes that
  // 1.
  expect(follow('A2')(() => autoresponderChanges.changed({ ...saying('Hi'), autoresponderId: 'A2' }))[0]).toBe(2);
});

test('who draws a list down gets the pictures as they are by now', () => {
  // The time of the renewal is part of both addresses, so both change although no message was
  // learnt.
  expect(follow('A3')(renewPictures)).toEqual([2, 2]);
});

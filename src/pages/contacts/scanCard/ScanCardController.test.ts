/*
 * Checks the loop that reads a card from the camera, with fake timers so that its pauses can be
 * measured to the millisecond. Each picture is a promise that the test settles by hand, which
 * shows when the next one is asked for. Closing the scope stands for leaving the page.
 */
import { expect, test, vi } from 'vitest';
import { overlays } from '../../../global/overlays';
import { startServices } from '../../../global/testServices';
import { Navigation } from '../../../navigation/Navigation';
import { Scope } from '../../../navigation/scope';
import type { TextLine } from '../../../platform/textCamera';
import { ScanCardController } from './ScanCardController';

vi.useFakeTimers();
const service = startServices();
const annsCard = [{ text: 'Ann Lee', height: 30 }, { text: 'ANN@example.com', height: 12 }];

function scan(routeKey = '') {
  const scope = new Scope();
  const c = scope.put(ScanCardController, () => new ScanCardController(routeKey));
  const pictures: { resolve: (lines: TextLine[]) => void; reject: (error: Error) => void }[] = [];
  const start = () => void c.start(() => new Promise((resolve, reject) => pictures.push({ resolve, reject })));
  start();
  return { c, pictures, start, close: () => scope.close() };
}

test('reads one picture after the other, half a second apart, and says whose card was in the last', async () => {
  const { c, pictures, close } = scan();
  // However long a reading takes, no second one starts beside it.
  await vi.advanceTimersByTimeAsync(3000);
  expect([pictures.length, c.contact]).toEqual([1, undefined]);

  pictures[0]?.resolve(annsCard);
  await vi.advanceTimersByTimeAsync(499);
  expect([pictures.length, c.contact]).toEqual([1, { name: 'Ann Lee', email: 'ann@example.com' }]);

  // The last millisecond of the 500 starts the second picture. Its failure keeps the contact that
  // was found before, and the loop goes on to a third.
  await vi.advanceTimersByTimeAsync(1);
  pictures[1]?.reject(new Error('Blurred'));
  await vi.advanceTimersByTimeAsync(500);
  expect([pictures.length, c.contact?.name]).toEqual([3, 'Ann Lee']);

  // A picture that was read but shows no contact does clear the last one, unlike a failed picture.
  pictures[2]?.resolve([{ text: 'A table', height: 30 }]);
  await vi.advanceTimersByTimeAsync(500);
  expect([pictures.length, c.contact]).toEqual([4, undefined]);

  close();
  // The fourth picture arrives after closing, so its card is ignored and no fifth is taken.
  pictures[3]?.resolve(annsCard);
  await vi.advanceTimersByTimeAsync(5000);
  expect([pictures.length, c.contact]).toEqual([4, undefined]);
});

test('a picture that was being read when the page closed is no failure', async () => {
  const { pictures, close } = scan();
  close();
  // Emptied after closing, so that the check below sees just what the late failure causes.
  service.phone.length = 0;
  pictures[0]?.reject(new Error('The reader has ended'));
  await vi.advanceTimersByTimeAsync(500);
  expect(service.phone).toEqual([]);
});

test('a camera that can\'t be had closes the page and says so; later failures close nothing more', async () => {
  service.routes = [{ key: 'main', name: 'main' }];
  void Navigation.contactAdd.push({ source: 'manually' });
  void Navigation.scanCard.push();
  const { c } = scan(service.routes.at(-1)?.key);
  c.fail(new Error('In use'));
  // The page with this key is already gone, so the second failure must neither close contactAdd
  // below it nor show another message.
  c.fail(new Error('Still in use'));
  expect(service.routes.map(({ name }) => name)).toEqual(['main', 'contactAdd']);
  expect(overlays.snackBars.map(({ text }) => text)).toEqual(["We couldn't access camera. Please try again later."]);
});

/*
 * Opens the gallery's long list in a window the size of a phone and turns the mouse wheel until
 * the last row is visible. Meanwhile a loop inside the page notes the time of each animation
 * frame, and the elements are counted after each batch of turns. Browser and gallery are closed
 * even when a step fails.
 */
import { openBrowser } from '../browser.ts';
import { startGallery } from '../gallery.ts';

/** Scrolls through 5,000 rows that load page by page: the frames must come in time, and the views must not pile up. */
export default async function lists(): Promise<string[]> {
  const { url, close } = await startGallery();
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(`${url}/#Long list`);
    await page.getByText('Person 1', { exact: true }).waitFor();
    await page.mouse.move(200, 400);
    const views = () => page.evaluate(() => document.querySelectorAll('*').length);
    const first = await views();
    await page.evaluate(() => {
      const times: number[] = [];
      Object.assign(window, { times });
      const next = (time: number) => {
        times.push(time);
        requestAnimationFrame(next);
      };
      requestAnimationFrame(next);
    });
    let most = first;
    const end = page.getByText('Person 5000', { exact: true });
    while (!(await end.isVisible())) {
      for (let i = 0; i < 20; i++) await page.mouse.wheel(0, 1000);
      most = Math.max(most, await views());
    }
    const times = await page.evaluate(() => (window as unknown as { times: number[] }).times);
    // The slice shifts the index by one, so times[i] is the frame before: 0, 16 and 33 give gaps
    // of 16 and 17.
    const sorted = times.slice(1).map((time, i) => time - times[i]!).toSorted((x, y) => x - y);
    // Of 101 gaps, 0.5 picks index 50, 0.95 index 95 and 1 the last.
    const at = (share: number) => sorted[Math.floor((sorted.length - 1) * share)]!.toFixed(1);
    return [
      `5,000 rows scrolled in ${sorted.length} frames: middle ${at(0.5)} ms, 95 % within ${at(0.95)} ms, longest ${at(1)} ms`,
      `Views: ${first} at the start, ${most} at most`,
    ];
  } finally {
    await browser.close();
    await close();
  }
}

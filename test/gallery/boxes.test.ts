// What only a browser shows of cards and pictures.
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { piece } from './piece.ts';

/** Which edges of the striped pictures show, by the name of their views. */
async function edges(page: Page) {
  // The screenshot goes into the page as text, because `evaluate` passes only values that can be
  // serialised.
  const png = (await page.screenshot()).toString('base64');
  return page.evaluate(async (data) => {
    const canvas = new OffscreenCanvas(innerWidth, innerHeight).getContext('2d')!;
    // Drawn at its own size, the picture fits the positions of the views only while one of its
    // pixels is one CSS pixel.
    canvas.drawImage(await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob()), 0, 0);
    // Four bytes read as one little-endian number come out as alpha, blue, green, red. So
    // 0xffff0000 is blue and 0xff0000ff is red.
    const stripes = { top: 0xff00ff00, right: 0xffff0000, bottom: 0xff000000, left: 0xff0000ff };
    const found: Record<string, string[]> = {};
    for (const view of document.querySelectorAll<HTMLElement>('[data-testid]')) {
      const { x, y, width, height } = view.getBoundingClientRect();
      // One pixel of the exact colour is enough for an edge to count. Blended pixels at a border
      // match none.
      const colours = new Set(new Uint32Array(canvas.getImageData(x, y, width, height).data.buffer));
      const shown = Object.entries(stripes).filter(([, colour]) => colours.has(colour));
      // Views that share a name add to one list, in the order of the document.
      (found[view.dataset.testid!] ??= []).push(shown.map(([edge]) => edge).join(' '));
    }
    return found;
  }, png);
}

piece('Picture shapes', 'previews take the width, products the height, round pictures are filled', async (page) => {
  const all = 'top right bottom left';
  // Polling gives the pictures time to load.
  await expect.poll(() => edges(page)).toEqual({
    preview: [all, 'top right left'], details: [all, 'top right left'], file: [all, 'right left'], product: ['top bottom', all], round: ['top bottom', 'right left'],
  });
});

piece('Related items', 'the whole card darkens while its item is pressed', async (page) => {
  const color = () => page.getByRole('region', { name: 'Newsletters' }).evaluate((card) => getComputedStyle(card).backgroundColor);
  const resting = await color();
  await page.getByRole('button', { name: 'Frühjahrsempfehlungsschreiben' }).hover();
  await page.mouse.down();
  await expect.poll(color).not.toBe(resting);
  await page.mouse.up();
  // The mouse still rests on the item here, so it is the press that darkens the card, not the
  // pointer above it.
  await expect.poll(color).toBe(resting);
});

piece('Pictures', 'pictures are loaded once, and only the API hears who asks', async (page) => {
  const asked: { path: string; authorization?: string }[] = [];
  // The script runs before the page's own at the next load, so the token is there only after the
  // reload below.
  await page.addInitScript(() => {
    localStorage.setItem('secure/accessToken', JSON.stringify({ access_token: 'secret', refresh_token: 'r', expires_in: 3600 }));
  });
  await page.route(/\/v3\/|avatar|files\.example/, async (route) => {
    const { pathname } = new URL(route.request().url());
    asked.push({ path: pathname, authorization: (await route.request().allHeaders()).authorization });
    // One picture is missing, and it too must be asked for just once, however often it is drawn.
    if (pathname === '/v3/x/1') await route.fulfill({ status: 404 });
    else await route.fulfill({ contentType: 'image/svg+xml', body: '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>' });
  });
  // Returning at the commit, before the page has loaded, lets the list be emptied before the new
  // page asks for its pictures.
  await page.reload({ waitUntil: 'commit' });
  // A slow page before this one may have asked as well.
  asked.length = 0;
  for (const count of [1, 2, 3]) await page.getByRole('button', { name: `Drawn ${count}` }).click();
  const expected = ['/v3/newsletters/1/thumbnail', '/v3/x/1', '/v3/x/2'];
  // Pictures may be asked for in any order, so paths are sorted. Repeated ones stay in and would
  // break the comparison.
  const paths = (some: typeof asked) => some.map(({ path }) => path).toSorted();
  await expect.poll(() => paths(asked)).toContain('/128x/128x.png');
  // A second request that must not come can't be waited for, so it is given some time to show up.
  await page.waitForTimeout(300);
  expect(paths(asked.filter(({ path }) => path.startsWith('/v3/')))).toEqual(expected);
  // The same three paths again: pictures from elsewhere were asked for without the token.
  expect(paths(asked.filter(({ authorization }) => authorization === 'Bearer secret'))).toEqual(expected);
});

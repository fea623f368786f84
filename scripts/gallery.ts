// Shows the shared views one by one, outside of the app.
//   node scripts/gallery.ts                  builds the gallery, serves it and prints its address
//   node scripts/gallery.ts Buttons Dialogs  takes pictures of these pieces: both themes, and with text a third larger
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { startService } from '../service/server.ts';
import { openBrowser } from './browser.ts';
import { bundle } from './bundle.ts';

/**
 * The styles are taken from the app's own page, so the views stand on the same ground as there.
 * The s flag lets the pattern run across line breaks.
 */
const html = `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Gallery</title><link rel="icon" href="data:,">
${/<style>.*<\/style>/s.exec(readFileSync('public/index.html', 'utf8'))?.[0]}
<div id="root"></div><script src="/app.js"></script>`;

/** Builds the gallery and serves it. */
export async function startGallery(port?: number) {
  const folder = mkdtempSync(join(tmpdir(), 'gallery-'));
  bundle('web', 'src/start/gallery.tsx', join(folder, 'app.js'), ['--assets-dest', folder]);
  writeFileSync(join(folder, 'index.html'), html);
  const { url, close } = await startService({ site: folder, port });
  return {
    url,
    // The service stops before its folder is deleted, so it never serves from one that is gone.
    // Whoever starts the gallery has to call this, or the folder stays.
    async close() {
      await close();
      rmSync(folder, { recursive: true });
    },
  };
}

/** What a phone does whose owner wants larger text. */
const enlargeText = (page: Page) =>
  page.evaluate(() => {
    for (const sheet of document.styleSheets)
      for (const rule of sheet.cssRules)
        if (rule instanceof CSSStyleRule)
          for (const name of ['font-size', 'line-height']) {
            // A rule that doesn't set the property gives an empty text and is passed over, as are
            // sizes in other units. 16px becomes 21.28px.
            const size = rule.style.getPropertyValue(name);
            if (size.endsWith('px')) rule.style.setProperty(name, `${Number.parseFloat(size) * 1.33}px`);
          }
  });

async function takePictures(url: string, names: string[]) {
  const folder = mkdtempSync(join(tmpdir(), 'gallery-pictures-'));
  const browser = await openBrowser();
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  for (const name of names) {
    for (const look of ['light', 'dark', 'large']) {
      // Addresses that differ only after the # don't load the page anew. Going by way of a blank
      // page does, which also drops the sizes that enlargeText changed for the piece before.
      await page.goto('about:blank');
      await page.goto(`${url}/#${encodeURIComponent(name)}/${look}`);
      await page.waitForTimeout(600);
      if (look === 'large') {
        await enlargeText(page);
        // The larger text moves what is around it: the picture waits until that has settled.
        await page.waitForTimeout(400);
      }
      const path = join(folder, `${name}-${look}.png`);
      await page.screenshot({ path });
      console.log(path);
    }
  }
  await browser.close();
}

if (import.meta.main) {
  const names = process.argv.slice(2);
  // For pictures the port doesn't matter, so PORT is left aside and 0 is passed on.
  const { url, close } = await startGallery(names.length ? 0 : Number(process.env.PORT ?? 0));
  if (names.length) {
    await takePictures(url, names);
    await close();
  } else {
    // Nothing is closed here: the gallery goes on being served until the process is ended.
    console.log(`The gallery is at ${url}`);
  }
}

// Shows the shared views one by one, outside of the app.
//   node scripts/gallery.ts                  builds the gallery, serves it and prints its address
//   node scripts/gallery.ts Buttons Dialogs  takes pictures of these pieces: both themes, and with text a third larger
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { extname, join, normalize } from 'node:path';
import type { Page } from 'playwright-core';
import { openBrowser } from './browser.ts';
import { bundle } from './bundle.ts';

const types: Record<string, string | undefined> = {
  '.html': 'text/html; charset=utf-8', '.js': 'text/javascript; charset=utf-8', '.ttf': 'font/ttf', '.png': 'image/png',
};
const html = `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Gallery</title><link rel="icon" href="data:,">
${/<style>.*<\/style>/s.exec(readFileSync('public/index.html', 'utf8'))?.[0]}
<div id="root"></div><script src="/app.js"></script>`;

export function buildGallery(): string {
  const folder = mkdtempSync(join(tmpdir(), 'gallery-'));
  bundle('web', 'src/start/gallery.tsx', join(folder, 'app.js'), ['--assets-dest', folder]);
  writeFileSync(join(folder, 'index.html'), html);
  return folder;
}

/** Serves the built gallery; answers with its address, and with what stops it and clears away the build. */
export async function serveGallery(folder: string, port = 0) {
  const server = createServer((request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://localhost').pathname));
    try {
      const file = readFileSync(join(folder, path === '/' ? 'index.html' : path));
      response.writeHead(200, { 'Content-Type': types[extname(path) || '.html'] ?? 'application/octet-stream' }).end(file);
    } catch {
      response.writeHead(404).end();
    }
  });
  await new Promise<void>((resolve) => server.listen(port, 'localhost', resolve));
  const stop = () => {
    server.close();
    rmSync(folder, { recursive: true });
  };
  return { address: `http://localhost:${(server.address() as AddressInfo).port}/`, stop };
}

/** What a phone does whose owner wants larger text. */
const enlargeText = (page: Page) =>
  page.evaluate(() => {
    for (const sheet of document.styleSheets)
      for (const rule of sheet.cssRules)
        if (rule instanceof CSSStyleRule)
          for (const name of ['font-size', 'line-height']) {
            const size = rule.style.getPropertyValue(name);
            if (size.endsWith('px')) rule.style.setProperty(name, `${Number.parseFloat(size) * 1.33}px`);
          }
  });

async function takePictures(address: string, names: string[]) {
  const folder = mkdtempSync(join(tmpdir(), 'gallery-pictures-'));
  const browser = await openBrowser();
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  for (const name of names) {
    for (const look of ['light', 'dark', 'large']) {
      await page.goto('about:blank');
      await page.goto(`${address}#${encodeURIComponent(name)}/${look}`);
      await page.waitForTimeout(600);
      if (look === 'large') {
        await enlargeText(page);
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
  const folder = buildGallery();
  const { address, stop } = await serveGallery(folder, names.length ? 0 : Number(process.env.PORT ?? 0));
  if (names.length) {
    await takePictures(address, names);
    stop();
  } else {
    console.log(`The gallery is at ${address}`);
  }
}

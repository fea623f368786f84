// Plays the web editor of the service, which the app shows in a page and drives by scripts.
import { randomUUID } from 'node:crypto';
import type { Api } from '../env.ts';
import { bridgeOf, prepare, type Setup } from './bridge.ts';
import { documentOf } from './document.ts';
import { Editor, merged, Signal } from './Editor.ts';
import { contents, styles } from './elements.ts';
import { sidebars, texts } from './sidebars.ts';
import { styleOf, viewOf } from './view.ts';

const style = `
  :root { color-scheme: light dark; background: light-dark(#f2f4f7, #161a21); }
  body { max-width: 600px; margin: 0 auto; padding: 8px; }
  .element { position: relative; overflow-wrap: anywhere; -webkit-tap-highlight-color: transparent; }
  .element > div { outline: none; }
  .selected::after { content: ""; position: absolute; inset: 0; outline: 2px solid #00a2ff; pointer-events: none; }
  .yre-button { padding: 8px 24px; }
  .yre-button > div { display: inline-block; }
  .yre-image > img { max-width: 100%; height: auto; vertical-align: top; }
  .yre-image > img[src=""] { content: url('data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="600" height="400"/>'); background: #d5dde4; }`;

const setup: Setup = { styles, contents, sidebars, texts };
const template = { seed: 'template', brand: 'Your company', frame: 'mail', blocks: [{ title: 'Your headline' }, { text: 'Your text' }, { button: 'Your button' }] } as const;

export function editorPageApi(app: Api) {
  app.get('/apps', (c) => {
    const { origin } = new URL(c.req.url);
    const nonce = randomUUID();
    // Nothing runs that a message has brought along.
    c.header('Content-Security-Policy', `script-src 'nonce-${nonce}' 'unsafe-eval'`);
    // The functions go there as they are written here: they use nothing but each other.
    return c.html(`<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Message editor</title><style>${style}</style><body></body>
<script nonce="${nonce}">
${[styleOf, viewOf, merged, Signal, Editor, bridgeOf, prepare].join('\n')}
prepare((content) => bridgeOf(new Editor(JSON.parse(content), viewOf), ${json(setup)}), ${json(documentOf(template, origin))});
</script></html>`);
  });
}

/** For a script in a page. */
const json = (value: object) => JSON.stringify(value).replaceAll('<', '\\u003c');

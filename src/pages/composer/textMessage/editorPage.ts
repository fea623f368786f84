// The page in which a message is written: the message itself, whose body takes the cursor.
import { getRandomBytes } from 'expo-crypto';
import { pageModule, pageSide } from '../../../platform/PageScripts';
import * as editorScript from './script/editorScript';
import type { MessageSource } from './source/MessageSource';

/** With four ids a rule counts more than any that the message brings along, see `showStyles`. */
const style = `
  :root { color-scheme: only light !important; font-family: Arial, sans-serif, no-font; }
  body { min-height: calc(100vh - 32px); box-sizing: border-box; outline: none; }
  body:not([leftmargin], [marginwidth]) { margin: 16px; }
  :is(a[*|href] img, #a#b#c#d) { display: inline !important; }
  :where(a[data-source-href]) { color: -webkit-link; text-decoration: underline; }
  body[data-hint]::before { content: attr(data-hint); position: absolute; color: #7990a1; pointer-events: none; }`;

export function editorPage(message: MessageSource, hint: string): string {
  const nonce = getRandomBytes(16).join('');
  // Only these scripts run: none that the message has hidden somewhere.
  const policy = `default-src 'none'; script-src 'nonce-${nonce}' 'unsafe-eval'; style-src * 'unsafe-inline'; img-src * data:; font-src * data:; form-action 'none'`;
  return message.forEditor(`<meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width"><style>${style}</style>
<script nonce="${nonce}">${pageSide}
const editor = ${pageModule(editorScript)};
addEventListener('DOMContentLoaded', () => editor.start(${JSON.stringify(hint)}));</script>`);
}

// The page in which a message is written: the message itself, whose body takes the cursor.
// The app's scripts call `editor` there, and `EditorState` comes back whenever it changes.
import { getRandomBytes } from 'expo-crypto';
import { pageSide } from '../../../platform/PageScripts';
import { clipboard } from './editorClipboard';
import { guards } from './editorGuards';
import { lines } from './editorLines';
import { looks } from './editorLooks';
import { output } from './editorOutput';
import { selections } from './editorSelection';
import { typing } from './editorTyping';
import type { MessageSource } from './source/MessageSource';

export interface EditorState {
  /** False until the user has changed something. */
  isEdited: boolean;
  isEmpty: boolean;
  // The rest is what holds at the cursor.
  /** Commands whose effect is on. */
  on: string[];
  /** The tag of the paragraph. */
  block: string;
  /** The font and those in its place. */
  font: string;
  /** In pixels. */
  size: number;
  color: string;
  background: string;
  /** Where the link leads. */
  link?: string;
  /** Told once, when a picture was pasted that the message can't take. */
  refusesPicture?: boolean;
}

/** In pixels: what the browser's command for sizes calls 1 to 6. */
export const fontSizes = [10, 13, 16, 18, 24, 32];

const style = `
  :root { color-scheme: only light !important; font-family: Arial, sans-serif, no-font; }
  body { min-height: calc(100vh - 32px); box-sizing: border-box; outline: none; }
  body:not([leftmargin], [marginwidth]) { margin: 16px; }
  [data-lines] :is(a, b, em, font, i, span, strong, u) { display: inline !important; }
  [data-lines], [data-lines] [data-frame] { display: table-cell !important; }
  a[*|href] img, [data-links] :is(a, img) { display: inline !important; }
  :where(a[data-source-href]) { color: -webkit-link; text-decoration: underline; }
  body[data-hint]::before { content: attr(data-hint); position: absolute; color: #7990a1; pointer-events: none; }`;

const script = (hint: string) => `
  const toggles = ['bold', 'italic', 'underline', 'strikeThrough', 'superscript', 'subscript', 'insertUnorderedList', 'insertOrderedList',
    'justifyLeft', 'justifyCenter', 'justifyRight', 'justifyFull'];
  const here = () => {
    const { anchorNode, anchorOffset, isCollapsed } = getSelection();
    return elementAt(!isCollapsed && anchorNode.childNodes[anchorOffset] || anchorNode || document.body);
  };
  const linkHere = () => here().closest('a[data-source-href]');
  // Mail programs warn of a link whose text is another address.
  const showsAddress = (link) => {
    const [text, address] = [link.textContent, link.dataset.sourceHref].map((one) => one.replaceAll(holder, '').trim().replace(/^(mailto:|https?:\\/\\/)|\\/$/g, ''));
    return text !== '' && text === address;
  };
  let isEdited = false;
  let isEmpty;
  let told;

  // The command only knows its own sizes. It is asked all the same, since it also knows the one that was chosen for what comes next.
  function sizeHere() {
    const sizes = ${JSON.stringify([...fontSizes, 48])};
    const real = parseFloat(getComputedStyle(here()).fontSize);
    const nearest = sizes.find((size, i) => !(2 * real >= size + sizes[i + 1]));
    const known = sizes[document.queryCommandValue('fontSize') - 1] ?? nearest;
    return Math.round(known === nearest ? real : known);
  }

  function look() {
    isEmpty = !document.body.innerText.replaceAll(holder, '').trim() && !document.body.querySelector('img, table, hr');
    if (isEmpty) document.body.dataset.hint = ${JSON.stringify(hint)};
    else delete document.body.dataset.hint;
    tell();
  }

  function follow() {
    isEdited = true;
    look();
  }

  function tell(news) {
    const value = (command) => document.queryCommandValue(command);
    const state = JSON.stringify({
      isEdited, isEmpty, on: toggles.filter((command) => document.queryCommandState(command)), block: value('formatBlock'),
      font: value('fontName') || getComputedStyle(here()).fontFamily, size: sizeHere(), color: value('foreColor'), background: value('backColor'),
      link: linkHere()?.dataset.sourceHref, ...news,
    });
    if (news || state !== told) MobileBridge.postMessage(told = state);
  }

  const editor = {
    // Commands, and nothing else, can be taken back by the system's undo.
    run(command, value) {
      selected();
      const isLook = /bold|color|font|italic|script|strike|underline/i.test(command);
      if (!isLook) endWord();
      // Mail programs know the old tags for letters, but need styles for colours and fonts.
      run('styleWithCSS', /color|font/i.test(command));
      if (command === 'insertText') {
        takeWholeFields();
        write(value);
      } else if (/dent|List|Block/.test(command)) runOnLines(command, value);
      else if (isLook) choose(command, value);
      else run(command, value);
      tell();
    },
    link(address) {
      const selection = selected();
      takeWholeFields();
      const old = linkHere();
      const text = address.replace(/^mailto:/, '');
      // Only what stands in line gets a link.
      document.body.dataset.links = '';
      if (old && address && showsAddress(old)) {
        const link = old.cloneNode(true);
        link.dataset.sourceHref = address;
        const shown = [...link.querySelectorAll('*')].findLast((element) => element.textContent === link.textContent) ?? link;
        shown.textContent = text;
        selection.getRangeAt(0).selectNode(old);
        editor.run('insertHTML', link.outerHTML);
      } else if (old && address) {
        old.dataset.sourceHref = address;
        follow();
      } else if (old) {
        selection.selectAllChildren(old);
        editor.run('unlink');
      } else if (selection.isCollapsed) {
        editor.run('insertHTML', Object.assign(document.createElement('a'), { href: address, textContent: text }).outerHTML);
      } else {
        editor.run('createLink', address);
      }
      delete document.body.dataset.links;
      selection.collapseToEnd();
    },
    html: wholeMessage,
  };

  addEventListener('DOMContentLoaded', () => {
    guard();
    document.body.contentEditable = true;
    run('defaultParagraphSeparator', 'div');
    // What comes from another message brings styles along that this one doesn't have.
    document.body.addEventListener('input', ({ inputType }) => inputType.startsWith('insertFrom') && hideStyles());
    document.body.addEventListener('input', followHistory);
    document.body.addEventListener('input', follow);
    document.addEventListener('selectionchange', () => tell());
    // No cursor stands in a picture.
    addEventListener('click', ({ target }) => target.matches('img') && selected().getRangeAt(0).selectNode(target));
    // Who comes back from a choice goes on writing where the cursor was.
    addEventListener('focus', () => document.body.contains(getSelection().anchorNode) && document.body.focus({ preventScroll: true }));
    look();
  });`;

export function editorPage(message: MessageSource, hint: string): string {
  const nonce = getRandomBytes(16).join('');
  // Only these scripts run: none that the message has hidden somewhere.
  const policy = `default-src 'none'; script-src 'nonce-${nonce}' 'unsafe-eval'; style-src * 'unsafe-inline'; img-src * data:; font-src * data:; form-action 'none'`;
  return message.forEditor(`<meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width"><style>${style}</style>
<script nonce="${nonce}">${pageSide}${looks}${selections}${lines}${typing}${clipboard}${guards}${output}${script(hint)}</script>`);
}

import { headings, lists, tagHere } from './blocks';
import { linkHere } from './links';
import { here, holder } from './selection';

/** What the editor tells the app. */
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

declare const MobileBridge: { postMessage: (text: string) => void };

const toggles = ['bold', 'italic', 'underline', 'strikeThrough', 'superscript', 'subscript', 'insertUnorderedList', 'insertOrderedList',
  'justifyLeft', 'justifyCenter', 'justifyRight', 'justifyFull'];
let isEdited = false;
let isEmpty = true;
let hint = '';
let told = '';

/** In pixels: what the browser's command for sizes calls 1 to 7. */
const sizes = [10, 13, 16, 18, 24, 32, 48];

/** The command only knows its own sizes. It is asked all the same, since it also knows the one that was chosen for what comes next. */
function sizeHere(): number {
  const real = Number.parseFloat(getComputedStyle(here()).fontSize);
  const nearest = sizes.find((size, i) => !(2 * real >= size + (sizes[i + 1] ?? Infinity)));
  const known = sizes[Number(document.queryCommandValue('fontSize')) - 1] ?? nearest;
  return Math.round(known === nearest || !known ? real : known);
}

const isOn = (command: string) => (command in lists ? tagHere('ol, ul') === lists[command] : document.queryCommandState(command));

export function tell(news?: Partial<EditorState>) {
  const value = (command: string) => document.queryCommandValue(command);
  const state: EditorState = {
    isEdited, isEmpty, on: toggles.filter(isOn), block: tagHere(headings) ?? 'div',
    font: value('fontName') || getComputedStyle(here()).fontFamily, size: sizeHere(), color: value('foreColor'), background: value('backColor'),
    link: linkHere()?.dataset.sourceHref, ...news,
  };
  const text = JSON.stringify(state);
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- the app's own, not a window's
  if (news || text !== told) MobileBridge.postMessage(told = text);
}

function checkText() {
  isEmpty = !document.body.innerText.replaceAll(holder, '').trim() && !document.body.querySelector('img, table, hr');
  if (isEmpty) document.body.dataset.hint = hint;
  else delete document.body.dataset.hint;
  tell();
}

/** What an empty message asks for. */
export function begin(emptyHint: string) {
  hint = emptyHint;
  checkText();
}

export function follow() {
  isEdited = true;
  checkText();
}

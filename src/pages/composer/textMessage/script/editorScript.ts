// The script that runs in the page in which a message is written. The app's scripts call what it exports, and `EditorState` comes back whenever it changes.
import { copy, paste } from './clipboard';
import { beginStep, endStep, followTyping, redo, startHistory, undo, unnoted, withdraw } from './history';
import { beginBelow, deleteAbove, followLine, leavePicture } from './lineBelow';
import { runOnLines } from './lines';
import { hideLinks } from './links';
import { followText, forgetChange, leaveLink } from './linkText';
import { choose, chooseAgain, chooseAll, chooseBehindWord, forgetChoices } from './looks';
import { wholeMessage } from './output';
import { giveUpOld, goBehindField, keepNextLine, noteWord, replaceFields } from './replacing';
import { endSelection, getSelected, goToMessage, run as runCommand, takeWholeFields } from './selection';
import { setLink } from './setLink';
import { begin, follow, tell } from './state';
import { fit, showPastedStyles, showStyles } from './styles';
import { chooseSize, keepSize, notePlace, sizePasted } from './textSize';
import { endWord, goToPlace, keepPlace, write } from './typing';

/** Runs one of the browser's commands for texts, or what stands here in its place. */
export function run(command: string, value = '') {
  if (command === 'undo' || command === 'redo') return travel(command === 'undo' ? undo : redo);
  goToMessage();
  followLine();
  forgetChoices();
  const isLook = /bold|color|font|italic|script|strike|underline/i.test(command);
  if (!isLook) endWord();
  beginStep();
  if (command === 'insertText') {
    takeWholeFields();
    write(value);
  } else if (isLook) choose(command, value);
  else {
    if (/block|dent|list/i.test(command)) runOnLines(command, value);
    else runCommand(command, value);
    chooseAll();
  }
  endStep();
  // Without a selected text a look changes nothing yet.
  if (isLook) tell();
  else follow();
}

export function html() {
  withdraw();
  return unnoted(wholeMessage);
}

export function link(address: string) {
  goToMessage();
  endWord();
  beginStep();
  setLink(address);
  endStep();
  follow();
}

function travel(change: () => boolean) {
  endWord();
  if (change()) follow();
}

/** A browser asks for it only while it has something to undo itself. */
function travelByKeys(event: KeyboardEvent) {
  const [key, isBack] = [event.key.toLowerCase(), !event.shiftKey];
  if (!(event.ctrlKey || event.metaKey) || event.altKey || !(key === 'z' || (key === 'y' && isBack))) return;
  event.preventDefault();
  travel(key === 'z' && isBack ? undo : redo);
}

function travelByBrowser(event: InputEvent) {
  if (!event.inputType.startsWith('history')) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  travel(event.inputType === 'historyUndo' ? undo : redo);
}

function followCursor() {
  forgetChange();
  forgetChoices();
  followLine();
  tell();
}

/** The hint shows in an empty message. */
export function start(hint: string) {
  for (const sheet of document.styleSheets) fit(sheet);
  showStyles();
  Object.assign(document.body, { contentEditable: 'true', role: 'textbox', ariaMultiLine: 'true', ariaLabel: hint });
  runCommand('defaultParagraphSeparator', 'div');

  // Each goes by the cursor, or the selection, as those before it have left it.
  for (const prepare of [
    travelByBrowser, deleteAbove, followTyping, hideLinks, replaceFields, chooseSize, chooseAgain, giveUpOld, keepNextLine, keepPlace, notePlace, paste, leaveLink,
  ]) addEventListener('beforeinput', prepare);
  for (const react of [hideLinks, showPastedStyles, sizePasted, goToPlace, goBehindField, chooseBehindWord, keepSize, followText, endStep, follow]) addEventListener('input', react as EventListener);
  for (const name of ['compositionstart', 'input']) addEventListener(name, noteWord);
  addEventListener('compositionstart', followTyping);
  addEventListener('keydown', travelByKeys);
  for (const name of ['copy', 'cut'] as const) addEventListener(name, copy);
  document.addEventListener('selectionchange', followCursor);
  addEventListener('mousedown', endSelection);
  // Where nothing can be edited a link would lead away.
  addEventListener('click', (event) => event.preventDefault(), true);
  addEventListener('click', beginBelow);
  addEventListener('click', leavePicture);
  // Who comes back from a choice goes on writing where the cursor was.
  addEventListener('focus', () => document.body.contains(getSelected().anchorNode) && document.body.focus({ preventScroll: true }));
  begin(hint);
  startHistory();
}

// Looks that were chosen for the next letters. A browser forgets them, or gives them to the word before, when a phone's keyboard writes that once more.
import { headings } from './blocks';
import { endsAt, getSelected, here, isCursorAt, run } from './selection';
import { makeReadable } from './textSize';

interface Choice {
  command: string;
  value?: string;
  isOn: boolean;
  isInHeading: boolean;
}
let chosen: Choice[] = [];
/** Where the cursor was then. */
let place: { node?: Node | null; offset?: number } = {};

const isInHeading = () => here().closest(headings) !== null;

export function choose(command: string, value?: string) {
  run(command, value);
  const { isCollapsed, anchorNode: node, anchorOffset: offset } = getSelected();
  if (!isCollapsed) return;
  chosen = [...chosen.filter((one) => one.command !== command), { command, value, isOn: document.queryCommandState(command), isInHeading: isInHeading() }];
  place = { node, offset };
}

/** Once the cursor has moved, which a browser may tell late. */
export function forgetChoices() {
  if (!isCursorAt(place)) chosen = [];
}

/** Where the cursor has come since. There it may be in a heading, which is bold by itself, or no longer in one. */
export function chooseAll() {
  const isNowInHeading = isInHeading();
  for (const { command, value, isOn, isInHeading: wasInHeading } of chosen) {
    const isMeant = command === 'bold' && isNowInHeading !== wasInHeading ? isNowInHeading : isOn;
    if (value || document.queryCommandState(command) !== isMeant) run(command, value);
  }
  const { anchorNode: node, anchorOffset: offset } = getSelected();
  place = { node, offset };
}

let isTiny = false;
/** Whether what was chosen is for what comes behind this change. */
let isForNext = false;

/** Before something is written. */
export function chooseAgain({ data }: Pick<InputEvent, 'data'>) {
  if (!endsAt(place)) chosen = [];
  // In many letters a text beside a picture has no size.
  isTiny = Boolean(data) && !Number.parseFloat(getComputedStyle(here()).fontSize);
  if (isTiny) run('fontSize', '3');
  // A keyboard selects the word that it writes once more. Selected anew, that keeps its own look.
  const selection = getSelected();
  const { anchorNode, anchorOffset, focusNode, focusOffset, isCollapsed } = selection;
  const word = String(selection);
  isForNext = isCollapsed ? !data : data === word || !data?.startsWith(word);
  if (chosen.length > 0 && !isCollapsed && isForNext && anchorNode && focusNode) selection.setBaseAndExtent(anchorNode, anchorOffset, focusNode, focusOffset);
  if (!isCollapsed) return;
  chooseAll();
  if (!isForNext) chosen = [];
}

/** Once it is written: what was chosen waits behind a repeated word, and in the next line. */
export function chooseBehindWord() {
  if (isForNext) chooseAll();
  if (isTiny) makeReadable(here());
}

// Looks that were chosen for the next letters. A browser forgets them, or gives them to the word before, when a phone's keyboard writes that once more.
import { getSelected, here, isCursorAt, run } from './selection';
import { makeReadable } from './textSize';

interface Choice {
  command: string;
  value?: string;
  isOn: boolean;
}
let chosen: Choice[] = [];
/** Where the cursor was then. */
let place: { node: Node | null; offset: number } | undefined;
let isRepeating = false;

export function choose(command: string, value?: string) {
  run(command, value);
  const { isCollapsed, anchorNode: node, anchorOffset: offset } = getSelected();
  if (!isCollapsed) return;
  chosen = [...chosen.filter((one) => one.command !== command), { command, value, isOn: document.queryCommandState(command) }];
  place = { node, offset };
}

export function forgetChoices() {
  if (!isCursorAt(place ?? {})) chosen = [];
}

function chooseAll() {
  for (const { command, value, isOn } of chosen) if (value || document.queryCommandState(command) !== isOn) choose(command, value);
}

/** What is written beside a picture has no size in many letters, so it gets one. */
let isTiny = false;
function giveSize() {
  isTiny = !Number.parseFloat(getComputedStyle(here()).fontSize);
  if (isTiny) run('fontSize', '3');
}

/** Before something is written. A keyboard selects the word that it writes once more: selected anew, that keeps its own look. */
export function chooseAgain({ inputType, data }: Pick<InputEvent, 'inputType' | 'data'>) {
  if (inputType.startsWith('insert')) giveSize();
  const selection = getSelected();
  const { anchorNode, anchorOffset, focusNode, focusOffset, isCollapsed } = selection;
  const word = String(selection);
  isRepeating = !isCollapsed && chosen.length > 0 && (data === word || !data?.startsWith(word));
  if (isRepeating && anchorNode && focusNode) selection.setBaseAndExtent(anchorNode, anchorOffset, focusNode, focusOffset);
  if (!isCollapsed) return;
  forgetChoices();
  chooseAll();
  chosen = [];
}

/** Once it is written. What was chosen waits behind such a word. */
export function chooseBehindWord() {
  if (isRepeating) chooseAll();
  if (isTiny) makeReadable(here());
}

// Looks that were chosen for the next letters. A browser forgets them, or gives them to the word before, when a phone's keyboard writes that once more.
import { headings } from './blocks';
import { endsAt, getSelected, here, isCursorAt, run } from './selection';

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

/** Whether what was chosen is for what comes behind this change. */
let isForNext = false;

/** A keyboard selects the word that it writes once more. Selected anew, that keeps its own look. */
function selectAnew() {
  const { anchorNode, anchorOffset, focusNode, focusOffset } = getSelected();
  if (anchorNode && focusNode) getSelected().setBaseAndExtent(anchorNode, anchorOffset, focusNode, focusOffset);
}

/** Before something is written. */
export function chooseAgain({ data }: Pick<InputEvent, 'data'>) {
  if (!endsAt(place)) chosen = [];
  const { isCollapsed } = getSelected();
  const word = String(getSelected());
  isForNext = isCollapsed ? !data : data === word || !data?.startsWith(word);
  if (isCollapsed) {
    chooseAll();
    if (!isForNext) chosen = [];
  } else if (isForNext && chosen.length > 0) selectAnew();
}

/** Once it is written: what was chosen waits behind a repeated word, and in the next line. */
export function chooseBehindWord() {
  if (isForNext) chooseAll();
}

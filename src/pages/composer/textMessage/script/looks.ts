// Looks that were chosen for the next letters. They are lost when the keyboard writes the word before them once more.
import { getSelected, isCursorAt, run } from './selection';

interface Choice {
  node: Node | null;
  offset: number;
  command: string;
  value?: string;
  isOn: boolean;
}
let chosen: Choice[] = [];

export function choose(command: string, value?: string) {
  run(command, value);
  const { isCollapsed, anchorNode: node, anchorOffset: offset } = getSelected();
  if (isCollapsed) chosen = [...chosen.filter((one) => one.command !== command), { node, offset, command, value, isOn: document.queryCommandState(command) }];
}

export function chooseAgain() {
  if (!getSelected().isCollapsed) return;
  for (const { command, value, isOn } of chosen.filter(isCursorAt)) if (value || document.queryCommandState(command) !== isOn) choose(command, value);
  chosen = [];
}

export function forgetChoices() {
  chosen = chosen.filter(isCursorAt);
}

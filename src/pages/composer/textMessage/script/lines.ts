// Changes lines: to headings, lists and paragraphs, and how far they are indented.
// By itself a browser gathers all that it changes in the place of the first line, so here each line has commands of its own.
import { elementAt, getSelected, isText, keepSelection, run, textsAnd } from './selection';

const headings = 'h1, h2, h3, h4, h5, h6';

/** Each text, picture or line break that is selected and shows. */
function selectedParts(): Node[] {
  const selected = getSelected().getRangeAt(0);
  const parts = [];
  const nodes = textsAnd(NodeFilter.SHOW_ELEMENT);
  while (nodes.nextNode()) {
    const node = nodes.currentNode;
    const part = new Range();
    part.selectNodeContents(node);
    const isSelected = selected.compareBoundaryPoints(Range.START_TO_END, part) > 0 && selected.compareBoundaryPoints(Range.END_TO_START, part) < 0;
    const isPart = isText(node) ? /[^ \t\r\n]/.test(node.data) : elementAt(node).matches('br, hr, img');
    if (isSelected && isPart && elementAt(node).checkVisibility() && !elementAt(node).matches('option, textarea')) parts.push(node);
  }
  return parts;
}

/** Each by its first text or line break. */
function selectedLines(): Node[] {
  const selection = getSelected();
  let last: Range | undefined;
  return selectedParts().filter((part) => {
    selection.collapse(part, 0);
    selection.modify('move', 'backward', 'paragraphboundary');
    const start = selection.getRangeAt(0).cloneRange();
    const isNew = last?.compareBoundaryPoints(Range.START_TO_START, start) !== 0;
    last = start;
    // A picture isn't one: a command would take its cell along.
    return isNew && !(part instanceof Element && part.matches('hr, img'));
  });
}

/** A command takes apart what is around a line, up to the next cell of a table. */
function runWithin(command: string, value?: string) {
  const selection = getSelected();
  const element = elementAt(selection.anchorNode!);
  const holdsLines = (one: HTMLElement) => !one.matches(`li, ol, p, ul, ${headings}`) && one.textContent && one.querySelector(`br, div, li, p, table, ${headings}`);
  let frame = (command === 'outdent' && element.closest('blockquote')?.parentElement) || element;
  while (!frame.matches('body, td, th') && !holdsLines(frame)) frame = frame.parentElement!;
  if (command === 'formatBlock') frame = element.closest('li') ?? frame;
  frame.dataset.frame = '';
  run(command, value);
  for (const one of [frame, ...document.querySelectorAll<HTMLElement>('[data-frame]')]) delete one.dataset.frame;
  // A browser loses it on an empty line at the start.
  if (frame.isConnected && !frame.contains(selection.anchorNode)) selection.collapse(frame.firstChild, 0);
}

/** The first line that leaves a list or a quote would go on behind a text before it. */
function endLineBefore(list: Element) {
  const selection = getSelected();
  const { anchorNode, anchorOffset } = selection;
  selection.modify('move', 'backward', 'paragraphboundary');
  selection.modify('move', 'backward', 'character');
  const before = selection.anchorNode!;
  const blockOf = (element: Element | null) => element?.closest(`body, div, li, p, td, th, ${headings}`);
  if (isText(before) && !list.contains(before) && !list.parentElement?.closest('li') && blockOf(before.parentElement) === blockOf(list.parentElement)) {
    run('insertHTML', '<br>');
  }
  selection.collapse(anchorNode, anchorOffset);
}

function runOnLine(command: string, value?: string) {
  const { anchorNode } = getSelected();
  if (!anchorNode) return;
  const element = elementAt(anchorNode);
  const [isHeading, isList] = [element.closest(headings), /List/.test(command)];
  const list = element.closest(isList ? 'ol, ul' : 'blockquote, ol, ul');
  const isAt = (places: string) => anchorNode instanceof Element && anchorNode.matches(places);
  // Around a picture it would take the link or the cell along, and an empty line in a cell can't be indented.
  if ((isAt('a, td, th') && element.querySelector('img')) || (command === 'indent' && isAt('td, th, :is(td, th) > br'))) return;
  const isDone = { formatBlock: value === 'div' ? !isHeading : value && element.closest(value), outdent: !list }[command];
  if (isDone) return;
  if (list && (isList || command === 'outdent')) endLineBefore(list);
  // A list would keep a heading's size, and a line that leaves a quote would pass the others of its paragraph.
  if (isList ? isHeading && !list : command === 'outdent' && element.closest('p')?.querySelector('br')) keepSelection(() => runWithin('formatBlock', 'div'));
  runWithin(command, value);
}

export function runOnLines(command: string, value?: string) {
  const selection = getSelected();
  const isOn = () => document.queryCommandState(command);
  const goTo = (line: Node) => selection.collapse(line, isText(line) ? Math.max(line.data.search(/\S/), 0) : 0);
  // Meanwhile the whole message counts as a cell, and no button as a paragraph.
  document.body.dataset.lines = '';
  keepSelection(() => {
    const lines = selection.isCollapsed ? [] : selectedLines();
    if (lines.length === 0) return runOnLine(command, value);
    const areOn = lines.every((line) => goTo(line) ?? isOn());
    // What a list item holds is indented with it.
    const items = lines.map((line) => /dent/.test(command) && elementAt(line).closest('li'));
    const goesAlong = (line: Node, i: number) => items.slice(0, i).some((item) => item && item.contains(line));
    // From the last one: so all become one list.
    for (const line of lines.filter((one, i) => !goesAlong(one, i)).reverse()) {
      goTo(line);
      if (isOn() === areOn) runOnLine(command, value);
    }
  });
  delete document.body.dataset.lines;
}

// Undo and redo. Whatever changes in the message is noted, and taken back change by change, last first: so texts, pictures and attributes
// are the same ones as before. A browser's own undo only knows what its commands and its typing have done.
import { getSelected } from './selection';

/** Takes something back, and hands over what does it again. */
type Change = () => Change;

interface Step {
  changes: Change[];
  /** What was selected before and after it. */
  before: Points;
  after: Points;
}
type Points = Parameters<Selection['setBaseAndExtent']> | undefined;

const [done, undone]: [Step[], Step[]] = [[], []];
const most = 200;
/** The last one of `done`, while changes belong to it. */
let current: Step | undefined;
let before: Points;

const text = (node: CharacterData, old: string): Change => () => {
  const { data } = node;
  node.data = old;
  return text(node, data);
};
const attribute = (element: Element, name: string, old: string | null): Change => () => {
  const value = element.getAttribute(name);
  if (old === null) element.removeAttribute(name);
  else element.setAttribute(name, old);
  return attribute(element, name, value);
};
const place = (node: ChildNode, parent: Node | null, next: Node | null): Change => () => {
  const { parentNode, nextSibling } = node;
  if (parent) parent.insertBefore(node, next);
  else node.remove();
  return place(node, parentNode, nextSibling);
};

/** Texts that have changed since the step began. Only what they were before that comes back. */
const changed = new Set<Node>();

/** The editor's own: links for a moment, and the hint in an empty message. */
const passing = ['href', 'data-hint'];

function changesIn({ type, target, attributeName, oldValue, addedNodes, removedNodes, nextSibling }: MutationRecord): Change[] {
  if (type === 'characterData') {
    if (changed.has(target)) return [];
    changed.add(target);
    return [text(target as CharacterData, oldValue ?? '')];
  }
  if (type === 'attributes') return passing.includes(attributeName!) ? [] : [attribute(target as Element, attributeName!, oldValue)];
  const [added, removed] = [addedNodes, removedNodes].map((nodes) => Array.from(nodes as NodeListOf<ChildNode>));
  return [...removed!.reverse().map((node) => place(node, target, nextSibling)), ...added!.map((node) => place(node, null, null))];
}

/** An element that came for the next change, and is taken back along with it. */
let prepared: ChildNode | undefined;

function note(records: MutationRecord[]) {
  const changes = records.flatMap(changesIn);
  if (changes.length === 0) return;
  if (!current) {
    current = { changes: [], before, after: before };
    done.push(current);
    if (done.length > most) done.shift();
    undone.length = 0;
  }
  if (prepared) current.changes.push(place(prepared, null, null));
  prepared = undefined;
  current.changes.push(...changes);
}
const observer = new MutationObserver(note);

function selectedPoints(): Points {
  const { anchorNode, anchorOffset, focusNode, focusOffset } = getSelected();
  return anchorNode && focusNode ? [anchorNode, anchorOffset, focusNode, focusOffset] : undefined;
}

/** For what stands in the message only for a moment. */
export function unnoted<Result>(change: () => Result): Result {
  note(observer.takeRecords());
  const result = change();
  observer.takeRecords();
  return result;
}

/** By itself this is no step. */
export function prepare(element: ChildNode, insert: () => void) {
  unnoted(insert);
  prepared = element;
}

/** Unless something has changed since. */
export function withdraw() {
  unnoted(() => prepared?.remove());
  prepared = undefined;
}

/** Once the cursor is elsewhere, which a browser may tell late. Tells whether it has just left. */
export function leavePrepared(): boolean {
  const { anchorNode, isCollapsed } = getSelected();
  const hasLeft = prepared !== undefined && !(isCollapsed && prepared.contains(anchorNode));
  if (hasLeft) withdraw();
  return hasLeft;
}

/** What changes from here on is taken back at once. */
export function beginStep() {
  note(observer.takeRecords());
  leavePrepared();
  current = undefined;
  changed.clear();
  before = selectedPoints();
  typedAt = -Infinity;
}

/** After each change: there a redo leads back to. */
export function endStep() {
  note(observer.takeRecords());
  if (current) current.after = selectedPoints();
}

/** Tells whether there was something to go back or forth to. */
function travel(from: Step[], to: Step[]): boolean {
  withdraw();
  beginStep();
  const step = from.pop();
  if (!step) return false;
  to.push({ changes: step.changes.reverse().map((change) => change()), before: step.after, after: step.before });
  observer.takeRecords();
  if (step.before) getSelected().setBaseAndExtent(...step.before);
  return true;
}
export const undo = () => travel(done, undone);
export const redo = () => travel(undone, done);

/** In milliseconds: who stops for so long has written something whole. */
const pause = 1000;
let typedAt = -Infinity;

/** A keyboard selects the word that it composes, up to the cursor. */
function isWhereTyped(isComposing = false): boolean {
  const [points, last] = [selectedPoints(), current?.after];
  return Boolean(points && last?.every((point, i) => point === points[i] || (isComposing && i < 2)));
}

/** What is typed in one go is a step, up to the next line. A word that a keyboard composes stays whole. */
export function followTyping({ type, timeStamp, inputType, isComposing, data }: Event & Partial<InputEvent>) {
  const isTyping = isComposing || type === 'compositionstart' || /^(deleteContent|insertText|insertCompositionText)/.test(inputType ?? '');
  const goesOn = isComposing || timeStamp - typedAt < pause;
  if (!isTyping || !goesOn || !isWhereTyped(isComposing)) {
    beginStep();
    // Where a word only grows the user had selected nothing.
    if (before && inputType && data?.startsWith(String(getSelected()))) before.splice(0, 2, before[2], before[3]);
  }
  typedAt = isTyping ? timeStamp : -Infinity;
}

export function startHistory() {
  observer.observe(document.body, { subtree: true, childList: true, attributeOldValue: true, characterDataOldValue: true });
}

// Many builders give their cells no size of letters or lines, against gaps around pictures. There a text couldn't be seen.
import { elementAt, here, isText, run, textsAnd } from './selection';

const usual: Record<string, number> = { H1: 32, H2: 24, H3: 19, H4: 16, H5: 13, H6: 11 };
const sizeOf = (element: Element) => Number.parseFloat(getComputedStyle(element).fontSize);
const isReadable = (element: Element) => sizeOf(element) > 0 && Number.parseFloat(getComputedStyle(element).lineHeight) !== 0;

export function makeReadable(element: HTMLElement, sizeAround = 16) {
  const size = sizeOf(element) || usual[element.tagName] || sizeAround;
  if (!sizeOf(element)) element.style.fontSize = `${size}px`;
  if (Number.parseFloat(getComputedStyle(element).lineHeight) < size) element.style.lineHeight = 'normal';
}

let isTiny = false;

/** Before something is written. */
export function chooseSize({ data }: Pick<InputEvent, 'data'>) {
  isTiny = Boolean(data) && !sizeOf(here());
  if (isTiny) run('fontSize', '3');
}

/** And after it. */
export function keepSize() {
  if (isTiny) makeReadable(here());
}

/** What the message had before something is pasted, and how large the letters at the cursor were. */
let old = { nodes: new Set<Node>(), size: 0 };

const allNodes = () => {
  const nodes = textsAnd(NodeFilter.SHOW_ELEMENT);
  const found = new Set<Node>();
  while (nodes.nextNode()) found.add(nodes.currentNode);
  return found;
};

export function notePlace({ inputType }: InputEvent) {
  if (inputType === 'insertFromPaste') old = { nodes: allNodes(), size: sizeOf(here()) || 16 };
}

/** What is pasted is as large as the letters at the cursor. */
export function sizePasted({ inputType }: InputEvent) {
  if (inputType !== 'insertFromPaste') return;
  for (const node of allNodes()) {
    let element = elementAt(node);
    if (!isText(node) || !node.data.trim() || old.nodes.has(node) || isReadable(element)) continue;
    if (old.nodes.has(element)) {
      element = document.createElement('span');
      node.before(element);
      element.append(node);
    }
    while (!isReadable(element.parentElement!) && !old.nodes.has(element.parentElement!)) element = element.parentElement!;
    if (!sizeOf(element)) element.style.fontSize = '';
    makeReadable(element, old.size);
  }
}

// A message's HTML on its way through an editor:
//   const message = new MessageSource(html);
//   show(message.forEditor(head));        each element carries its number, and nothing acts by itself
//   message.withBody(editedBody);         the HTML again, letter for letter as it was wherever nothing was edited
import { type DefaultTreeAdapterTypes as Tree, defaultTreeAdapter as tree, html as names, parse, serializeOuter } from 'parse5';

interface Range {
  from: number;
  to: number;
}
/** A piece of the source, and what stands there now. */
type Change = Range & { text: string };

const mark = 'data-source';
/** An empty one, which may stand wherever another can. */
const standIn = 'script';

export class MessageSource {
  /** A browser nests some tags in another way without one. */
  private readonly doctype: string;
  /** The doctype, when the message itself has none. */
  private readonly added: string;
  /** The closing tags at the end: a browser takes the blanks between them for a part of the text. */
  private readonly end: string;
  private readonly source: string;
  private readonly html: Tree.Element;
  private readonly elements: Tree.Element[] = [];

  constructor(html: string) {
    const own = parsed(html).childNodes.find(tree.isDocumentTypeNode);
    const { from, to } = own ? rangeOf(own) : { from: 0, to: 0 };
    this.doctype = html.slice(from, to) || '<!DOCTYPE html>';
    this.added = own ? '' : this.doctype;
    const end = html.toLowerCase().lastIndexOf('</body');
    const hasEnd = end >= 0 && /^<\/body\s*>\s*(<\/html\s*>\s*)?$/i.test(html.slice(end).replace(/<!--.*?-->/gs, ''));
    this.end = hasEnd ? html.slice(end) : '';
    this.source = this.added + html.slice(0, hasEnd ? end : undefined);
    this.html = htmlOf(this.source);
    this.prepare(this.html);
  }

  /** The whole document; `head` comes before everything that the message holds. */
  forEditor(head: string): string {
    return this.doctype + head + serializeOuter(this.html);
  }

  withBody(html: string): string {
    const body = bodyOf(this.html);
    const edited = bodyOf(htmlOf(`${this.doctype}<body>${html}`));
    const patched = this.patched({ from: 0, to: this.source.length }, this.changes(body, edited));
    // Where tags overlap, not every change has a place of its own in the source: the whole body is then written anew.
    const isRight = holdSame(bodyOf(new MessageSource(patched).html), edited);
    return (isRight ? patched : this.rewritten(body, edited)).slice(this.added.length) + this.end;
  }

  /** Numbers the elements, and puts an empty one in the place of what acts by itself or can't stand in an editor's document. */
  private prepare(parent: Tree.Element) {
    parent.childNodes = parent.childNodes.map((child) => {
      const element = this.isHeldBack(child) ? tree.createElement(standIn, names.NS.HTML, [{ name: 'type', value: 'text/plain' }]) : child;
      if (!tree.isElementNode(element)) return child;
      element.parentNode = parent;
      element.sourceCodeLocation = child.sourceCodeLocation;
      element.attrs = [{ name: mark, value: String(this.elements.push(element) - 1) }, ...element.attrs];
      this.prepare(element);
      return element;
    });
  }

  private isHeldBack(node: Tree.ChildNode): boolean {
    // `<![if !mso]>` means something to Outlook, and is a comment of another form for everybody else.
    if (tree.isCommentNode(node)) return !this.source.startsWith('<!--', rangeOf(node).from);
    return tree.isElementNode(node) && (['script', 'template'].includes(node.tagName) || node.attrs.some(({ name }) => name === 'http-equiv'));
  }

  /** What makes the source of one element say what the other holds. */
  private changes(was: Tree.Element, now: Tree.Element): Change[] {
    const old = was.childNodes;
    const changes: Change[] = [];
    let next = 0;
    let place = this.startOf(was);
    for (const child of now.childNodes) {
      const same = tree.isElementNode(child) ? this.original(child) : old[next]?.nodeName === child.nodeName ? old[next] : undefined;
      const found = same ? old.indexOf(same, next) : -1;
      if (same && found >= 0) {
        changes.push(...old.slice(next, found).map(cut), ...this.change(same, child));
        next = found + 1;
        place = rangeOf(same).to;
      } else {
        changes.push({ from: place, to: place, text: this.written(child) });
      }
    }
    return [...changes, ...old.slice(next).map(cut)];
  }

  private change(was: Tree.ChildNode, now: Tree.ChildNode): Change[] {
    if (!tree.isElementNode(was) || !tree.isElementNode(now)) return textOf(was) === textOf(now) ? [] : [{ ...rangeOf(was), text: serializeOuter(now) }];
    if (was.tagName === standIn) return [];
    const { startOffset: from = 0, endOffset: to = 0 } = was.sourceCodeLocation?.startTag ?? {};
    return [...(haveSameAttributes(was, now) ? [] : [{ from, to, text: tagsOf(now)[0] }]), ...this.changes(was, now)];
  }

  /** The element of the message that has become this one, or of which it is a part or a copy. */
  private original(element: Tree.Element): Tree.Element | undefined {
    const found = this.elements[Number(element.attrs.find(({ name }) => name === mark)?.value)];
    return found?.tagName === element.tagName ? found : undefined;
  }

  /** The HTML of what stands in a new place; written anew it only keeps what the editor never had. */
  private written(node: Tree.ChildNode, anew = false): string {
    if (!tree.isElementNode(node)) return serializeOuter(node);
    const original = this.original(node);
    if (original && (!anew || original.tagName === standIn)) return this.patched(rangeOf(original), this.change(original, node));
    const [start, end] = tagsOf(node);
    return start + node.childNodes.map((child) => this.written(child, anew)).join('') + end;
  }

  private rewritten(body: Tree.Element, edited: Tree.Element): string {
    return this.source.slice(0, this.startOf(body)) + edited.childNodes.map((child) => this.written(child, true)).join('');
  }

  private patched({ from, to }: Range, changes: Change[]): string {
    let done = from;
    const pieces = changes.map((change) => {
      const kept = this.source.slice(done, change.from);
      done = change.to;
      return kept + change.text;
    });
    return pieces.join('') + this.source.slice(done, to);
  }

  /** Where the content of an element starts. A browser adds elements that have no tags in the source. */
  private startOf({ sourceCodeLocation, childNodes }: Tree.Element): number {
    return sourceCodeLocation?.startTag?.endOffset ?? Math.min(this.source.length, ...childNodes.map((child) => rangeOf(child).from));
  }
}

const parsed = (source: string) => parse(source, { sourceCodeLocationInfo: true });
const htmlOf = (source: string) => parsed(source).childNodes.findLast(tree.isElementNode)!;
const bodyOf = (html: Tree.Element) => html.childNodes.findLast(tree.isElementNode)!;

/** An element without tags of its own reaches as far as what it holds. */
function rangeOf(node: Tree.ChildNode): Range {
  const { startOffset: from, endOffset: to } = node.sourceCodeLocation ?? {};
  if (from !== undefined && to !== undefined) return { from, to };
  const held = tree.isElementNode(node) ? node.childNodes.map(rangeOf) : [];
  return { from: held[0]?.from ?? 0, to: held.at(-1)?.to ?? 0 };
}

const cut = (node: Tree.ChildNode): Change => ({ ...rangeOf(node), text: '' });

const attributesOf = ({ attrs }: Tree.Element) => attrs.filter(({ name }) => name !== mark);

/** The start and the end tag. */
function tagsOf(element: Tree.Element): [string, string] {
  const end = `</${element.tagName}>`;
  const html = serializeOuter({ ...element, attrs: attributesOf(element), childNodes: [] });
  return html.endsWith(end) ? [html.slice(0, -end.length), end] : [html, ''];
}

/** Of a text or a comment. While others are edited, blanks at the edge of a text become such that don't break. */
const textOf = (node: Tree.ChildNode) => ('value' in node ? node.value.replaceAll('\u00A0', ' ') : 'data' in node ? node.data : '');

function haveSameAttributes(one: Tree.Element, other: Tree.Element): boolean {
  const [mine, others] = [attributesOf(one), attributesOf(other)];
  return mine.length === others.length && mine.every(({ name, value }, i) => name === others[i]?.name && value === others[i].value);
}

const holdSame = (one: Tree.Element, other: Tree.Element): boolean =>
  one.childNodes.length === other.childNodes.length && one.childNodes.every((child, i) => isSame(child, other.childNodes[i]!));

function isSame(one: Tree.ChildNode, other: Tree.ChildNode): boolean {
  if (one.nodeName !== other.nodeName) return false;
  if (!tree.isElementNode(one) || !tree.isElementNode(other)) return textOf(one) === textOf(other);
  return one.tagName === standIn || (haveSameAttributes(one, other) && holdSame(one, other));
}

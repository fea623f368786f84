import { type DefaultTreeAdapterTypes as Tree, defaultTreeAdapter as tree, html as names, Parser, Token, type TreeAdapterTypeMap } from 'parse5';

/** An attribute with the element's number in the message. */
export const mark = 'data-source';
/** An empty one, which may stand wherever another can. */
export const standIn = 'script';

/** A browser puts texts that stand between the rows of a table in front of it. Here they stay, as comments. */
class MessageParser<T extends TreeAdapterTypeMap> extends Parser<T> {
  // oxlint-disable no-underscore-dangle -- the parser's own names
  override _insertCharacters(token: Token.CharacterToken) {
    const { current } = this.openElements;
    if (current && this._shouldFosterParentOnInsertion()) this._appendCommentNode({ location: token.location, type: Token.TokenType.COMMENT, data: '' }, current);
    else super._insertCharacters(token);
  }
  // oxlint-enable no-underscore-dangle
}

/** Tags nest as in a page with a doctype: the editor's always has one. */
const adapter = { ...tree, setDocumentMode: () => {} };

/** What a browser makes of it. */
export function treeOf(source: string, Reader: typeof Parser = Parser) {
  const page = Reader.parse(source, { sourceCodeLocationInfo: true, treeAdapter: adapter });
  const doctype = page.childNodes.find(tree.isDocumentTypeNode)?.sourceCodeLocation;
  const html = page.childNodes.findLast(tree.isElementNode)!;
  const [head, body] = html.childNodes.filter(tree.isElementNode) as [Tree.Element, Tree.Element];
  return { doctype: source.slice(doctype?.startOffset, doctype?.endOffset ?? 0), html, head, body };
}

/** For an editor: elements have numbers, and an empty one stands in for what acts by itself or can't be in an editor's document. */
export function preparedTreeOf(source: string) {
  const page = treeOf(source, MessageParser);
  let elements = 0;
  const prepare = (parent: Tree.Element) => {
    parent.childNodes = parent.childNodes.map((child) => {
      const element = isHeldBack(child, source) ? tree.createElement(standIn, names.NS.HTML, [{ name: 'type', value: 'text/plain' }]) : child;
      if (!tree.isElementNode(element)) return child;
      element.sourceCodeLocation = child.sourceCodeLocation;
      element.attrs = [{ name: mark, value: String(elements++) }, ...element.attrs];
      prepare(element);
      return element;
    });
  };
  prepare(page.html);
  return page;
}

function isHeldBack(node: Tree.ChildNode, source: string): boolean {
  // `<![if !mso]>` means something to Outlook, and is a comment of another form for everybody else.
  if (tree.isCommentNode(node)) return !source.startsWith('<!--', node.sourceCodeLocation?.startOffset);
  return tree.isElementNode(node) && (/^(iframe|noscript|object|script|template)$/.test(node.tagName) || node.attrs.some(({ name }) => name === 'http-equiv'));
}

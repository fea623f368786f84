import { type DefaultTreeAdapterTypes as Tree, defaultTreeAdapter as tree, Parser, serializeOuter, Token, type TreeAdapterTypeMap } from 'parse5';

/** An attribute with the element's number in the message. */
export const mark = 'data-source';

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

/** Without its tag a body would begin behind the comments in front of its first text. */
function takeComments(body: Tree.Element, parents: Tree.ParentNode[], source: string) {
  let start = body.childNodes[0]?.sourceCodeLocation?.startOffset ?? source.length;
  for (const comment of parents.flatMap(({ childNodes }) => childNodes.filter(tree.isCommentNode)).reverse()) {
    const { startOffset, endOffset } = comment.sourceCodeLocation!;
    if (endOffset > start || source.slice(endOffset, start).trim()) continue;
    body.childNodes.unshift(comment);
    start = startOffset;
  }
}

/** What a browser makes of it. */
export function treeOf(source: string, Reader: typeof Parser = Parser) {
  const page = Reader.parse(source, { sourceCodeLocationInfo: true, treeAdapter: adapter });
  const doctype = page.childNodes.find(tree.isDocumentTypeNode)?.sourceCodeLocation;
  const html = page.childNodes.findLast(tree.isElementNode)!;
  const [head, body] = html.childNodes.filter(tree.isElementNode) as [Tree.Element, Tree.Element];
  if (!body.sourceCodeLocation?.startTag) takeComments(body, [page, head, html], source);
  return { doctype: source.slice(doctype?.startOffset, doctype?.endOffset ?? 0), html, head, body };
}

/** With a number for each element, and the texts between the rows of a table in their places. */
export function numberedTreeOf(source: string) {
  const page = treeOf(source, MessageParser);
  const styles: Tree.Element[] = [];
  let elements = 0;
  const number = (parent: Tree.Element) => {
    for (const element of parent.childNodes.filter(tree.isElementNode)) {
      if (element.tagName === 'style') styles.push(element);
      element.attrs = [{ name: mark, value: String(elements++) }, ...element.attrs];
      number(element);
    }
  };
  number(page.html);
  return { ...page, styles };
}

export const numberOf = ({ attrs }: Tree.Element) => attrs.find(({ name }) => name === mark)?.value;

/** What acts by itself, counts its readers, or is only there for some programs. */
const unseen = /^(iframe|noscript|object|script|style|template)$/;
/** What holds no HTML that could be read one by one. */
export const closed = /^(iframe|math|noembed|noframes|plaintext|script|select|style|svg|textarea|xmp)$/;

export function isUnseen(node: Tree.ChildNode): boolean {
  if (!tree.isElementNode(node)) return tree.isCommentNode(node);
  const { tagName, attrs } = node;
  const holdsSuch = () => closed.test(tagName) && /<(iframe|meta|object|script)/.test(serializeOuter(node));
  const isPixel = tagName === 'img' && ['width', 'height'].every((side) => attrs.some(({ name, value }) => name === side && /^[01](px)?$/.test(value)));
  return isPixel || unseen.test(tagName) || attrs.some(({ name }) => name === 'http-equiv') || holdsSuch();
}

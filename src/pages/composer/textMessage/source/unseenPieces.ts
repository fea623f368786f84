// What an editor doesn't have: comments for some mail programs, scripts, and conditions between the rows of a table.
// Nobody can have deleted what nobody sees, so it comes back in its place.
import type { DefaultTreeAdapterTypes as Tree } from 'parse5';
import { isText, type Piece } from './messagePieces';
import { numberOf } from './messageTree';

/** Which element it is, before and after the message was edited. */
const idOf = (element: Tree.Element) => (element.tagName === 'body' ? 'body' : numberOf(element));

function ancestorsOf(parent?: Tree.ParentNode | null): Tree.Element[] {
  return parent && 'tagName' in parent ? [parent, ...ancestorsOf(parent.parentNode)] : [];
}

const betweenRows = /^(table|tbody|tfoot|thead|tr)$/;
/** Stands for deleted words. */
const gone: Piece = { html: '\0', source: '\0', own: '\0' };

/** Elements count from the message's start. */
const numberIn = ({ html }: Piece) => Number(/^<.*"(\d+)"$/.exec(html)?.[1]);

/** For each piece of the edited row what comes before it; `places` tells which old one it was. */
export function unseenIn(old: Piece[], edited: Piece[], places: (number | undefined)[]): Piece[][] {
  const now = new Map(places.map((place, i) => [place, i]));
  const ids = edited.map(({ parent }) => parent && idOf(parent));
  const result: Piece[][] = edited.map(() => []);
  let [seen, element, behindLast, place] = [0, 0, 0, 0];
  /** What has come up since the last words that stayed. */
  let [isGone, here]: [boolean, Piece[]] = [false, []];
  for (const piece of old) {
    if (piece.isUnseen) {
      const next = now.get(seen) ?? -1;
      place = Math.max(place, behindLast);
      if (next !== behindLast) {
        const home = ancestorsOf(piece.parent).find((one) => ids.includes(idOf(one)));
        // Between the rows of a table that is gone there is nothing.
        if (betweenRows.test(piece.parent?.tagName ?? '') && !betweenRows.test(home?.tagName ?? '')) continue;
        const id = home && idOf(home);
        const from = place;
        // An editor makes two of what it splits: all that stood behind this piece still does.
        while (place < next && !(ids[place] === id && numberIn(edited[place]!) > element)) place++;
        // Two paragraphs may have become one: then it stands behind that.
        if (ids[place] !== id) place = Math.max(from, ids.indexOf(id, from));
      }
      here = result[place]!;
      if (isGone) here.push(gone);
      here.push(piece);
    } else {
      const kept = now.get(seen++);
      if (kept !== undefined) behindLast = kept + 1;
      element = numberIn(piece) || element;
      if (!isText(piece)) continue;
      isGone = kept === undefined;
      if (isGone) here.push(gone);
      else here = [];
    }
  }
  return result;
}

const nothing = String.raw`[\s\0]*`;
const condition = String.raw`\[if [^\]]*\]>`;
/** Tags and comments with nothing but deleted words in them. An empty `{{IF}}` does no harm. */
const empty = new RegExp([
  String.raw`<([\w:]+)(?:\s[^>]*)?>(?:[^<\0]|<[^>]*/>)*\0(?:[^<]|<[^>]*/>)*</\1>`,
  String.raw`<!(--)?${condition}${nothing}<!\[endif\]\2>`,
  String.raw`<!--${condition}(?:<!(?:-- )?)?-->${nothing}<!--\s*<!\[endif\]-->`,
].join('|'), 'gs');

const comment = String.raw`<!--(${condition})(?!<!|-->)(?:(?!<!\[endif).)*`;
/** The second one goes on where the first one ends. */
const joint = new RegExp(String.raw`(${comment})<!\[endif\]-->\s*\0${nothing}<!--\2(?!<!|-->)`, 'gs');
const alone = new RegExp(String.raw`(?<=\0\s*)${comment}<!\[endif\]-->(?=\s*\0)`, 'gs');

function emptied(html: string): string {
  const rest = html.replace(joint, '$1\0').replace(empty, '\0');
  return rest === html ? html : emptied(rest);
}

/** Leaves out what was whole in the midst of deleted words, such as a table around some of them, or Outlook's button in the place of theirs. */
export function withoutGone(html: string): string {
  const [start, end] = [html.indexOf('\0'), html.lastIndexOf('\0')];
  const isWhole = (text: string) => !/[^\0]/.test(emptied(text.replace(/>[^<]*/g, '>\0')));
  const rest = emptied(html.slice(start, end + 1)).replace(alone, (text) => (isWhole(text) ? '' : text));
  return start < 0 ? html : (html.slice(0, start) + emptied(rest) + html.slice(end + 1)).replaceAll('\0', '');
}

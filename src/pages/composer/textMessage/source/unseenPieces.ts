// What an editor doesn't have: comments for some mail programs, scripts, and conditions between the rows of a table.
// Nobody can have deleted what nobody sees, so it comes back in its place.
import type { DefaultTreeAdapterTypes as Tree } from 'parse5';
import { type Piece, placesNow } from './messagePieces';
import { numberOf } from './messageTree';

/** Which element it is, before and after the message was edited. */
const idOf = (element: Tree.Element) => (element.tagName === 'body' ? 'body' : numberOf(element));

function ancestorsOf(parent?: Tree.ParentNode | null): Tree.Element[] {
  return parent && 'tagName' in parent ? [parent, ...ancestorsOf(parent.parentNode)] : [];
}

const betweenRows = /^(table|tbody|tfoot|thead|tr)$/;

/** Elements count from the message's start. */
const numberIn = ({ html }: Piece) => Number(/^<.*"(\d+)"$/.exec(html)?.[1]);

/**
 * For each piece of the edited row what comes before it; `was` tells which old one it is.
 * When the paragraphs of `<p>One</p><!-- news --><p>Two</p>` become one, that is `<p>OneTwo</p><!-- news -->`.
 */
export function unseenIn(old: Piece[], edited: Piece[], was: (Piece | undefined)[]): Piece[][] {
  const now = placesNow(was);
  const parents = edited.map(({ parent }) => parent && idOf(parent));
  const shown = old.filter(({ isUnseen }) => !isUnseen);
  const result: Piece[][] = edited.map(() => []);
  /** How many old pieces an editor has had by now, the last element among them, and where those that stayed end. */
  let [seen, element, place] = [0, 0, 0];
  for (const piece of old) {
    if (!piece.isUnseen) {
      place = Math.max(place, (now.get(shown[seen++]!) ?? -1) + 1);
      element = numberIn(piece) || element;
      continue;
    }
    const next = now.get(shown[seen]!) ?? -1;
    if (piece.place === undefined && next !== place) {
      const home = ancestorsOf(piece.parent).find((one) => parents.includes(idOf(one)));
      // Between the rows of a table that is gone there is nothing.
      if (betweenRows.test(piece.parent?.tagName ?? '') && !betweenRows.test(home?.tagName ?? '')) continue;
      const id = home && idOf(home);
      // What stood behind it still does, also when it has come up from another paragraph.
      const isBehind = (i: number) => i === next || (i < next && numberIn(edited[i]!) > element);
      const behind = parents.findIndex((parent, i) => i >= place && parent === id && isBehind(i));
      place = behind < 0 ? Math.max(place, parents.indexOf(id, place)) : behind;
    }
    // In front of what has come up the blanks around it would show.
    const at = piece.place ?? place;
    result[at]!.push(at === next ? piece : { ...piece, source: piece.own });
  }
  return result;
}

// The texts' simple markup: <b>, <br>, <p>, <a href="…"> and entities. Anything else shows as it stands.
// A text with markup that takes values is written markup`…<b>${name}</b>…`, so that every character of a value shows as typed.
import { decodeHTMLStrict } from 'entities/decode';

/** A stretch of text in one look; a line break is a "\n" in it. */
interface Run {
  text: string;
  bold?: boolean;
  link?: string;
}

const references: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

export const escapeMarkup = (value: string) => value.replace(/[&<>"]/g, (character) => references[character]!);

export const markup = (texts: TemplateStringsArray, ...values: (string | number)[]) =>
  String.raw({ raw: texts }, ...values.map((value) => escapeMarkup(String(value))));

/** Most texts have none, and the table of all entities is large. */
const withEntities = (text: string) => (text.includes('&') ? decodeHTMLStrict(text) : text);

export function parseMarkup(text: string): Run[] {
  const runs: Run[] = [];
  let bold = false;
  let link: string | undefined;
  let gap = '';
  for (const piece of text.split(/(<\/?[bp]>|<br ?\/?>|<a href="[^"]*">|<\/a>)/i)) {
    const tag = piece.toLowerCase();
    if (tag === '<b>' || tag === '</b>') bold = tag === '<b>';
    else if (tag === '<p>' || tag === '</p>') gap = runs.length ? '\n\n' : '';
    else if (tag === '</a>') link = undefined;
    else if (tag.startsWith('<a href=')) link = withEntities(piece.slice(9, -2));
    else if (piece) {
      const shown = gap + (/^<br ?\/?>$/.test(tag) ? '\n' : withEntities(piece));
      gap = '';
      runs.push({ text: shown, ...(bold && { bold }), ...(link !== undefined && { link }) });
    }
  }
  return runs;
}

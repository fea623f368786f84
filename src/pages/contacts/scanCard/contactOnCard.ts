import type { SimpleContact } from '../../../navigation/arguments';
import type { TextLine } from '../../../platform/textCamera';

const address = /[\w.!#$%&'*+/=?^`{|}~-]+@([a-z\d-]+\.)+[a-z]{2,}/i;
/** Words of letters, with the dots of titles and initials. A line that ends like a web address is none. */
const name = /^(?:[\p{L}\p{M} '’-]|\.(?!\p{L}{2,}$))+$/u;
/** Mailboxes that are named after a job. */
const job = /^(sales|marketing|office|support|service|press|vertrieb|presse|ventas|comercial|vendite|vendas)$/;

/** As in addresses: "Núñez" is nunez there, and "Müller" muller or mueller. */
const plain = (text: string) =>
  text.toLowerCase().normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ß', 'ss').replaceAll('ł', 'l').replaceAll('ø', 'o').replace(/([aou])e/g, '$1');

/** Whose card it is, by the lines that were read on it. Nobody without an address; the name is empty when no line can be one. */
export function contactOnCard(lines: readonly TextLine[]): SimpleContact | undefined {
  const email = lines.map(({ text }) => address.exec(text)?.[0].toLowerCase()).find(Boolean);
  if (!email) return undefined;
  const [mailbox = ''] = email.split('@');
  const person = job.test(mailbox) ? '' : plain(mailbox);
  // The largest line can be the company's, but an address mostly repeats the person's name.
  const repeated = (text: string) => plain(text).split(/[^a-z]+/).filter((word) => word.length > 2 && person.includes(word)).join('').length;
  const [best] = lines
    .filter(({ text }) => text.length >= 4 && name.test(text))
    .map(({ text, height }) => ({ text, height, repeated: repeated(text) }))
    .sort((one, other) => other.repeated - one.repeated || other.height - one.height);
  return { name: best?.text ?? '', email };
}

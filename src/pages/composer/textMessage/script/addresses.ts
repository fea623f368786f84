// Links whose text is the address they lead to. Mail programs warn of one that shows another.
import { holder } from './selection';

const host = '([\\p{L}\\p{N}-]+\\.)+\\p{L}{2,}';
const web = new RegExp(`^(https?://)?${host}([:/?#]\\S*)?$`, 'iu');
const mail = new RegExp(`^[^\\s@/:]+@${host}$`, 'iu');

/** Without the end of a sentence that stands behind it. */
const shownIn = (text: string) => text.replaceAll(holder, '').trim().replace(/[.,:;!?)]+$/, '');
/** Without what may be left out where it shows. */
const bare = (address: string) => address.replace(/^mailto:([^?]*).*/, '$1').replace(/^https?:\/\/|\/$/g, '');

/** A name can have a dot too. */
export const isAddress = (text: string) => mail.test(text) || (/^(https?:|www\.)/i.test(text) && web.test(text));

export const shows = (text: string, address: string) => shownIn(text) !== '' && bare(shownIn(text)) === bare(address);

/** Where a text leads that has changed from an old address. When it is none now, or only half of one, that is still the old one. */
export function addressBy(text: string, old = ''): string {
  const shown = shownIn(text);
  if (mail.test(shown)) return `mailto:${shown}${/^mailto:.*?(\?.*)/.exec(old)?.[1] ?? ''}`;
  if (!web.test(shown)) return old;
  return /^https?:/i.test(shown) ? shown : (/^https?:\/\//.exec(old)?.[0] ?? 'https://') + shown;
}

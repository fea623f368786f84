/*
 * Runs textMessage on small pieces of HTML and compares the lines of text in the resulting SVG
 * with the expected ones, covering blanks, lists, hidden parts, escaping and wrapping.
 */
import { expect, test } from 'vitest';
import { textMessage } from './textMessage.ts';

const sentence = 'The first parcels of bulbs have left our garden, cut from paper that was a calendar last year.';

test.each<[html: string, lines: string[]]>([
  ['', []],
  ['Hello <b>Anna</b>, <i>we</i><div><br></div>\n<div>are open</div>', ['Hello Anna, we', '', 'are open']],
  ['<ul><li>Bowls</li></ul><ol> <li>Ring</li> <li>Wait</li> </ol>', ['• Bowls', '1. Ring', '2. Wait']],
  ['<title>News</title><style>p {}</style><p style="display: none">Hidden<p>Clay &amp; co &lt;3<br>', ['Clay &#38; co &#60;3']],
  [`<p>${sentence}`, ['The first parcels of bulbs have left our', 'garden, cut from paper that was a calendar', 'last year.']],
])('%s is drawn as it reads', (html, lines) => {
  // Entities stay encoded here, and trimming drops the blank that a wrapped line keeps at its end.
  const drawn = [...textMessage(html).matchAll(/<text.*?<\/text>/g)].map(([line]) => line.replace(/<.*?>/g, '').trim());
  expect(drawn).toEqual(lines);
});

/*
 * Sends messages through the editor's whole way without a browser: parse5 reads and writes the
 * HTML as a browser would, replacements in that HTML act as a writer's changes, and what
 * `withBody` returns is compared with the message that should come out. All tests but the last go
 * this way through `edited`, so a case is a source, one or more replacements and a result. Small
 * builders such as `hiding` or `boxed` make both the source and the expected result, with another
 * address or other words. The comparison is mostly letter for letter, so blanks, quotes and
 * capitals in these strings count.
 */
import { type DefaultTreeAdapterTypes as Tree, parse, serialize } from 'parse5';
import { expect, test } from 'vitest';
import { MessageSource } from './MessageSource';

/** What a browser makes of the document, and tells of its body. */
function inBrowser(html: string): string {
  // The last child of the document is the html element, and its last child the body, only as long
  // as no comment follows `</body>` or `</html>`: a parser would put such a comment in their
  // place.
  const page = parse(html).childNodes.at(-1) as Tree.Element;
  // This gives the content of the body without its own tag, and in one spelling: names are small,
  // values stand in double quotes, and ends that were left out are there. The patterns below have
  // to match this spelling, not that of the source.
  return serialize(page.childNodes.at(-1) as Tree.Element);
}

/** The message after somebody has changed a text in the editor. */
function edited(html: string, ...replacements: [from: string | RegExp, to: string][]): string {
  // The changes are made one after the other, each in the result of the one before. A `from`
  // without the flag g changes only the first place, and `$&` or `$1` in `to` brings back what was
  // found, with the number that its tag carries.
  const message = new MessageSource(html);
  const body = replacements.reduce((now, [from, to]) => {
    // Without this a pattern that finds nothing would change nothing, and a test could pass
    // although its edit never took place.
    expect(now).toMatch(from);
    return now.replace(from, to);
  }, inBrowser(message.forEditor('<meta charset="utf-8">')));
  // The same object gets the body back, since it compares that with the pieces it took from the
  // source when it was made.
  return message.withBody(body);
}

/**
 * Much in here would be lost if it were only parsed and written again: the `\r\n`, capitals in
 * names, values with single quotes or none, cells and paragraphs without an end, and
 * `<b><i>both</b> only</i>`, where tags overlap. The scripts, the refresh, the template and the
 * small picture are for the last test, which looks for them in the editor's HTML.
 */
const mail = `<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Transitional//EN" "http://www.w3.org/TR/xhtml1/DTD/xhtml1-transitional.dtd">\r
<HTML xmlns="http://www.w3.org/1999/xhtml" xmlns:v="urn:schemas-microsoft-com:vml">
<head><meta http-equiv="refresh" content="0;url=https://elsewhere.example"><title>Caf&eacute;</title>
<!--[if mso]><xml><o:PixelsPerInch>96</o:PixelsPerInch></xml><![endif]-->
<style type="text/css">@media (max-width: 600px) { td > p { color: red !important } }</style></head>
<body bgcolor=#FFFFFF onload='steal()'>
<script>document.write("</" + "p>")</script><svg><script>document.write("a")</script></svg>
<![if !mso]><div class=hidden>Preheader &zwnj;&nbsp;</div><![endif]>
<TABLE width=600 cellpadding=0><tr bgcolor='red'><td align=center>Dear [[name]],<br/>it&#8217;s &copy; spring
<td><a href="https://a.example/?x=1&y=2" TARGET=_blank onclick="track()">Visit us</a>
{{IF "city is york"}}<tr><td style="color:#333;mso-line-height-rule:exactly">Only &lt;York&gt;</td></tr>{{ENDIF}}
</table>
<p>First<p style='margin:0'>Second <b><i>both</b> only</i>
<o:p></o:p><template><p>Never shown</p></template>
<img src=pixel.gif width=1 height=1></body>
</HTML>
<!-- sent by a program -->`;

test('a message that nobody edits comes back letter for letter', () => {
  // Even without a replacement the body comes back in the parser's spelling, so equal letters show
  // that the old source was taken for each piece.
  expect(edited(mail)).toBe(mail);
  // These have no html, head or body tag. A parser adds them by itself, and none of them may show
  // in the result; an empty message has to stay empty.
  for (const html of ['', 'Only text', '<p>One</p>\n<p>Two', '<style>p { color: red }</style><p>One</p>']) expect(edited(html)).toBe(html);
});

// The last column is the whole message, so a change anywhere else fails too. When the paragraph is
// split, `$1` puts the same numbered tag there twice: the first one keeps its `style='margin:0'`,
// the second is new and is written with double quotes. For the paragraph that goes, only
// `<p>First` leaves the source, because its end was never written there.
test.each<[string, string | RegExp, string, string]>([
  ['a text', 'Second ', 'Second & last ', mail.replace('Second ', 'Second &amp; last ')],
  ['a text in a table with parts that are for some', 'Only &lt;York&gt;', 'York', mail.replace('Only &lt;York&gt;', 'York')],
  ['a link', 'Visit us', 'Visit <b>us</b>', mail.replace('Visit us', 'Visit <b>us</b>')],
  ['a paragraph that is split', /(<p [^>]*margin:0">)Second /, '$1Second</p>$1', mail.replace('Second ', 'Second</p><p style="margin:0">')],
  ['a paragraph that goes', /<p [^>]*>First<\/p>/, '', mail.replace('<p>First', '')],
])('%s is changed in its place, all else stays', (_, from, to, result) => {
  expect(edited(mail, [from, to])).toBe(result);
});

// In each of them "old" becomes "new", and "end" "very end".
test.each([
  ['what holds for some rows', 'An old offer<table>\r\n{{IF "plan is A"}}\r\n<tr><td>For A</td></tr>{{ENDIF}}<tr><td>All</td></tr></table>the end'],
  ['line ends, blanks and entities', '<td>\r\n  The old\r\n  price &ndash; &euro;old,&nbsp; &copy2026 R&D \r\n</td> <td>the end'],
  ['attributes as they are written', '<A HREF=\'x?a&b\' {{IF "x"}}CLASS=a{{ENDIF}} href=y>old</A> the end'],
  ['what only some programs read', '<noscript><img src=a></noscript>old<!--[if mso]><td><![endif]--><iframe>a</iframe><o:p>the end'],
  ["a gap that is only Outlook's", '<p>old</p><!--[if mso]><table><tr><td height=9><![endif]--><!--[if mso]></td></tr></table><![endif]--><p>the end'],
  ['preformatted text', '<pre>\r\n\r\n  an   old\r\n\tline</pre>\r\n<p style="white-space: pre-wrap">the  end'],
  ['tags that are left out or mean nothing', '<ul><li>old<li>A</font> b</ul>\n<p><b>One<p>two</b></i>\n<p>the end</body>\n</html>\n'],
])('%s: all that stays around two changed words', (_, html) => {
  // The source may hold `<![endif]`, which the editor's HTML doesn't have. So the expected text
  // needs the second `\b`: `end` in `endif` is followed by a letter and stays, while the word
  // "end" becomes "very end".
  expect(edited(html, [/old/g, 'new'], [/\bend/, 'very end'])).toBe(html.replaceAll('old', 'new').replace(/\bend\b/, 'very end'));
});

/**
 * Each half is a comment of its own to a browser, but for Outlook the first opens a table that
 * only the second closes. One without the other would leave a broken table, so they have to stay
 * or go together.
 */
const [opened, closed] = ['<!--[if mso]><table><tr><td><![endif]-->', '<!--[if mso]></td></tr></table><![endif]-->'];
/**
 * The first button lies wholly within a comment. In the second, `<!--[if !mso]><!-->` and
 * `<!--<![endif]-->` are each a complete comment to a browser, so the link between them shows.
 */
const button = '<!--[if mso]><v:rect href="x"><w:anchorlock/>Buy</v:rect><![endif]--><!--[if !mso]><!--><a href="x">Buy</a><!--<![endif]-->';
// An editor that joins two paragraphs, or deletes something, takes away what stands there.
test.each<[string, string, string | RegExp, string, string]>([
  ['two rows', '<table>{{IF "a"}}<tr><td>A5</td></tr>{{ELSE}}<tr><td>B9</td></tr>{{ENDIF}}</table>', /A5(.*)B9/, 'A4$1B', '<table>{{IF "a"}}<tr><td>A4</td></tr>{{ELSE}}<tr><td>B</td></tr>{{ENDIF}}</table>'],
  ['a row between others', '<table>{{IF "a"}}<tr><td>A</td></tr>{{ENDIF}}<tr><td>B</td></tr>{{IF "c"}}<tr><td>C</td></tr>{{ENDIF}}</table>', /<tr[^>]*><td[^>]*>B<.td><.tr>/, '',
    '<table>{{IF "a"}}<tr><td>A</td></tr>{{ENDIF}}{{IF "c"}}<tr><td>C</td></tr>{{ENDIF}}</table>'],
  ['a table', '<p>A</p><table>{{IF "a"}}<tr><td>A</td></tr>{{ENDIF}}</table><p>B</p>', /<table.*table>/, '', '<p>A</p><p>B</p>'],
  ['the end of a paragraph', `<p>A</p>${opened}<p>B</p><p>C</p>${closed}`, /<.p><p[^>]*>B/, 'B', `<p>AB</p>${opened}<p>C</p>${closed}`],
  ['the end of a paragraph that has blanks', '<p>A!\n<!-- a -->\n</p><p>B</p>', /<.p><p[^>]*>B/, 'B', '<p>A!<!-- a -->B</p>'],
  ['what stands in a part for Outlook, and around that', `<p>A A</p>${opened}<p>B</p>${closed}<p>C C</p>`, / A<.*> ?C /, ' ', '<p>A C</p>'],
  ['a button, and around that', `<p>A A</p>${button}<p>B B</p>`, / A<.*> ?B /, ' ', '<p>A B</p>'],
  ['the paragraph around a button, for a list', `<div>${opened}<a href="x">Buy</a>${closed}</div>`, /<a.*a>/, '<ul><li>$&</li></ul>', `<div><ul><li>${opened}<a href="x">Buy</a>${closed}</li></ul></div>`],
])('what nobody sees comes back when somebody deletes %s, unless it was whole in the midst of that', (_, html, from, to, result) => {
  // A pair goes when both its ends lay within what was deleted: from `<p>A A</p>`, a part with B
  // and `<p>C C</p>`, the pattern takes all between the first A and the last C, and `<p>A C</p>`
  // is left. If only the border between A and B goes, the part still holds C, so its opening
  // comment moves behind the joined `<p>AB</p>`.
  expect(edited(html, [from, to])).toBe(result);
});

// A button is often written twice: Outlook has its own around the link, or in place of it.
const around = (address: string, words: string) =>
  `<!--[if mso]><table><tr><td><v:rect href="${address}"><w:anchorlock/><center><![endif]--><a href="${address}">${words}</a><!--[if mso]></center></v:rect></td></tr></table><![endif]-->`;
/**
 * Here Outlook has a whole button with words of its own. A new address can be written into both,
 * but new words can't be put into the shape, so the cases below expect that button to go and the
 * plain link to be there for all.
 */
const inPlace = (address: string, words: string) =>
  `<!--[if mso]><v:rect href="${address}">${words}</v:rect><![endif]--><!--[if !mso]><!--><a href="${address}">${words}</a><!--<![endif]-->`;
/**
 * No condition surrounds this link, its style alone keeps it from Outlook. If the shape goes,
 * `mso-hide:all` has to go as well, or Outlook would show neither.
 */
const hiding = (address: string, words: string) => `<!--[if mso]><v:rect href="${address}">${words}</v:rect><![endif]--><a href="${address}" style="color:red;mso-hide:all">${words}</a>`;
/**
 * The semicolon behind `red` stays, as only the one declaration is cut out of the style and the
 * rest isn't written anew.
 */
const shown = (address: string, words: string) => `<a href="${address}" style="color:red;">${words}</a>`;
/**
 * The look-behind leaves the name alone and changes only the value. It also finds
 * `data-source-href="`, as an address is called in the editor, because that ends in the same
 * letters.
 */
const [address, link, paragraph] = [/(?<=href=")x/, /<a.*?a>/, /<p [^>]*><a .*?<.p>/];
test.each<[string, string, string | RegExp, string, string]>([
  ['around a link with a new address', around('x', 'Buy'), address, 'y', around('y', 'Buy')],
  ['around a text that is no longer a link', around('x', 'Buy'), link, 'Buy', around('x', 'Buy').replaceAll(/ href="x"|<\/?a\b[^>]*>/g, '')],
  ['around a link that is gone', around('x', 'Buy'), link, '<br>', '<br>'],
  ['in place of a link with a new address', inPlace('x', 'Buy'), address, 'y', inPlace('y', 'Buy')],
  ['in place of a link with other words', inPlace('x', 'Buy'), 'Buy', 'Order', '<a href="x">Order</a>'],
  ['in place of a link that is gone', inPlace('x', 'Buy'), link, 'Sold', 'Sold'],
  ['beside a hidden link with a new address', hiding('x', 'Buy'), address, 'y', hiding('y', 'Buy')],
  ['beside a hidden link with other words', hiding('x', 'Buy'), 'Buy', 'Order', '<a href="x" style="color:red;">Order</a>'],
  ['beside a hidden link that is gone', hiding('x', 'Buy'), link, '', ''],
])("Outlook's button %s follows it, and the next one stays", (_, html, from, to, result) => {
  // The message holds the same button twice and the patterns change the first. If Outlook's parts
  // were matched by address or words alone, the second could lose its own or get the new address.
  expect(edited(`<p>${html}</p><p>${html}</p>`, [from, to])).toBe(`<p>${result}</p><p>${html}</p>`);
});

// A copied paragraph has the same numbers twice, but there is one shape for Outlook. The first in
// the text keeps it, even if the first is the one whose address changes; the other is shown to
// Outlook as a plain link. In the last case all numbers are taken away, so nothing is known as old
// and `withBody` treats the message as written anew.
test.each<[string, [string | RegExp, string][], string]>([
  ['copied, and the copy has a new address', [[paragraph, '$&$&'], [/x(?!.*x)/, 'y']], `<p>${hiding('x', 'Buy')}</p><p>${shown('y', 'Buy')}</p><p>End</p>`],
  ['copied, and the old one has a new address', [[paragraph, '$&$&'], [address, 'y']], `<p>${hiding('y', 'Buy')}</p><p>${shown('x', 'Buy')}</p><p>End</p>`],
  ['split', [[/(<p [^>]*>)(<a [^>]*>)B/, '$1$2B</a></p>$1$2']], `<p>${shown('x', 'B')}</p><p>${shown('x', 'uy')}</p><p>End</p>`],
  ['moved to the next line', [[/(<p [^>]*>)(<a .*?<.a>)<.p>(<p [^>]*>)/, '$3$2']], `<p>${shown('x', 'Buy')}End</p>`],
  ['cut out with all else, and pasted', [[/ data-source="\d+"/g, '']], `<p>${shown('x', 'Buy')}</p><p>End</p>`],
])('Outlook reads a link as all do where it has no button for it: one that is %s', (_, changes, result) => {
  expect(edited(`<p>${hiding('x', 'Buy')}</p><p>End</p>`, ...changes)).toBe(result);
});

const rect = (words: string) => `<v:rect href="x"><center>${words}</center></v:rect>`;
// What Outlook reads, what all others read, and how that is written once it is there for both.
test.each<[string, string, string, string]>([
  ['comments and a span', `<!--[if mso]><a href="x" hidden>${rect('Buy')}</a><![endif]-->`, '<!--[if !mso]><!-- --><span style="color:red;mso-hide:all"><a href="x">Buy</a></span><!--<![endif]-->', '<span style="color:red;"><a href="x">Order</a></span>'],
  ['a table and its cell', `<!--[if mso]>${rect('Buy')}<![endif]-->`, '\n<table style="mso-hide:all"><tr><td style="mso-hide: all"><a href="x">Buy</a></td></tr></table>', '\n<table><tr><td><a href="x">Order</a></td></tr></table>'],
  ['a paragraph with another link', `<!--[if mso]>${rect('Buy')}<![endif]--><!--[if mso]>or ${rect('read')}<![endif]-->`, '<p style="mso-hide:all"><a href="x">Buy</a> or <a href="x">read</a></p>', '<p><a href="x">Order</a> or <a href="x">read</a></p>'],
  ['a style and other signs', `<!--[if mso]>${rect('► BUY!')}<![endif]-->`, '<a href="x" style="mso-hide:all">Buy</a>', '<a href="x">Order</a>'],
  ['a style and an icon', `<!--[if mso]>${rect('<img src="cart.png"> Buy')}<![endif]-->`, '<a href="x" style="mso-hide:all">Buy</a>', '<a href="x">Order</a>'],
  ['styles of two links', `<!--[if mso]>${rect('Buy')}${rect('Read')}<![endif]-->`, '<a href="x" style="mso-hide:all">Buy</a> <a href="x" style="mso-hide:all">Read</a>', '<a href="x">Order</a> <a href="x">Read</a>'],
])("a button's new words reach Outlook where %s hide it, also at the start of a message", (_, outlook, others, result) => {
  const [before, behind] = ['<!--[if mso]><table><tr><td><![endif]-->', '<!--[if mso]></td></tr></table><![endif]--><p>End</p>'];
  const html = before + outlook + others + behind;
  // Outlook's comment goes as a whole. With two links in it, "Read" loses its `mso-hide:all` too
  // although only "Buy" has changed, since Outlook would otherwise have no "Read" at all.
  expect(edited(html, ['Buy', 'Order'])).toBe(before + result + behind);
  // With other addresses and the same words nothing has to be shown to Outlook: each `"x"` becomes
  // `"y"` on both sides, and the hiding stays, even where Outlook's words are `► BUY!`.
  expect(edited(html, [/"x"/g, '"y"'])).toBe(html.replaceAll('"x"', '"y"'));
});

test('what is there for phones alone stays hidden from Outlook, also in two lines', () => {
  const line = (words: string) => `<div style="display:none;mso-hide:all">${words}</div>`;
  // No part for Outlook stands beside this, so the hiding isn't that of a button written twice.
  // Both halves of the split have to keep `mso-hide:all`, unlike a split link.
  expect(edited(line('One two'), [/(<div [^>]*>)One /, '$1One</div>$1'])).toBe(line('One') + line('two'));
});

/**
 * The shapes have single quotes on purpose. An address that changes is written with double ones,
 * while its neighbour keeps `'x'`, so the quotes show that only one of the two shapes was touched.
 */
const both = (first: string, second: string) =>
  `<!--[if mso]><table><tr><td><v:rect href='${first}'>Small</v:rect></td><td><v:rect href='${second}'>Large</v:rect></td></tr></table><![endif]-->
<!--[if !mso]><!--><div><a href="${first}">Small</a> <a href="${second}">Large</a></div><!--<![endif]-->`;
/**
 * These links have no words, so only the address, the picture and the order can tell which belongs
 * to which.
 */
const icons = (first: string, second: string) => [first, second].map((to, i) => `<a href="${to}"><img src="${i}.png"></a>`).join(' ');
const filled = (to: string) => `<a href="${to}"><!--[if mso]><v:rect href="${to}"><center><![endif]--><b>Buy</b><!--[if mso]></center></v:rect><![endif]--></a>`;
const forBoth = (html: string) => `<!--[if mso]>${html}<![endif]--><!--[if !mso]><!-->${html}<!--<![endif]-->`;
/**
 * Outlook's addresses, `a?b` and `x?b`, differ a little from those of the others. Without words to
 * confirm the match they have to stay as they are, and the expected result changes only the link
 * that all others see.
 */
const unlike = (to: string) => `<!--[if mso]>${icons('a?b', 'x?b')}<![endif]--><!--[if !mso]><!-->${icons('a', to)}<!--<![endif]-->`;
const some = (to: string) => `<!--[if mso]><a href="z">Here</a> or <a href="${to}">here</a><![endif]--><!--[if !mso]><!-->Here or <a href="${to}">here</a><!--<![endif]-->`;
test.each<[string, string, string | RegExp, string]>([
  ['two buttons', both('x', 'x'), /x(?=">Large)/, both('x', 'y').replace(/'y'/, '"y"')],
  ['a button, and again behind it', `${hiding('x', 'Buy')} or <a href="x">click here</a>`, /x(?=">click)/, `${hiding('x', 'Buy')} or <a href="y">click here</a>`],
  ['a link around its button, and the next one', filled('x') + filled('x'), /x/, filled('y') + filled('x')],
  ['a button whose address ends with a slash', hiding('x', 'Buy').replace('x', 'x/'), /x/, hiding('y', 'Buy')],
  ['a button in place of one whose address is a little different', hiding('x', 'Buy').replace('x', 'x?utm_source=mso'), /x/, hiding('y', 'Buy')],
  ['a button around one whose address is a little different', around('x', 'Buy').replace('x', 'x?utm_source=mso'), /x/, around('y', 'Buy')],
  ['pictures of which none says which one is meant', unlike('x'), /x(?=")/, unlike('y')],
  ['two that say the same, one of them for Outlook alone', some('x'), /x/, some('y')],
  ['a row of pictures below another', icons('a', 'x') + forBoth(icons('a', 'x')), /x(?!.*x)/, icons('a', 'x') + forBoth(icons('a', 'y'))],
])('each link has its own for Outlook: %s', (_, html, from, result) => {
  // Each pattern changes a single address among several that are equal or alike. In the row of
  // pictures, `x(?!.*x)` takes the last one: the row with a twin for Outlook changes on both
  // sides, and the equal row above it stays.
  expect(edited(`<div>${html}</div>`, [from, 'y'])).toBe(`<div>${result}</div>`);
});

const moving = '<!--[if !mso]><!--><img src="moving.gif"><!--<![endif]--><!--[if mso]><img src="still.png"><![endif]-->';
const boxed = (html: string) => `<!--[if mso]><table width="90"><tr><td><![endif]-->${html}<!--[if mso]></td></tr></table><![endif]-->`;
/**
 * This belongs to the whole page and not to the picture that happens to follow it, so it has to
 * stay when that picture is deleted.
 */
const page = '<!--[if mso]><v:background fill="t"><v:fill type="tile" src="a.png"/></v:background><![endif]-->';
const picture = /<img[^>]*>/;
test.each<[string, string, string | RegExp, string, string]>([
  ['deleted', moving, picture, '', '<p>One</p>'],
  ['deleted, where it fills a shape', '<!--[if mso]><v:rect><v:fill type="frame" src="a.png"/></v:rect><![endif]--><img src="a.png" style="mso-hide:all">', picture, '', '<p>One</p>'],
  ['deleted, where words stand before both', `<!--[if mso]><b>Mug</b><img src="a.png"><![endif]--><b style="mso-hide:all">Mug</b><img src="a.png" style="mso-hide:all">`, picture, '', '<p>One</p><b>Mug</b>'],
  ['deleted right behind that of the whole page', page + moving, picture, '', `<p>One</p>${page}`],
  ['deleted from a box', boxed('<img src="a.png">'), picture, '', '<p>One</p>'],
  ['moved into a text', moving, /ne<.p>(<img[^>]*>)/, '$1ne</p>', `<p>O${moving}ne</p>`],
  ['linked', moving, picture, '<a href="y">$&</a>', `<p>One</p><a href="y">${moving}</a>`],
  ['linked in a box', boxed('<img src="a.png">'), picture, '<a href="y">$&</a>', `<p>One</p>${boxed('<a href="y"><img src="a.png"></a>')}`],
  ['in front of a new text', moving, picture, '$&New', `<p>One</p>${moving}New`],
])("Outlook's part of a picture stays with it: one that is %s", (_, html, from, to, result) => {
  // Both halves go where the picture goes. Moved into "One", the moving and the still one stand
  // between "O" and "ne", and a new link goes around both. With a box the link stays inside,
  // around the picture alone, so that it doesn't cross the table's comments.
  expect(edited(`<p>One</p>${html}<p>Two</p>`, [from, to])).toBe(`${result}<p>Two</p>`);
});

test.each([[inPlace, '<a href="y">Order</a>'], [hiding, shown('y', 'Order')]])("Outlook's old buttons stay away, also where a browser leaves an empty table", (twice, result) => {
  const box = (html: string) => `<table><tr><td>${html}</td></tr></table>`;
  // Once the first row is gone, the first address left is that of "Red", so the second change is
  // meant for it. The source has no `tbody`; the browser adds it, and it stays in what is written.
  expect(edited(box(twice('x', 'Blue')) + box(twice('x', 'Red')), [/<tr.*?<.tr>/, ''], [address, 'y'], ['Red', 'Order']))
    .toBe(`<table><tbody></tbody></table><table><tbody><tr><td>${result}</td></tr></tbody></table>`);
});

test("Outlook's button begins and ends where its link does, also in another line", () => {
  for (const html of [around('x', 'Buy'), inPlace('x', 'Buy'), hiding('x', 'Buy')]) {
    // The words "One " and " now" must land outside Outlook's comments on either side of the link.
    // Within them Outlook alone would read these words, or set them in its shape.
    expect(edited(`<p>One</p><p>${html}</p>`, [/<.p><p [^>]*>(?=<a )/, ' '], [link, '$& now'])).toBe(`<p>One ${html} now</p>`);
  }
  const last = `<span style="mso-hide:all"><a href="x">Buy</a></span><!--[if mso]>${rect('Buy')}<![endif]-->`;
  expect(edited(`<p>${last}</p>`, [link, '<span class="a">$&</span>'])).toBe(`<p>${last.replace(link, '<span class="a">$&</span>')}</p>`);
  // The closing comment has to stand between the last link and "Two". Behind "Two" it would hide
  // that text from Outlook, as it ends a part for all others.
  expect(edited(`<main>${both('x', 'y')}\n<p>Two</p></main>`, [/<div [^>]*>(<a .*)<.div><p [^>]*>(Two)<.p>/, '$1$2'])).toContain('</a><!--<![endif]-->Two');
  const heading = edited(`<main>${both('x', 'y')}</main>`, [/<div [^>]*>(<a .*)<.div>/, '<h2>$1</h2>']);
  // Blanks and the changed tags are left out on both sides, so this checks only that the links and
  // Outlook's parts are all there in their old order.
  expect(heading.replaceAll(/<.?h2>|\s/g, '')).toBe(`<main>${both('x', 'y')}</main>`.replaceAll(/<.?div>|\s/g, ''));
});

test('who writes all anew gives up what belonged to the old text', () => {
  // No number is left, so Outlook's table isn't brought back. What stands around the body's
  // content still comes from the source, with the line end in front of `</body>`.
  expect(edited(`<html><body>\n${opened}<p>The old</p>${closed}\n</body></html>\n`, [/.*/s, '<p>The new</p>'])).toBe('<html><body>\n<p>The new</p>\n</body></html>\n');
});

// The rows differ only in their number, so most pieces have hundreds of equals that could be taken
// for them by mistake. Capitals, the missing `</td>` and `\r\n` show at once if a row was written
// anew. When the first two rows change places, all from the third on must still be as they were.
test('a change in every text, and rows that change their places, leave the rest as it was', () => {
  const row = (i: number) => `<TR><td align=left>Flower ${i} &ndash; \r\n &euro;${i}</TR>\r\n`;
  const rows = Array.from({ length: 700 }, (_, i) => row(i));
  const html = `<table>${rows.join('')}</table>`;
  expect(edited(html, [/Flower/g, '<b>Flower</b>'])).toBe(html.replaceAll('Flower', '<b>Flower</b>'));
  expect(edited(html, [/(<tr data-source="\d+"><td .*?<\/tr>)(<tr .*?<\/tr>)/, '$2$1'])).toContain(rows.slice(2).join(''));
});

test('where tags overlap the body is written anew, with all that the editor never had', () => {
  // A parser makes `<b><i>both</i></b><i> only</i>` of the overlap. If only the second half were
  // cut from the source, the `<i>` would stay open and slant "not" as well, so the tags have to be
  // written in proper order.
  const result = edited(mail, [/<i [^>]*> only<\/i>/, '<u>not</u>']);
  expect(result).toContain('Second <b><i>both</i></b><u>not</u>');
  expect(result).toContain(mail.slice(0, mail.indexOf('<div')));
  expect(result).toContain('<![endif]>');
  // What was written anew is a message like any other, and has to come back unchanged from a
  // second way through the editor.
  expect(edited(result)).toBe(result);
});

test('a part that is for some stays so, also where a browser moves what stands around it', () => {
  // A `<br>` can't stand between rows, so a browser moves it in front of the table.
  const html = '<table><tr><td>One &euro;</td></tr>{{IF "plan is gold"}}<br>\n<tr><td>Gold</td></tr>{{ENDIF}}</table>';
  expect(edited(html)).toBe(html);
  expect(edited(html, ['</tbody>', 'typed here</tbody>'])).toContain('typed here');
  // The condition must still stand right before the row that it is for. Where the moved `<br>`
  // ends up is left open, hence `toContain`.
  expect(edited(html, ['One', 'Two'])).toContain('Two &euro;</td></tr>{{IF "plan is gold"}}<tr><td>Gold</td></tr>{{ENDIF}}');
});

test('blanks that did not show go with the tag beside them, and one that shows at the end of a button stays', () => {
  // Elsewhere `&nbsp;` counts as a plain blank, which editing may have caused. At the end of a
  // link it has to stay, or the blank could be lost.
  expect(edited('<a href="x">Buy the mug</a>', ['the mug</a>', 'the&nbsp;</a>mug'])).toBe('<a href="x">Buy the&nbsp;</a>mug');
  // Behind a `<br>` the line end and the two blanks don't show. If they outlived it, a gap would
  // appear between "sun" and "flower" that the writer never saw.
  expect(edited('<p>sun<br>\r\n  flower</p>', [/<br[^>]*>flower/, '<i>flower</i>'])).toBe('<p>sun<i>flower</i></p>');
});

test('nothing that acts by itself gets into the editor', () => {
  // This looks at the HTML before any parser has read it, as that is what a browser would act on.
  const inEditor = new MessageSource(mail).forEditor('');
  expect(inEditor).not.toMatch(/document\.write|refresh|<template|pixel/);
  // Styles have to get through, or the message would look different in the editor.
  expect(inEditor).toContain('@media (max-width: 600px)');
});

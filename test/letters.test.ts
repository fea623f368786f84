// Letters as people write them on their phones: what they do, and what it becomes. To add one, write down both:
// a text is typed, letters/phone.ts tells what else a finger can do, and letters/form.ts how lines and looks are written.
// At its end each letter is taken back and done again as a whole.
import { expect } from 'vitest';
import { journey } from './harness.ts';
import { readForm } from './letters/form.ts';
import { backspace, correct, glide, keys, type Kind, kinds, link, paste, pickUp, redo, select, type Step, tap, tapBelow, tool, typo, undo } from './letters/phone.ts';
import { done, write } from './textEditor.ts';

/**
 * One case: where the letter starts, what is done to it, and how it must read at the end. Without
 * from the editor opens with no letter handed to it. The same expected form is compared twice,
 * first in the editor and then in the HTML that it gives back, so it may hold only what survives
 * both.
 */
interface Letter {
  /** The HTML of one that is there already. */
  from?: string;
  /**
   * Strings are typed, line breaks included, and the other entries act where the caret or
   * selection was left by the step before, so order matters. Enter on an empty list item leads out
   * of the list: "8.00\n\n" followed by "Come by" gives no blank line in between. Out of a second
   * level it takes one more, as in "With handle, 11\n\n\nAll prices". An entry can also be a
   * function that gets the frame, which two cases use to silence composition events.
   */
  steps: Step[];
  /**
   * Written one line of text to a line, with looks in braces before a colon: a red, bold price
   * reads {b #FC2D31: 14.00}. Leading white space is cut off before comparing, so a template may
   * start on a fresh line. The end isn't trimmed, so the closing backtick has to follow the last
   * character directly. A blank line inside stands for an empty line in the letter.
   */
  becomes: string;
}

/**
 * These are switches, so the same step turns a look on and off again: bold, "spring tulips", bold
 * becomes {b: spring tulips}. With a selection they change the selected words instead. The steps
 * are made once and used in many letters, so they mustn't remember anything between uses.
 */
const [bold, italic, underline, strike] = [tool('Bold'), tool('Italic'), tool('Underline'), tool('Strikethrough')];
/**
 * These work on whole lines, wherever the caret is in them: bullets pressed in the middle of a
 * sentence puts the entire line into a list. On a list of the other sort they convert it, so
 * numbers pressed at "milk" also renumbers "eggs". Indenting goes a level deeper inside a list,
 * but outside one it makes a quote, written as "> One".
 */
const [bullets, numbers, indent, outdent] = [tool('Bulleted list'), tool('Numbered list'), tool('Increase indent'), tool('Decrease indent')];
/**
 * An alignment carries over to the next line on Enter. That is why the concert letter presses left
 * after its centered title; without it "Dear friends" would be centered too. Left is the ordinary
 * state and leaves no mark in the expected form, while the others appear as |center|, |right| and
 * |justify|.
 */
const [left, center, right, justify] = [tool('Align left'), tool('Align center'), tool('Align right'), tool('Justify')];
/**
 * Applies to the whole line around the caret, so a tap inside "New opening hours" is enough to get
 * "### New opening hours". Enter at the end of a heading goes on in ordinary text: the line after
 * "Summer concert" needs no step to leave it.
 */
const heading = (level: number) => tool('Paragraph style', `Heading ${level}`);

/** Each is written with one kind of keyboard: they take turns. */
const letters: Record<string, Letter> = {
  'a spring offer': {
    steps: [
      'Dear customers,\n\nour ', bold, 'spring tulips', bold, ' are here. This week only:\n',
      bullets, 'Red tulips, 4.50\nYellow tulips, 4.20\nMixed bunch, 8.00\n\n',
      'Come by, or order in our shop.', select('shop'), link('shop.example/tulips'), tap('shop.|'), '\n\nGreta🌷',
    ],
    becomes: `
Dear customers,

our {b: spring tulips} are here. This week only:
* Red tulips, 4.50
* Yellow tulips, 4.20
* Mixed bunch, 8.00
Come by, or order in our {https://shop.example/tulips: shop}.

Greta🌷`,
  },

  'an invitation to a concert': {
    steps: [
      heading(1), center, 'Summer concert\n', left, 'Dear friends,\nyou are ', italic, 'warmly', italic, ' invited to our garden on ',
      bold, 'Saturday, 12 June', bold, ' at seven.\n',
      heading(2), 'Programme\n', numbers, 'Songs for two voices\nA break with lemonade\nDances\n\n', typo('Pleas', 'Please'), 'let us know by Monday.',
    ],
    becomes: `
|center| # Summer concert
Dear friends,
you are {i: warmly} invited to our garden on {b: Saturday, 12 June} at seven.
## Programme
1. Songs for two voices
2. A break with lemonade
3. Dances
Please let us know by Monday.`,
  },

  'a thank-you after the market': {
    steps: [
      'Hello ', tool('Select custom field', 'city'), '!\n', typo('thnak', 'Thank'), 'you for coming. It was a joy',
      select('joy'), tool('Text color', '#FC2D31'), undo('Hello [[city]]!\nThank you for coming. It was a joy'),
      select('joy'), italic, tap('joy|'), backspace(3), 'pleasure to see you all.',
    ],
    becomes: `
Hello [[city]]!
Thank you for coming. It was a {i: pleasure to see you all.}`,
  },

  'opening hours that become a list': {
    steps: [
      'New opening hours\nMonday closed\nTuesday to Friday, 9 to 6\nSaturday, 9 to 1\nSee you soon',
      select('Monday', '9 to 1'), bullets, tap('9 to 6|'), '.30', tap('New| opening'), heading(3), tap('soon|'), '!',
    ],
    becomes: `
### New opening hours
* Monday closed
* Tuesday to Friday, 9 to 6.30
* Saturday, 9 to 1
See you soon!`,
  },

  'a price list with two levels': {
    steps: [
      'Prices\n', bullets, 'Bowls\n', indent, 'Small, 14\nLarge, 22\n', outdent, 'Cups\n', indent, 'With handle, 11\n\n\nAll prices in euros.',
      tap('Prices|'), heading(2), ' in May',
    ],
    becomes: `
## Prices in May
* Bowls
  * Small, 14
  * Large, 22
* Cups
  * With handle, 11
All prices in euros.`,
  },

  'an apology with many corrections': {
    steps: [
      'Dear all,\nwe are ', typo('sory', 'sorry'), 'that the parcells came late', correct('parcells', 'parcels'),
      tap('late|'), ' last week', backspace(9), 'this week.\nNobody will pay for the delivery.',
      select('Nobody'), 'None of you', tap('delivery|'), backspace(8), 'shipping', tap('came |late'), 'too ',
    ],
    becomes: `
Dear all,
we are sorry that the parcels came too late this week.
None of you will pay for the shipping.`,
  },

  'old and new prices': {
    steps: [
      'Sage mug ', strike, '18.50', strike, ' ', tool('Text color', '#FC2D31'), bold, '14.00', bold, tool('Text color', '#000000'), ' until Sunday\n',
      'Blue mug ', tool('Highlight color', '#FAE95E'), 'new', tool('Highlight color', 'transparent'), ' and blue',
    ],
    becomes: `
Sage mug {s: 18.50} {b #FC2D31: 14.00} until Sunday
Blue mug {bg#FAE95E: new} and blue`,
  },

  'the recipe of the month': {
    steps: [
      'Rhubarb cake\nYou need a tin of 400 cm', tool('Superscript'), '2', tool('Superscript'), ' and some H', tool('Subscript'), '2', tool('Subscript'), 'O.\n',
      numbers, 'Peel the rhubarb.\nBake it.\nLet it cool.', tap('Peel the rhubarb.|'), '\nMix the dough.', tap('|Rhubarb cake'), heading(1),
    ],
    becomes: `
# Rhubarb cake
You need a tin of 400 cm{sup: 2} and some H{sub: 2}O.
1. Peel the rhubarb.
2. Mix the dough.
3. Bake it.
4. Let it cool.`,
  },

  'what a customer says': {
    steps: ['Anna writes:\n', indent, italic, 'The best honey I ever had.\nI will be back.', italic, '\n', outdent, 'Thank you, Anna!'],
    becomes: `
Anna writes:
> {i: The best honey I ever had.}
> {i: I will be back.}
Thank you, Anna!`,
  },

  'notes out of a chat': {
    steps: [
      'Next week:\n', paste('Plant sale\nTuesday 9 to 12\nBring a bag'), '\nSee you there',
      tap('Plant sale|'), heading(2), select('Tuesday', 'bag'), bullets, tap('there|'), '.',
    ],
    becomes: `
Next week:
## Plant sale
* Tuesday 9 to 12
* Bring a bag
See you there.`,
  },

  'a page out of a word processor': {
    steps: [
      'Hello,\n', paste('Workshop in May\nWe meet at the old mill.', `<html><head><meta name="Generator" content="Word"><style>p.Normal { margin: 0 0 8pt; font: 12pt Georgia, serif }</style></head>
<body lang="EN-GB"><!--StartFragment--><p class="Normal"><b>Workshop in May</b></p><p class="Normal">We meet at the <i>old mill</i>.</p><!--EndFragment--></body></html>`),
      ' Please bring gloves.', select('gloves'), bold, tap('Hello,|'), ' all',
    ],
    becomes: `
Hello, all
{b Georgia: Workshop in May}
{Georgia: We meet at the} {i Georgia: old mill}{Georgia: . Please bring} {b Georgia: gloves}{Georgia: .}`,
  },

  'a move, with its date and signature': {
    steps: [
      right, 'York, 3 May\n', justify, 'We have moved to a larger shop by the river, with room for all of our looms.\n', left, '\n',
      tool('Font', 'Georgia'), tool('Font size', '13'), tool('Text color', '#828282'), 'Greta Miller\nWrite to me',
      select('Write to me'), link('greta@mill.example'), ' or call.', tap('3 May|'), ' 2027',
    ],
    becomes: `
|right| York, 3 May 2027
|justify| We have moved to a larger shop by the river, with room for all of our looms.

{13 #828282 Georgia: Greta Miller}
{13 Georgia mailto:greta@mill.example: Write to me} {13 #828282 Georgia: or call.}`,
  },

  'words drawn over the keys': {
    steps: ['Good morning,\n', glide('the kiln is'), bold, glide('open again'), bold, glide('from Monday'), '. ', underline, 'Come', underline, '!'],
    becomes: `
Good morning,
the kiln is {b: open again} from Monday. {u: Come}!`,
  },

  'paragraphs that change places': {
    steps: ['One: the date\nTwo: the place\nThree: the price', select('Three: the price'), keys('Control+x', 'Backspace'), tap('date|'), '\n', keys('Control+v'), tap('place|'), '.'],
    becomes: `
One: the date
Three: the price
Two: the place.`,
  },

  'the next letter out of the last one': {
    from: `Dear [[name]],<div><br></div><div>after the winter break we <b>fire again</b>.</div><h2>This week</h2><ul><li>Small bowls, 14.00</li><li>Large bowls, 22.00</li></ul>
<div>Come by, or see <a href="https://shop.example/bowls">all of them</a>.</div><div><font color="#fc2d31">Closed on Monday.</font></div><ol><li>Ring the bell</li><li>Wait a moment</li></ol><div>Greta</div>`,
    steps: [
      select('winter'), 'summer', tap('22.00|'), '\nCups, 9.00', select('Closed on Monday.'), 'Open all week.', tap('all |of them'), link('shop.example/cups'),
      tap('moment|'), '\n\nWe look forward to you.',
    ],
    becomes: `
Dear [[name]],

after the summer break we {b: fire again}.
## This week
* Small bowls, 14.00
* Large bowls, 22.00
* Cups, 9.00
Come by, or see {https://shop.example/cups: all of them}.
{#FC2D31: Open all week.}
1. Ring the bell
2. Wait a moment
We look forward to you.
Greta`,
  },

  'new prices in a letter that was made elsewhere': {
    from: `<!DOCTYPE html><html><head><style>.price { font-weight: bold }</style></head><body bgcolor="#ffffff" style="margin:0">
<table width="100%" cellpadding="0" cellspacing="0"><tr><td style="padding:20px;font-family:Arial,sans-serif;font-size:16px">
<h2 style="margin:0 0 10px">Sage mug</h2><p style="margin:0 0 10px">Hand thrown, <span class="price">18.50</span></p>
<a href="https://shop.example/sage" style="background:#d62828;border-radius:4px;color:#ffffff;display:inline-block;padding:10px;text-decoration:none">Buy it</a>
<p style="margin:20px 0 0;font-size:13px">Until Sunday, 10 January.</p></td></tr></table></body></html>`,
    steps: [select('Sage'), 'Moss', tap('18.50|'), backspace(5), '19.00', tap('Buy it|'), ' now', tap('January.|'), '\nOr later.'],
    becomes: `
## Moss mug
Hand thrown, {b: 19.00}
{#FFFFFF bg#D62828 https://shop.example/sage: Buy it now}
{13: Until Sunday, 10 January.}
{13: Or later.}`,
  },
};

/** What once came out otherwise: each is written with every keyboard. */
const mended: Record<string, Letter> = {
  'a bold word that begins or ends within a sentence': {
    steps: ['un', bold, 'believable', bold, ' today\nSo lovely', select('lovely'), bold, tap('lovely|'), bold, ' now\nCome ', bold, 'tody', tap('tod|y'), 'a', tap('Come today|'), bold, ' or never'],
    becomes: 'un{b: believable} today\nSo {b: lovely} now\nCome {b: today} or never',
  },
  'looks and a list that are chosen right behind a word': {
    steps: ['They are', bold, ' very lovely', bold, ' and', tool('Font size', '24'), ' tall', tool('Font size', '16'), ' now', bullets, ' and here'],
    becomes: '* They are {b: very lovely} and {24: tall} now and here',
  },
  'a sentence that goes on behind a link': {
    from: '<p>Visit <a href="https://a.example">our shop</a></p>', steps: [tap('our shop|'), ' or call'], becomes: 'Visit {https://a.example: our shop} or call',
  },
  'Backspace into a bold line': { steps: [bold, 'News', bold, '\nx', backspace(2), '!'], becomes: '{b: News!}' },
  'lists that a tool ends, changes, or that come back': {
    steps: [bullets, 'eggs\nmilk\n', bullets, 'Thank you', tap('milk|'), numbers, undo('* eggs\n* milk\nThank you'), redo('1. eggs\n2. milk\nThank you'), '!'],
    becomes: '1. eggs\n2. milk!\nThank you',
  },
  'a quote at the start': { steps: [indent, 'One\n', outdent, 'Two'], becomes: '> One\nTwo' },
  'a text below a table that ends the letter': {
    from: '<p>Prices</p><center><table><tr><td>Bowls, 14</td></tr></table></center>',
    steps: [tapBelow, tap('Prices|'), ' in May', tapBelow, 'All with tax.\nGreta', undo('Prices in May\nBowls, 14'), tapBelow, redo('Prices in May\nBowls, 14\nAll with tax.\nGreta')],
    becomes: 'Prices in May\nBowls, 14\nAll with tax.\nGreta',
  },
  'texts below tables in padded cells, one of them beside its text': {
    from: `<table><tr><td style="padding:50px 9px"><p>Prices</p><table align="left"><tr><td>Bowls</td></tr></table></td>
<td style="padding:50px 9px"><table align="center"><tr><td>Mugs</td></tr></table></td></tr></table>`,
    steps: [tap('Bowls|', 40), 'New', tap('Mugs|', 40), 'Old'], becomes: 'Prices\nBowls\nNew\nMugs\nOld',
  },
  "texts beside and below a picture that hasn't loaded, between a table and a hidden one": {
    from: `<div><table><tr><td>Shop</td></tr></table></div><p>Bowls</p><img src="a.png" width="20" height="90" style="display:block"><p>Mugs</p>
<img src="b.png" width="20" height="20" style="display:block"><div style="display:none"><table><tr><td>Cups</td></tr></table></div>`,
    steps: [tap('Bowls|', 60), 'New', tapBelow, 'Greta'], becomes: 'Shop\nBowls\nNew\nMugs\nGreta',
  },
  'keys that lead from below a table into it, and delete it': {
    from: '<p>Prices</p><table><tr><td>Bowls</td></tr></table>', steps: [tapBelow, keys('ArrowLeft', 'ArrowLeft'), ', 14', undo('Prices\nBowls'), tapBelow, keys('Backspace', 'Backspace'), ' in May'],
    becomes: 'Prices in May',
  },
  'words out of a heading and a list in a sentence, and a heading in its own line': {
    from: '<h2>Spring bulbs</h2><p>We have <i>lovely</i> tulips</p><ul><li>and pots</li></ul>',
    steps: [select('bulbs'), keys('Control+c'), select('love', 'tulips'), keys('Control+v'), ' now\n', keys('Control+v'), select('and pots'), keys('Control+c'), tap('now|'), ' ', keys('Control+v')],
    becomes: '## Spring bulbs\nWe have {i: bulbs now and pots}\n## bulbs\n* and pots',
  },
  'links that are cut and pasted back': {
    from: '<p><a href="https://a.example">Why me?</a> or <a href="https://b.example">Preferences</a></p>', steps: [select('Why', 'Preferences'), keys('Control+x', 'Control+v')],
    becomes: '{https://a.example: Why me?} or {https://b.example: Preferences}',
  },
  'a text in place of a line that was a link': { from: '<p><a href="https://a.example">Our shop</a></p><p>Bye</p>', steps: [select('Our shop'), backspace(2), 'News'], becomes: 'News\nBye' },
  'a name in place of a field': { from: '<p>Dear [[first name]], hello</p>', steps: [select('name'), glide('Anna Lee'), tap('hello|'), '!'], becomes: 'Dear Anna Lee, hello!' },
  'a field that is cut by a part of its name, and pasted': {
    from: '<p>Dear [[first name]], hello</p>', steps: [select('name'), keys('Control+x'), tap('hello|'), ' ', keys('Control+v')], becomes: 'Dear , hello [[first name]]',
  },
  'what is pasted where texts have no size': {
    from: '<table><tr><td style="font-size:0;line-height:0"><span style="font-size:14px;line-height:20px">Our bowls</span></td></tr></table>',
    steps: [tap('bowls|'), paste(' are\nback', '<b> are</b> all<p>back</p>'), '!'],
    becomes: '{14: Our bowls} {b 14: are} {14: all}\n{14: back!}',
  },
  'a sentence behind a new link, where a browser tells nobody that a word has ended': {
    steps: [
      ({ frame }) => frame.evaluate(() => addEventListener('compositionend', (event) => event.stopImmediatePropagation(), true)),
      'Come to our shop', select('shop'), link('a.example'), ' now', undo('Come to our {https://a.example: shop}'),
    ],
    becomes: 'Come to our {https://a.example: shop}',
  },
  'words that grow, one of them taken back, where a browser tells nobody that they have begun': {
    from: '<p>One two</p><p>Three four</p>',
    steps: [
      ({ frame }) => frame.evaluate(() => addEventListener('compositionstart', (event) => event.stopImmediatePropagation(), true)),
      tap('two|'), 's', tap('four|'), 's', undo('One twos\nThree four'), 'th',
    ],
    becomes: 'One twos\nThree fourth',
  },
  'a list below an open paragraph': { from: '<table><tr><td>Hello,<p>One<br>Two</td></tr></table>', steps: [tap('Two|'), bullets], becomes: 'Hello,\nOne\n* Two' },
};

/**
 * Registers one journey that takes a letter through its whole life: open, write, compare, take
 * back, do again, hand over, compare again. The second comparison reads the finished HTML outside
 * the editor, which catches looks that only the editor's own styles had provided.
 */
function check(name: string, { from, steps, becomes }: Letter, kind: Kind) {
  // The keyboard is part of the title, because a letter may be registered once for each kind and
  // the reports must tell them apart. The clipboard permissions are granted beforehand for the
  // steps that paste or press Control with c, x or v, as nobody is there to answer a question from
  // the browser.
  journey(`${name}, with a keyboard that ${kind} a word`, { browser: { permissions: ['clipboard-read', 'clipboard-write'] } }, async ({ page }) => {
    // The result is only taken hold of here. It is awaited much further down, after the click on
    // done; waiting for it at this point would hold up the journey before anything was written.
    const { result } = await write(page, from);
    const phone = await pickUp(page, kind);
    // Has to be read before the first step, since this is what the undo of everything must lead
    // back to. It is taken from the editor rather than from the letter's HTML, so it is in the
    // same notation as the expected form, and it works for an empty start as well.
    const before = await phone.shown();
    // Cuts off the line break with which the longer templates begin. It is done once here, so that
    // both comparisons and the redo use the very same string.
    const meant = becomes.trimStart();
    // All steps go into one call and run on the same phone, so the caret, the selection and the
    // looks that are switched on pass from one to the next.
    await phone.write(...steps);
    // This compares once and doesn't poll, so the text has to be settled by the time that write
    // returns. It also comes before the undo below, so that a wrong letter is reported as such and
    // not as a failed undo.
    expect(await phone.shown()).toBe(meant);
    // Going all the way back shows that no step has escaped the history, the letter's own undo
    // steps included. The redo isn't only a check: without it the editor would hand over the
    // letter as it was at the start, and the last comparison would fail.
    await phone.write(undo(before), redo(meant));
    // Ends the editing, and with it the result becomes available. The page's content is replaced
    // right afterwards, so nothing may be asked of the phone or the editor from here on.
    await done(page).click();
    // As mail programs do that have a font of their own.
    await page.setContent(`<!DOCTYPE html><style>:root { font-family: Arial }</style>${await result as string}`);
    // The function is sent to the page as source text and runs there, so it can't use anything
    // from the module around it. The page now has a font of its own, and the form must still be
    // the same: a font chosen in the letter, such as Georgia, is named in it, but the surrounding
    // Arial isn't.
    expect(await page.evaluate(readForm)).toBe(meant);
  });
}

// The remainder deals the keyboards out in turn and starts over when they run out, so each letter
// is written just once. Entries keep the order in which they are written above. A letter put in
// between therefore moves those behind it on to another keyboard, while one added at the end
// leaves the rest as they were.
for (const [i, [name, letter]] of Object.entries(letters).entries()) check(name, letter, kinds[i % kinds.length]!);
// Here nothing is dealt out, as a mistake may show with one keyboard and not with another. Every
// case runs as many times as there are kinds, so a new one costs more time here than among the
// letters.
for (const [name, letter] of Object.entries(mended)) for (const kind of kinds) check(name, letter, kind);

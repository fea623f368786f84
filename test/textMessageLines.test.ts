// Whole lines: headings, lists and indents.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { done, goTo, html, inArial, isOn, message, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

/**
 * Waits until the dialog has left the page, so that keys pressed next reach the message again. The
 * name is matched exactly, since Playwright would otherwise accept it as part of a longer one.
 */
async function chooseStyle(page: Page, name: string) {
  await tool(page, 'Paragraph style').tap();
  await page.getByRole('radio', { name, exact: true }).tap();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}
const selectAll = (page: Page) => message(page).press('Control+a');
const undo = (page: Page) => message(page).press('Control+z');

journey('writes a heading and an indented line below the first one', async ({ page }) => {
  const { result } = await write(page);
  await message(page).tap();
  await page.keyboard.type('Hello');
  await page.keyboard.press('Enter');
  await chooseStyle(page, 'Heading 2');
  await html(page).toContain('<h2>');
  await page.keyboard.type('Tulips');
  await page.keyboard.press('Enter');
  await tool(page, 'Increase indent').tap();
  await html(page).toContain('<blockquote');
  await page.keyboard.type('Red');
  await done(page).click();
  // Left open are the attributes of the quote, a div around it and how many divs close the
  // message. Fixed are the order of the three lines and that "Red" is a line of its own inside the
  // quote.
  expect(await result).toMatch(/>Hello<h2>Tulips<\/h2>(<div>)?<blockquote [^>]*><div>Red<\/div><\/blockquote>(<\/div>)+$/);
});

journey('a message that was written here keeps its font when all of it becomes a heading', async ({ page }) => {
  const { result } = await write(page, inArial('Hello'));
  await message(page).focus();
  await selectAll(page);
  await chooseStyle(page, 'Heading 2');
  await html(page).toContain('<h2>');
  await done(page).click();
  // The heading has to end up inside the wrapper that carries the font, not around it or in its
  // place.
  expect(await result).toBe(inArial('<h2>Hello</h2>'));
});

journey('lines stay where they are when all of them change, and come back at once', async ({ page }) => {
  const letter = '<h1>Bulbs</h1><div>All must go.</div><h2>Seeds</h2><div>Come by</div><div>on Monday.</div>';
  const { result } = await write(page, letter);
  await message(page).focus();
  // innerHTML is read only once below, so the last line of the letter must be there first.
  await html(page).toContain('Monday');
  const before = await message(page).innerHTML();
  await selectAll(page);
  await chooseStyle(page, 'Heading 3');
  // The last line is awaited before the check that no old block is left. Its text ends in `</h3>`
  // only once the change has reached the end of the letter.
  await html(page).toContain('on Monday.</h3>');
  await html(page).not.toMatch(/<(div|h1|h2)/);
  await undo(page);
  // One undo has to bring back all five lines. The comparison is with the editor's own markup from
  // before, not with the letter.
  await html(page).toBe(before);
  await selectAll(page);
  await tool(page, 'Numbered list').tap();
  // Five items, one for each line of the letter, in a single list. `[^<]+` allows only text within
  // an item, so a heading or div left inside would fail.
  await html(page).toMatch(/^<ol>(<li[^>]*>[^<]+<.li>){5}<.ol>$/);
  await undo(page);
  await html(page).toBe(before);
  await selectAll(page);
  await chooseStyle(page, 'Paragraph');
  await html(page).not.toMatch(/<h\d/);
  await done(page).click();
  // The pattern matches the end of opening and closing tags alike: `<h1>Bulbs</h1>` becomes
  // `<div>Bulbs</div>`, while lines that were divs already stay as they are.
  expect(await result).toBe(letter.replaceAll(/h[12]>/g, 'div>'));
});

/**
 * Exists in the page only, where `change` runs. Here it is just a type.
 */
declare const editor: { run(command: string, value?: string): void };

/** `[` and `]` stand around what is selected, `|` where the cursor is. */
function change(body: HTMLElement, [before, command, value]: [before: string, command: string, value?: string]): string {
  const marks = /[[\]|]/;
  // Finds the first text that still holds a mark. It is defined inside `change` because Playwright
  // sends that function to the page as source, where nothing else from this module can be reached.
  const markIn = () => {
    const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) if (marks.test(texts.currentNode.nodeValue!)) return texts.currentNode as Text;
    return undefined;
  };
  body.innerHTML = before;
  const points: [Node, number][] = [];
  // Each round deletes the mark it found, which ends the loop and keeps offsets true. In `[One]`
  // the first mark is at 0, and the second is then found at 3 in `One]`. A text that held nothing
  // but `|` stays as an empty node, so the cursor can stand in an empty line.
  for (let text = markIn(); text; text = markIn()) {
    const at = text.data.search(marks);
    points.push([text, at]);
    text.deleteData(at, 1);
  }
  // A lone `|` gives one point, which serves as both start and end. Without any mark there is no
  // start, and the spread throws.
  const [start, end = start] = points;
  getSelection()!.setBaseAndExtent(...start!, ...end!);
  editor.run(command, value);

  const { anchorNode, anchorOffset, focusNode, focusOffset, isCollapsed } = getSelection()!;
  const mark = (node: Node, offset: number, sign: string) => {
    const range = new Range();
    range.setStart(node, offset);
    range.insertNode(new Text(sign));
  };
  // The later end is marked first. Inserting splits the text at that place and leaves the part
  // before it alone, so the anchor's offset still holds when both are in one text.
  mark(focusNode!, focusOffset, isCollapsed ? '|' : ']');
  if (!isCollapsed) mark(anchorNode!, anchorOffset, '[');
  // Takes the inline style off quotes, so that the cases can expect a plain `<blockquote>`.
  return body.innerHTML.replaceAll(' style="margin: 0 0 0 40px; border: none; padding: 0px;"', '');
}

/**
 * The tbody is written out because the HTML parser adds one, and results are compared with what
 * innerHTML gives back.
 */
const table = (...cells: string[]) => `<table><tbody><tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr></tbody></table>`;
const picture = '<a data-source-href="https://a.example"><img></a>';
/**
 * Each is a command with its value, if it takes one, ready to be spread behind the HTML for
 * `change`.
 */
const [heading, paragraph, bullets, numbers, indent, outdent] = [['formatBlock', 'h2'], ['formatBlock', 'div'], ['insertUnorderedList'], ['insertOrderedList'], ['indent'], ['outdent']];

/**
 * Marks stand in both the HTML and the result, so a case also checks where the selection ends up.
 * When two items are taken out of a numbered list of four, one item remains above them, hence the
 * rest begins at `start="2"`.
 */
const cases: [what: string, html: string, command: string[], result: string][] = [
  ['one line of several', '<p>Hours: <b data-source="1">Mon|day<br>Tuesday</b></p>', heading, '<h2>Hours: <b data-source="1">Mon|day</b></h2><p><b>Tuesday</b></p>'],
  ['an empty line', 'One<br>|<br>Two', heading, 'One<h2>|<br></h2>Two'],
  ['an empty cell', table('|', 'Two'), heading, table('<h2>|<br></h2>', 'Two')],
  ['a preformatted line', '<pre>One\nTw|o\nThree</pre>', heading, '<pre>One<h2>Tw|o</h2>Three</pre>'],
  ['a paragraph that has a look', '<p style="margin: 0">O|ne</p>', heading, '<p style="margin: 0"><h2>O|ne</h2></p>'],
  ['a heading in such a paragraph', '<div style="margin: 0"><h2>O|ne</h2></div>', paragraph, '<div style="margin: 0">O|ne</div>'],
  ['a heading that has a size', '<h1 style="font-size:40px;color:red">O|ne</h1>', paragraph, '<div style="color:red">O|ne</div>'],
  ['a cell without a size of letters', '<div style="font-size: 0">One<br>T|wo</div>', heading, '<div style="font-size: 0">One<h2 style="font-size: 24px;">T|wo</h2></div>'],
  ['lines beside pictures', `${table(picture, '[One')}${picture}<br>Two]`, bullets, `${table(picture, '<ul><li>[One</li></ul>')}${picture}<ul><li>Two]</li></ul>`],
  ['a line between lists', '<ul><li>One</li></ul><p>T|wo</p><ul><li>Three</li></ul>', bullets, '<ul><li>One</li><li>T|wo</li><li>Three</li></ul>'],
  ['a list of the other kind', '<ul><li>One</li><li>T|wo</li></ul>', numbers, '<ol><li>One</li><li>T|wo</li></ol>'],
  ['lines in the midst of a list', '<ol><li>One</li><li>[Two</li><li>Three]</li><li>Four</li></ol>', numbers, '<ol><li>One</li></ol><div>[Two</div><div>Three]</div><ol start="2"><li>Four</li></ol>'],
  ['a list item', '<ul><li>One</li><li>T|wo</li></ul>', indent, '<ul><li>One</li><ul><li>T|wo</li></ul></ul>'],
  ['an item of an inner list', '<ul><li>One<ul><li>T|wo</li><li>Three</li></ul></li></ul>', outdent, '<ul><li>One</li><li>T|wo<ul><li>Three</li></ul></li></ul>'],
  ['lines in cells', table('[One', 'Two]'), indent, table('<blockquote><div>[One</div></blockquote>', '<blockquote><div>Two]</div></blockquote>')],
  ['words, by a command of the browser\'s own', '<p>[<b>One</b>]</p>', ['removeFormat'], '<p>[One]</p>'],
  ['a line in the midst of a quote', '<blockquote><p>One</p><p>T|wo</p><p>Three</p></blockquote>', outdent, '<blockquote><p>One</p></blockquote><p>T|wo</p><blockquote><p>Three</p></blockquote>'],
];

journey('changes just the selected lines, and they stay selected', async ({ page }) => {
  await write(page, '<p>One</p>');
  await message(page).focus();
  for (const [what, before, command, after] of cases) {
    // The cases share one page, as `change` replaces the whole body each time. A soft expectation
    // lets the remaining cases run after one fails, and `what` names the one that did.
    expect.soft(await message(page).evaluate(change, [before, ...command] as Parameters<typeof change>[1]), what).toBe(after);
  }
});

journey('a paragraph from elsewhere that was a heading and a list item is as it was', async ({ page }) => {
  // Has no tbody and an unquoted class, which a parsed and rewritten copy would not keep. The
  // exact comparison at the end therefore asks for the source as it came.
  const letter = '<table><tr><td style="font-size:0"><p class=text style="font-size:14px;line-height:20px;margin:0 0 9px">One</p><p>Two</p></td></tr></table>';
  const { result } = await write(page, letter);
  await goTo(page, 'One');
  await chooseStyle(page, 'Heading 1');
  await html(page).toContain('<h1');
  await tool(page, 'Numbered list').tap();
  // The same button turns the list on and off, so the second tap has to wait until the first has
  // taken effect.
  await isOn(page, 'Numbered list').toBe(true);
  await tool(page, 'Numbered list').tap();
  await isOn(page, 'Numbered list').toBe(false);
  await done(page).click();
  expect(await result).toBe(letter);
});

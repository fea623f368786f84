/*
 * Drives a message editor in a browser as a user would, with keys, taps and the clipboard, and
 * compares what it hands back. In most journeys `write` opens a message and gives a promise, the
 * message is changed in the editor's own frame, and `done` makes the promise settle with the saved
 * HTML. Comparisons are exact, so they also cover the markup around a change. Edits reach the page
 * with a delay, which is why steps wait on `html`, `isOn` or `focused` before the next key;
 * without that, keys could go to the wrong place or take the wrong look.
 */
import { readFileSync } from 'node:fs';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, focused, goTo, html, inArial, isOn, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

journey('writes a message with a field of the contacts, and takes back what went wrong', async ({ page }) => {
  const { result } = await write(page);
  await message(page).tap();
  await page.keyboard.type('Dear friend, the ');
  await tool(page, 'Bold').tap();
  await isOn(page, 'Bold').toBe(true);
  await page.keyboard.type('tulips');
  await tool(page, 'Bold').tap();
  await isOn(page, 'Bold').toBe(false);
  await page.keyboard.type(' are here.');
  // The space typed right after bold was switched off begins a new piece of text, and so it is
  // kept as `&nbsp;`.
  const written = 'Dear friend, the <b>tulips</b>&nbsp;are here.';
  await html(page).toBe(written);

  await select(page, 'friend');
  // The focus moves to the search box, yet the selected "friend" has to be remembered, because the
  // chosen field takes its place.
  await tool(page, 'Select custom field').tap();
  await page.getByRole('searchbox').fill('cit');
  await button(page, 'city').tap();
  await html(page).toBe(written.replace('friend', '[[city]]'));
  // One undo must remove the field and bring back the word it replaced.
  await message(page).press('Control+z');
  await html(page).toBe(written);

  // Going back with unsaved text asks first. After this answer the message is still open and
  // complete, since `done` hands it over.
  await button(page, 'Back').click();
  await page.getByTestId('noButton').click();
  await done(page).click();
  expect(await result).toBe(inArial(written));
});

// This message has no markup of its own but a line break, so the result is expected within
// `inArial`; messages with their own elements come back without it. The escaped `&lt;` has to stay
// escaped.
journey('a plain text goes out in the font in which it was edited', async ({ page }) => {
  const { result } = await write(page, 'Sale &lt;50%<br>Bye');
  await message(page).press('Control+End');
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe(inArial('Sale &lt;50%<br>Bye!'));
});

journey('gives words their looks, and shows those at the cursor', async ({ page }) => {
  await write(page, '<p style="font-size:14px">Red <a href="https://a.example" target="_blank">tulips</a></p>');
  await message(page).getByText('Red').tap();
  await expect.poll(() => tool(page, 'Font size').innerText()).toBe('14');
  await select(page, 'Red');
  // The selection has to outlast four dialogs. Each one must be gone before the next tool is
  // tapped, since it could still take that tap.
  for (const [name, choice] of [['Font', 'Georgia'], ['Font size', '24'], ['Text color', '#FC2D31'], ['Highlight color', '#FAE95E']] as const) {
    await tool(page, name).tap();
    await page.getByRole('radio', { name: choice, exact: true }).tap();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  await tool(page, 'Align center').tap();
  await isOn(page, 'Align center').toBe(true);
  expect(await tool(page, 'Font').innerText()).toBe('Georgia');
  // The four choices must end up in a single `span`, as the locator fails on more than one. Size
  // 24 is written as `x-large`, and the hex colours as decimal numbers: #FC2D31 gives 252, 45, 49.
  const look = 'font-family: Georgia, serif; font-size: x-large; color: rgb(252, 45, 49); background-color: rgb(250, 233, 94);';
  await expect.poll(() => message(page).locator('span').getAttribute('style')).toBe(look);

  await message(page).press('End');
  // Nothing is selected now, so the size concerns only what is typed next. The "!" arrives only if
  // the focus is back in the message.
  await tool(page, 'Font size').tap();
  await page.getByRole('radio', { name: '32', exact: true }).tap();
  await focused(page);
  await page.keyboard.type('!');
  await expect.poll(() => message(page).innerText()).toBe('Red tulips!');
});

// Each of these fetches something from /stolen if it runs.
const attacks = `<script>new Image().src = '/stolen/script'; new Image().src = '/stolen/' + parent.localStorage.length</script><img src="data:," onerror="this.onerror = null; this.src = '/stolen/picture'">
<meta http-equiv="refresh" content="0;url=/stolen/page"><iframe srcdoc="<script>new Image().src = '/stolen/frame'</script>"></iframe>`;
/**
 * Mixes a doctype, unquoted attributes, unclosed cells, conditional comments and a condition
 * between table rows. Parsing this and writing it out again would change it in many places, so an
 * exact match shows that only the edited parts were rewritten. The link's address stands here
 * twice, once with `&amp;` inside a comment and once with a bare `&`.
 */
const elsewhere = `<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.0 Transitional//EN" "http://www.w3.org/TR/xhtml1/DTD/xhtml1-transitional.dtd">
<HTML><head><title>Caf&eacute;</title><!--[if mso]><style>td{font:16px Arial}</style><![endif]--><style>.big { color: green }</style></head>
<body bgcolor=#FFFFFF onload="new Image().src = '/stolen/load'">${attacks}
<TABLE width=100%><tr><td class='big'>Dear&nbsp;[[name]],<br/>spring is here
{{IF "city is york"}}<tr><td><!--[if mso]><v:rect href="https://a.example/?x=1&amp;y=2"><![endif]--><a href="https://a.example/?x=1&y=2" TARGET=_blank>See the tulips</a><!--[if mso]></v:rect><![endif]-->{{ENDIF}}
</table></body></HTML>`;

journey('a message made elsewhere stays as it was around what is changed, and its scripts never run', async ({ page, control }) => {
  const { result } = await write(page, elsewhere);
  await message(page).getByText('spring is here').tap();
  await select(page, 'spring');
  await page.keyboard.type('summer');
  await message(page).getByText('See the tulips').tap();
  await isOn(page, 'Link').toBe(true);
  await tool(page, 'Link').tap();
  const address = page.getByRole('textbox', { name: 'Web address' });
  // The dialog shows the address as the browser reads it, with a plain `&`.
  await expect.poll(() => address.inputValue()).toBe('https://a.example/?x=1&y=2');
  await address.fill('b.example');
  await button(page, 'Save').tap();
  await html(page).toContain('https://b.example');
  await done(page).click();
  // The pattern matches both spellings of the address, because the copy within the conditional
  // comment has to change together with the visible link.
  const changed = elsewhere.replace('spring', 'summer').replaceAll(/https:..a.example.\?x=1&(amp;)?y=2/g, 'https://b.example');
  expect(await result).toBe(changed);
  // The script, the image's error handler, the page's load handler, the refresh and the inner
  // frame would each request a path of this kind. An empty list means that none of them did so.
  expect(await control.seen('GET', '/stolen*')).toEqual([]);
});

// The newsletter is edited in many ways of typing, and the expected text is made from the source
// by plain replacement. Line ends count too, so a `\r\n` turned into `\n` would fail it.
journey('a newsletter comes back with exactly what was changed', async ({ page }) => {
  // Mail programs end their lines so.
  const newsletter = readFileSync(new URL('newsletter.html', import.meta.url), 'utf8').replaceAll('\n', '\r\n');
  const { result } = await write(page, newsletter);
  const keyboard = await page.context().newCDPSession(page);
  // Sends unfinished input as an input method does, with the cursor at its end. Each call replaces
  // the previous unfinished text.
  const compose = (text: string) => keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  const ways = [
    (text: string) => page.keyboard.type(text),
    // As a phone's keyboard does: letter by letter, or a chosen word at once.
    async (text: string) => {
      // For "honey" this composes "h", "ho", "hon" and so on, and the insertion below then settles
      // the whole word in place of the composed one.
      for (let end = 1; end <= text.length; end++) await compose(text.slice(0, end));
      await keyboard.send('Input.insertText', { text });
    },
    (text: string) => keyboard.send('Input.insertText', { text }),
    // First the old word goes: by a key, or letter by letter.
    async (text: string) => {
      // The selection is removed first, so the new word goes into a place that may be empty for a
      // moment and must still keep its surroundings and look.
      await page.keyboard.press('Backspace');
      await page.keyboard.type(text);
    },
    async (text: string) => {
      // The composition shrinks to nothing, which leaves the old word deleted before any new text
      // arrives.
      for (const rest of ['ab', 'a', '']) await compose(rest);
      // Nobody types on before the cursor is back.
      await message(page).evaluate(() => new Promise((resolve) => { setTimeout(resolve); }));
      await keyboard.send('Input.insertText', { text });
    },
  ];
  // A link where nothing can be edited leads nowhere either.
  await message(page).getByText('greenleaf.example').tap();
  await message(page).focus();
  // The expected text replaces the first occurrence in the source, so a `from` must not occur
  // earlier in the markup or in another sentence.
  const changes: [from: string, to: string][] = [
    ['nine', 'ten'], ['lemon', 'honey'], ['garden,', 'shed,'], ['Unsubscribe', 'Leave us'], ['Shop the spring', 'See all of it'], ['8.40', '9.10'],
    ['SPRING', 'MAY'], ['Last', 'This'], ['Put queen in the cart', 'Buy it'], ['Open this', 'Read the'], ['answer', 'reason'], ['Ltd', 'plc'], ['wither', 'wilt'],
  ];
  for (const [i, [from, to]] of changes.entries()) {
    await select(page, from);
    // The ways take turns: with five of them, changes 0, 5 and 10 are typed plainly, and 1, 6 and
    // 11 are composed letter by letter.
    await ways[i % ways.length]!(to);
    await expect.poll(() => message(page).innerText()).toContain(to);
  }
  await select(page, 'Nearly');
  for (const name of ['Bold', 'Align center']) {
    await tool(page, name).tap();
    await isOn(page, name).toBe(true);
  }
  await done(page).click();
  const changed = changes.reduce((text, [from, to]) => text.replace(from, to), newsletter);
  // Centring is added at the end of the style that the element already has, and bold wraps just
  // the word. `$1` puts back the white space between the tag and the word, which must survive as
  // well.
  expect(await result).toBe(changed.replace(/">(\s*)Nearly/, 'text-align: center;">$1<b>Nearly</b>'));
});

// The picture's link changes its address but keeps its class. The text link is followed by typing
// and then a list, to show that the cursor stays behind it throughout.
journey('goes on writing behind a link and in a list, and changes the link of a picture', async ({ page }) => {
  const picture = '<a href="https://a.example" class="wide"><img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="90" height="60"></a>';
  const { result } = await write(page, `<p>See our shop</p>${picture}`);
  const address = page.getByRole('textbox', { name: 'Web address' });
  await message(page).locator('img').tap();
  await tool(page, 'Link').tap();
  await expect.poll(() => address.inputValue()).toBe('https://a.example');
  await address.fill('b.example');
  await button(page, 'Save').tap();
  await html(page).toContain('https://b.example');

  await message(page).getByText('See our shop').tap();
  await select(page, 'shop');
  await tool(page, 'Link').tap();
  await address.fill('shop.example:8080/a');
  await button(page, 'Save').tap();
  await html(page).toContain('https://shop.example:8080/a');
  await focused(page);
  await page.keyboard.type(' now');
  // Turns the paragraph into a list item without moving the cursor, so the "!" typed next follows
  // " now".
  await tool(page, 'Bulleted list').tap();
  await isOn(page, 'Bulleted list').toBe(true);
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe(`<ul><li>See our <a href="https://shop.example:8080/a">shop</a>&nbsp;now!</li></ul>${picture.replace('a.example', 'b.example')}`);
});

journey('copies a picture that has not loaded, links an e-mail address, and deletes a tapped picture', async ({ page }) => {
  const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" style="display:block;width:100%;height:60px">';
  const { result } = await write(page, `<p>One</p><p>${picture}</p><p>Write to:</p>`);
  await message(page).locator('img').tap();
  await page.keyboard.press('Control+c');
  // The copy lands as a block of its own between the paragraphs, not inside "One".
  await goTo(page, 'One', 'End', 'Control+v');
  await goTo(page, 'Write to:', 'End');
  await tool(page, 'Link').tap();
  // With only a cursor and no selection, the address itself becomes the text. An e-mail address
  // gets `mailto:` in the link but not in the text.
  await page.getByRole('textbox', { name: 'Web address' }).fill('greta@mueller.example');
  await button(page, 'Save').tap();
  await html(page).toContain('greta');
  // The pasted copy comes first in the document, so number 1 is the original. Deleting it leaves
  // its paragraph as an empty line.
  await message(page).locator('img').nth(1).tap();
  await page.keyboard.press('Backspace');
  await done(page).click();
  expect(await result).toBe(`<p>One</p>${picture}<p><br></p><p>Write to:<a href="mailto:greta@mueller.example">greta@mueller.example</a></p>`);
});

// The cut picture takes a copy of its link along, while the column keeps its `div` and the old
// link around a line break. The button's white text depends on the colour of its cell, so copying
// "Buy" brings the whole table.
journey('moves a picture with its link out of its column, and copies a button with its colour', async ({ page }) => {
  const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7" style="display:block;width:90px;height:60px">';
  const shop = '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://b.example" style="color:#fff">Buy</a></td></tr></tbody></table>';
  const { result } = await write(page, `<div class="left"><a href="https://a.example">${picture}</a></div><div class="right">${shop}</div><p>One</p><p>Two</p>`);
  await message(page).locator('img').tap();
  await page.keyboard.press('Control+x');
  await goTo(page, 'One', 'End', 'Control+v');
  await select(page, 'Buy');
  await page.keyboard.press('Control+c');
  await goTo(page, 'Two', 'End', 'Control+v');
  await done(page).click();
  expect(await result).toBe(
    `<div class="left"><a href="https://a.example"><br></a></div><div class="right">${shop}</div><p>One<a href="https://a.example">${picture}</a></p><p>Two</p>${shop}`,
  );
});

journey('a copied table is as wide for all readers as the old one, and what else has a width keeps it', async ({ page }) => {
  const letter = '<p>One <span style="display: inline-block; width: 90px;">label</span></p><table style="width:80%"><tbody><tr><td>Nine</td></tr></tbody></table><p>Two</p>';
  const { result } = await write(page, letter);
  await message(page).focus();
  // Copies everything, moves behind it, opens a new line and pastes there. The result is exactly
  // the message twice: the new line leaves no empty paragraph, and the table keeps `80%` instead
  // of a width measured in pixels.
  for (const key of ['Control+a', 'Control+c', 'ArrowRight', 'Enter', 'Control+v']) await page.keyboard.press(key);
  await done(page).click();
  expect(await result).toBe(letter + letter);
});

journey('a word copied within a link stays in it, and a link goes with its text', async ({ page }) => {
  const { result } = await write(page, '<p>See <a href="https://a.example">our new shop</a><a href="https://b.example"> and garden</a></p>');
  await message(page).focus();
  await select(page, 'new');
  await page.keyboard.press('Control+c');
  // Waits until no link in the message has an `href`, so that the paste happens in just that
  // state. The word must still go into its link, and the saved link must have its address.
  await message(page).locator('a[href]').first().waitFor({ state: 'detached' });
  await page.keyboard.press('Control+v');
  // This is the entire text of the second link. Deleting it has to remove the link as well,
  // without leaving an empty one or touching its neighbour.
  await select(page, ' and garden');
  await page.keyboard.press('Backspace');
  await done(page).click();
  expect(await result).toBe('<p>See <a href="https://a.example">our new shop</a></p>');
});

// At the edges of the plain link, text goes outside it. The button is different: after a Backspace
// "Bu" grows to "Bulbs" inside it, and only Enter leads out, behind a line break. The table also
// comes back without the `tbody` that a browser adds when parsing.
journey('writes beside a link at whose edge the cursor was put, and in one that was just changed', async ({ page }) => {
  const { result } = await write(page, '<p><a href="https://a.example">Our shop</a></p><table><tr><td><a href="https://b.example" style="display:inline-block">Buy</a></td></tr></table>');
  await goTo(page, 'Our shop', 'End');
  await page.keyboard.type(' is open.');
  await goTo(page, 'Our shop', 'Home');
  await page.keyboard.type('Hello! ');
  await goTo(page, 'Buy', 'End', 'Backspace');
  await page.keyboard.type('lbs');
  await goTo(page, 'Bulbs', 'End', 'Enter');
  await page.keyboard.type('Today');
  await done(page).click();
  expect((await result as string).replaceAll('&nbsp;', ' ')).toBe(
    '<p>Hello! <a href="https://a.example">Our shop</a> is open.</p><table><tr><td><a href="https://b.example" style="display:inline-block">Bulbs</a><br>Today</td></tr></table>',
  );
});

journey('keeps what stands around edited lines, also what nobody sees', async ({ page }) => {
  // Holds a hidden text, conditions between table rows and conditional comments around paragraphs.
  // A browser's parser moves text that stands directly in a table out of it, so these conditions
  // keep their place only if the source is preserved.
  const letter = `<FONT SIZE=2><div style="display:none">This month</div>
<table>{{IF "plan is gold"}}<tr><td>Gold price: 5</td></tr>{{ELSE}}<tr><td>Price: 9</td></tr>{{ENDIF}}</table>
<div style="padding:9px"><p>One</p><!--[if mso]><table><tr><td><![endif]--><p>Two</p><p style="font-size:22px">Three</p><!--[if mso]></td></tr></table><![endif]--></div></FONT>`;
  const { result } = await write(page, letter);
  // The selection reaches from the start of this line into the next row, yet typing may replace
  // only this line and must leave the `ELSE` between the rows.
  await goTo(page, 'Gold price: 5', 'Home', 'Shift+ArrowDown');
  await page.keyboard.type('Gold price: 4');
  // Joins "Two" to the paragraph before it, although a conditional comment stands between them.
  // The comment has to stay, now behind the joined paragraph.
  await goTo(page, 'Two', 'Home', 'Backspace');
  await html(page).toContain('OneTwo');
  await goTo(page, 'OneTwo');
  await tool(page, 'Increase indent').tap();
  await html(page).toContain('<blockquote');
  await goTo(page, 'Three');
  await tool(page, 'Bulleted list').tap();
  await isOn(page, 'Bulleted list').toBe(true);
  await select(page, 'Price: 9');
  await tool(page, 'Font size').tap();
  await page.getByRole('radio', { name: '24', exact: true }).tap();
  await html(page).toContain('x-large');
  await done(page).click();
  // "Price: 9" is unique by its capital letter, so the first row isn't matched. The style of
  // "Three" moves from the paragraph to the list item.
  expect(await result).toBe(letter.replace('price: 5', 'price: 4').replace('Price: 9', '<span style="font-size: x-large;">Price: 9</span>')
    .replace('<p>One</p>', '<blockquote style="margin: 0 0 0 40px; border: none; padding: 0px;"><p>OneTwo</p></blockquote>').replace('<p>Two</p>', '')
    .replace('<p style="font-size:22px">Three</p>', '<ul><li style="font-size:22px">Three</li></ul>'));
});

journey('what is typed takes the place of exactly what was selected', async ({ page }) => {
  const letter = `<div dir="rtl"><p>שלום</p><table><tr><td>תשע</td></tr></table><p>שבת שלום</p></div>
<table><tr><td>Nine</td></tr></table><p>one two</p><p><a href="https://a.example">Our shop</a> is open</p>
<table><tr><td>Yours</td></tr><tr><td>Anna</td></tr><tr><td>Greenleaf</td></tr></table>`;
  const { result } = await write(page, letter);
  // From the start of a cell, Shift+ArrowDown selects past its end into what follows. Only the
  // cell's own text may be replaced; the same is tried here from right to left and below from left
  // to right.
  await goTo(page, 'תשע', 'Home', 'Shift+ArrowDown');
  await page.keyboard.type('עשר');
  await goTo(page, 'Nine', 'Home', 'Shift+ArrowDown');
  await page.keyboard.type('Ten');
  // Two steps down cover "Anna" and "Greenleaf", so two rows become one holding "Piotr", while the
  // row above stays.
  await goTo(page, 'Anna', 'Home', 'Shift+ArrowDown', 'Shift+ArrowDown');
  await page.keyboard.type('Piotr');
  // Three steps from the start put the cursor behind "one", and the fourth key selects just the
  // space, which gives "one-two".
  await goTo(page, 'one two', 'Home', 'ArrowRight', 'ArrowRight', 'ArrowRight', 'Shift+ArrowRight');
  await page.keyboard.type('-');
  // A triple click takes in the whole paragraph. The new text goes into the link at its start, "
  // is open" disappears, and the table behind it must stay.
  await message(page).getByText('Our shop').click({ clickCount: 3 });
  await page.keyboard.type('Hello');
  await done(page).click();
  const changes = { 'תשע': 'עשר', 'Nine': 'Ten', 'Anna</td></tr><tr><td>Greenleaf': 'Piotr', 'one two': 'one-two', 'Our shop</a> is open': 'Hello</a>' };
  expect(await result).toBe(Object.entries(changes).reduce((text, [from, to]) => text.replace(from, to), letter));
});

journey('who types over the whole message gives up its old preview in the inbox, unless the old text comes back', async ({ page }) => {
  const letter = '<div style="display:none">Last month</div><h1>Bulbs</h1><!-- May --><p>All must go.</p>';
  // Opens the same letter afresh, types "Seeds" over all of it, runs `change` and returns what is
  // saved, so the two cases below differ only in that step.
  const saved = async (change: () => Promise<unknown>) => {
    const { result } = await write(page, letter);
    await message(page).focus();
    await page.keyboard.press('Control+a');
    await page.keyboard.type('Seeds');
    await change();
    await done(page).click();
    return result;
  };
  const undo = () => page.keyboard.press('Control+z');
  // The undo takes back the italics alone. The old text doesn't return, so the hidden preview and
  // the comment stay away, and only the heading with the new word is left.
  expect(await saved(async () => {
    await page.keyboard.press('Control+a');
    await tool(page, 'Italic').tap();
    await html(page).toContain('<i>');
    await undo();
    await html(page).not.toContain('<i>');
  })).toBe('<h1>Seeds</h1>');
  // Here the undo takes back "Seeds" itself, and with the old text the preview and the comment
  // return. ArrowLeft goes to the start of the restored text, so "Big " comes before "Bulbs".
  expect(await saved(async () => {
    await undo();
    await page.keyboard.press('ArrowLeft');
    await page.keyboard.type('Big ');
  })).toBe(letter.replace('Bulbs', 'Big Bulbs'));
});

/**
 * Lets only the first request for the fields fail. The one sent by Refresh then succeeds.
 */
const failure = { before: (control: { fail: (...rule: [string, string, number, object]) => Promise<unknown> }) => control.fail('GET', 'custom-fields', 500, { times: 1 }) };
journey('stays with the text when the editor fails, and asks again for fields that did not come', failure, async ({ page }) => {
  const { result } = await write(page);
  await tool(page, 'Select custom field').tap();
  await button(page, 'Refresh').tap();
  await button(page, 'city').tap();
  await html(page).toBe('[[city]]');
  const editor = page.frames().find((frame) => frame.parentFrame())!;
  // Takes away the function that hands over the message, keeping it in a global of the same frame
  // so that it can be put back. `done` then has to report the failure and keep the text open for a
  // second try.
  await editor.evaluate('globalThis.html = editor.html; editor.html = undefined');
  await done(page).click();
  await page.getByText("The editor isn't answering").waitFor();
  await editor.evaluate('editor.html = html');
  await done(page).click();
  expect(await result).toBe(inArial('[[city]]'));
});

journey('undo and redo know what the user did, and nothing else', async ({ page }) => {
  await write(page, '<p style="color:red">Bulbs</p><p>Seeds</p>');
  // Nothing has been changed yet, so this undo must do nothing. Bold at a bare cursor isn't a
  // change either, and `done` therefore stays disabled.
  await goTo(page, 'Seeds', 'Control+z');
  await tool(page, 'Bold').tap();
  await isOn(page, 'Bold').toBe(true);
  expect(await done(page).isEnabled()).toBe(false);
  await goTo(page, 'Bulbs', 'End');
  await tool(page, 'Paragraph style').tap();
  await page.getByRole('radio', { name: 'Heading 2' }).tap();
  await html(page).toContain('<h2>Bulbs</h2>');
  await page.keyboard.type('!');
  await html(page).toContain('<h2>Bulbs!</h2>');
  // Takes back only the "!" and not the heading, so the two are separate steps.
  await message(page).press('Control+z');
  await html(page).toContain('<h2>Bulbs</h2>');
  // To hand over the message the editor tries out other tags in it.
  await page.frames().find((frame) => frame.parentFrame())!.evaluate('editor.html()');
  // The redo must still be there after the call above, whose own changes may neither count as
  // steps nor clear those that were undone.
  await message(page).press('Control+Shift+z');
  await html(page).toContain('<h2>Bulbs!</h2>');
});

journey('a tool that is tapped before the message is there works once it is', async ({ page }) => {
  // Has to start before `write`, since it looks for the button in every animation frame and clicks
  // it as soon as it exists. The call returns at once because nothing waits for the loop.
  await page.evaluate(() => {
    const tap = () => {
      const bold = document.querySelector<HTMLElement>('[role=toolbar] [aria-label=Bold]');
      if (bold) bold.click();
      else requestAnimationFrame(tap);
    };
    tap();
  });
  await write(page);
  await isOn(page, 'Bold').toBe(true);
});

// How a phone's keyboards write: each word anew with every letter, with corrections, and suggestions for whole words.
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { kinds, pickUp } from './letters/phone.ts';
import { button, done, goTo, html, isOn, message, select, tool, write } from './textEditor.ts';

// Writing letter by letter, with many steps to undo, takes longer than the usual limit for a test.
vi.setConfig({ testTimeout: 60_000 });

/**
 * Editors save some blanks as non-breaking ones, depending on where the cursor was. They are made
 * equal here, so that only the words and the markup count.
 */
const plain = async (saved: Promise<unknown>) => (await saved as string).replaceAll('&nbsp;', ' ');

for (const kind of kinds) {
  // The same letter is written once for each kind of keyboard, and the result may not depend on
  // the kind.
  journey(`writes sentences with corrections beside links and fields, and takes them back, with a keyboard that ${kind} a word`, async ({ page }) => {
    const letter = '<p>Dear [[name]]!</p><p>Visit <a href="https://a.example">our shop</a> now</p><p dir="rtl">שלום <b>עולם</b></p>';
    const { result } = await write(page, letter);
    const phone = await pickUp(page, kind);
    // Selects the word and then collapses the selection, which leaves the cursor right behind the
    // word without a tap.
    const goBehind = async (word: string) => {
      await select(page, word);
      await message(page).evaluate(() => getSelection()?.collapseToEnd());
    };
    await goBehind('[[name]]');
    // Each of the three places gets text next to something delicate: a field, the inside of a
    // link, and a line that runs from right to left. The first two are mistyped and then
    // corrected.
    await phone.write(', we are 👍 bakc');
    await phone.insert('back');
    await goBehind('our');
    await phone.write(' neww');
    await phone.compose('new');
    await phone.insert('new');
    await goBehind('שלום');
    await phone.write(' שבת');
    await phone.insert('שבת');
    await html(page).toContain('שבת');
    const written = await message(page).innerText();
    expect(written.replaceAll(/\s+/g, ' ')).toBe('Dear [[name]], we are 👍 back! Visit our new shop now שלום שבת עולם');
    // More presses than there are steps to take back, so the number of steps does not matter. The
    // surplus ones must change nothing.
    for (let i = 0; i < 20; i++) await page.keyboard.press('Control+z');
    await expect.poll(async () => (await message(page).innerText()).replaceAll(/\s+/g, ' ')).toBe('Dear [[name]]! Visit our shop now שלום עולם');
    for (let i = 0; i < 20; i++) await page.keyboard.press('Control+Shift+z');
    // Compared without evening out the blanks, so redoing must restore the text exactly.
    await expect.poll(() => message(page).innerText()).toBe(written);
    await done(page).click();
    // The new words belong where the cursor was: "our new" stays inside the link, and the Hebrew
    // word comes before the bold one.
    expect(await plain(result)).toBe(letter.replace(']]!', ']], we are 👍 back!').replace('our', 'our new').replace('שלום', 'שלום שבת'));
  });
}

journey('a word that the keyboard corrects keeps its link, its button or its look', async ({ page }) => {
  const places = ['<p>Visit <a href="https://a.example">WORD</a> shop</p>', '<p>Visit <b>WORD</b> shop</p>', '<p><a href="https://b.example">WORD shop</a></p>',
    '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://c.example" style="color:#fff">WORD</a></td></tr></tbody></table>'];
  // For each way to correct a word each place once.
  const letterWith = (word: string) => [0, 1, 2].flatMap((way) => places.map((place, i) => place.replace('WORD', `${word}${way}${i}`))).join('');
  // Three ways in four places make twelve words, each with its own number: "our21" is for the
  // third way in the second place.
  const { result } = await write(page, letterWith('our'));
  const phone = await pickUp(page, 'joins');
  const ways = [
    // A browser keeps the letters that a suggestion has as well.
    async (old: string, word: string) => {
      await phone.compose(old);
      await phone.insert(word);
    },
    // The old word goes, and the new one comes at once.
    async (_: string, word: string) => {
      await phone.compose('');
      await phone.insert(word);
    },
    async (old: string, word: string) => {
      // Shortens the word by one letter at a time down to nothing, as when Backspace is held,
      // before the new word comes.
      for (let end = old.length; end >= 0; end--) await phone.compose(old.slice(0, end));
      await phone.insert(word);
    },
  ];
  for (const [way, correct] of ways.entries()) for (const i of places.keys()) {
    // The selection marks the word that is to be corrected. Its number makes it unique, so no
    // other place can be hit.
    await select(page, `our${way}${i}`);
    await correct(`our${way}${i}`, `your${way}${i}`);
    await expect.poll(() => message(page).innerText()).toContain(`your${way}${i}`);
  }
  await done(page).click();
  // Only the words may differ from the letter at the start. A lost link, bold or colour would show
  // here.
  expect(await plain(result)).toBe(letterWith('your'));
});

journey('a button has its address also after too many Backspaces, and a line below a link is no part of it', async ({ page }) => {
  const letter = '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://a.example" style="color:#fff">Buy</a></td></tr></tbody></table><p>See <a href="https://b.example">shop</a></p><p>Bulbs</p>';
  const { result } = await write(page, letter);
  const phone = await pickUp(page, 'repeats');
  // The first Backspace removes the selected word and the others find it empty. In the button they
  // must not take the link along. Below the link, the second one joins the empty line to the line
  // above.
  for (const [word, backspaces, next] of [['Buy', 5, 'Order'], ['Bulbs', 2, 'Seeds']] as const) {
    await select(page, word);
    for (let i = 0; i < backspaces; i++) await page.keyboard.press('Backspace');
    // The keyboard hands over the first letter and then the whole word, so "O" is followed by
    // "Order" and must be replaced by it.
    for (const text of [next.charAt(0), next]) await phone.compose(text);
    await phone.insert(next);
    await html(page).toContain(next);
  }
  await done(page).click();
  // "Seeds" now stands in the line of the link but behind its end, so it must not become part of
  // the link.
  expect(await result).toBe(letter.replace('Buy', 'Order').replace('</p><p>Bulbs', 'Seeds'));
});

journey('Backspace takes an emptied word along with the letter before it, and what is typed next has no look of it', async ({ page }) => {
  const { result } = await write(page, '<p>See our <a href="https://a.example">shop</a></p><p><b>Bulbs</b></p>');
  // Four presses empty "shop", the fifth takes the blank and the sixth the "r". That leaves "See
  // ou", and the "s" typed next is no longer in the link.
  await goTo(page, 'shop', 'End', ...Array<string>(6).fill('Backspace'));
  await page.keyboard.type('s');
  // Five presses empty "Bulbs" and the sixth joins its line to the one above, so the "!" follows
  // "See ous" and is not bold.
  await goTo(page, 'Bulbs', 'End', ...Array<string>(6).fill('Backspace'));
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe('<p>See ous!</p>');
});

journey('what is written beside a picture can be read, also where texts have no size', async ({ page }) => {
  // Letters put into such a cell would have no height, as they take on the size of zero.
  const cell = (content: string) => `<table><tbody><tr><td style="font-size:0;line-height:0">${content}</td></tr></tbody></table>`;
  const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="90" height="60">';
  const { result } = await write(page, cell(picture));
  const phone = await pickUp(page, 'repeats');
  await message(page).locator('img').tap();
  // The tap is on the picture itself, and the arrow moves the cursor behind it.
  await page.keyboard.press('ArrowRight');
  await phone.write('New bowls ');
  await done(page).click();
  // The new text gets a size of its own in a span, while the cell and the picture keep their
  // style.
  expect(await plain(result)).toBe(cell(`${picture}<span style="font-size: medium; line-height: normal;">New bowls </span>`));
});

journey('a tap ends what a tool has left selected, and only there the next letter goes', async ({ page }) => {
  const { result } = await write(page, '<p>One</p><p>Two</p>');
  await message(page).focus();
  await page.keyboard.press('Control+a');
  await tool(page, 'Bulleted list').tap();
  await isOn(page, 'Bulleted list').toBe(true);
  // Were everything still selected after the tap, the "!" would replace both lines instead of
  // following "Two".
  await goTo(page, 'Two');
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe('<ul><li>One</li><li>Two!</li></ul>');
});

journey('a message is written and saved on a phone whose web view is some years old', async ({ page }) => {
  // What came to it since version 91.
  await page.addInitScript(() => {
    const later: [object, string[]][] = [
      [Element.prototype, ['checkVisibility', 'setHTMLUnsafe', 'moveBefore']], [Object, ['hasOwn', 'groupBy']],
      [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']], [String.prototype, ['at', 'isWellFormed']],
    ];
    // Without these functions a script that calls one of them fails, just as it would in the old
    // web view.
    for (const [owner, names] of later) for (const name of names) Reflect.deleteProperty(owner, name);
    const supports = (selector: string) => {
      // An old browser can't parse this selector and throws, so it must not merely find nothing.
      if (selector.includes(':has(')) throw new SyntaxError(`${selector} is not a valid selector`);
    };
    for (const owner of [Document.prototype, Element.prototype]) for (const name of ['querySelector', 'querySelectorAll', 'matches', 'closest']) {
      const method = Reflect.get(owner, name) as ((selector: string) => unknown) | undefined;
      // Document has neither matches nor closest, so those are skipped. The others are wrapped,
      // and after the check run the browser's own method on the same element.
      if (method) Reflect.set(owner, name, function find(this: unknown, selector: string) {
        supports(selector);
        return method.call(this, selector);
      });
    }
  });
  // The hidden line must go as well when everything is selected and typed over, or it would be
  // sent along unseen.
  const { result } = await write(page, '<div style="display:none">Last month</div><p>Bulbs</p><p>See our shop</p>');
  await message(page).focus();
  await page.keyboard.press('Control+a');
  await page.keyboard.type('Seeds');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Visit us');
  await tool(page, 'Bulleted list').tap();
  await isOn(page, 'Bulleted list').toBe(true);
  await select(page, 'us');
  await tool(page, 'Link').tap();
  await page.getByRole('textbox', { name: 'Web address' }).fill('a.example');
  await button(page, 'Save').tap();
  await html(page).toContain('https://a.example');
  await select(page, 'Seeds');
  // Copying a selected word and pasting it over itself must leave the line as it was, with no
  // markup added.
  await page.keyboard.press('Control+c');
  await page.keyboard.press('Control+v');
  await done(page).click();
  expect(await result).toBe('<p>Seeds</p><ul><li>Visit <a href="https://a.example">us</a></li></ul>');
});

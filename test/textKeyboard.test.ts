// How a phone's keyboards write: each word anew with every letter, with corrections, and suggestions for whole words.
import type { Page } from 'playwright-core';
import { expect, vi } from 'vitest';
import { journey } from './harness.ts';
import { button, done, focused, goTo, html, isOn, message, select, tool, write } from './textEditor.ts';

vi.setConfig({ testTimeout: 60_000 });

/** They end a word and then write the blank, write the word once more before that, or both at once. */
const kinds = ['ends', 'repeats', 'joins'] as const;

async function phoneKeyboard(page: Page, kind: typeof kinds[number]) {
  const client = await page.context().newCDPSession(page);
  // A keyboard knows when the app has ended its word.
  await message(page).evaluate(() => {
    for (const name of ['compositionupdate', 'compositionend']) addEventListener(name, () => Object.assign(globalThis, { isWriting: name !== 'compositionend' }));
  });
  const isWriting = () => message(page).evaluate(() => (globalThis as { isWriting?: boolean }).isWriting);
  const insert = (text: string) => client.send('Input.insertText', { text });
  const compose = (text: string) => client.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  const letters = async (word: string) => {
    for (let end = 1; end <= word.length; end++) await compose(word.slice(0, end));
  };
  /** With a blank behind it. */
  const end = async (word: string) => {
    if (kind === 'joins') return insert(await isWriting() ? `${word} ` : ' ');
    if (kind === 'repeats' && await isWriting()) await insert(word);
    else await message(page).evaluate((body) => { body.blur(); body.focus(); });
    return insert(' ');
  };
  const type = async (text: string) => {
    for (const word of text.split(' ')) {
      await letters(word);
      await end(word);
    }
  };
  return { compose, insert, letters, end, type };
}

const plain = async (saved: Promise<unknown>) => (await saved as string).replaceAll('&nbsp;', ' ');

for (const kind of kinds) {
  journey(`goes on with the look and the list that were chosen at the end of a word, with a keyboard that ${kind} it`, async ({ page }) => {
    const { result } = await write(page, '<p>Come: </p>');
    const { letters, end, type } = await phoneKeyboard(page, kind);
    await message(page).tap();
    await focused(page);
    await letters('the');
    await tool(page, 'Bold').tap();
    await isOn(page, 'Bold').toBe(true);
    await end('the');
    await type('red tulips');
    await letters('are');
    await tool(page, 'Bulleted list').tap();
    await isOn(page, 'Bulleted list').toBe(true);
    await end('are');
    await letters('here');
    await done(page).click();
    expect(await plain(result)).toMatch(/^<ul><li>Come: ?the<b> red tulips are here<\/b><\/li><\/ul>$/);
  });

  journey(`a word keeps its look when another one is chosen right behind it, with a keyboard that ${kind} it`, async ({ page }) => {
    const { result } = await write(page, '<p>They are</p>');
    const { letters, end, type } = await phoneKeyboard(page, kind);
    const choose = async (size: string) => {
      await tool(page, 'Font size').tap();
      await page.getByRole('radio', { name: size, exact: true }).tap();
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      await focused(page);
      await expect.poll(() => tool(page, 'Font size').innerText()).toBe(size);
    };
    await goTo(page, 'They are', 'End');
    await tool(page, 'Bold').tap();
    await isOn(page, 'Bold').toBe(true);
    await type(' very');
    await letters('lovely');
    await tool(page, 'Bold').tap();
    await isOn(page, 'Bold').toBe(false);
    await end('lovely');
    await letters('and');
    await choose('24');
    await end('and');
    await letters('tall');
    await choose('16');
    await end('tall');
    await letters('now');
    await done(page).click();
    expect(await plain(result)).toBe('<p>They are<b> very lovely</b> and<span style="font-size: x-large;"> tall</span> now</p>');
  });

  journey(`writes sentences with corrections beside links and fields, and takes them back, with a keyboard that ${kind} a word`, async ({ page }) => {
    const letter = '<p>Dear [[name]]!</p><p>Visit <a href="https://a.example">our shop</a> now</p><p dir="rtl">שלום <b>עולם</b></p>';
    const { result } = await write(page, letter);
    const { compose, insert, letters, type } = await phoneKeyboard(page, kind);
    const goBehind = async (word: string) => {
      await select(page, word);
      await message(page).evaluate(() => getSelection()?.collapseToEnd());
    };
    await message(page).focus();
    await goBehind('[[name]]');
    await insert(', ');
    await type('we are 👍');
    await letters('bakc');
    await insert('back');
    await goBehind('our');
    await insert(' ');
    await letters('neww');
    await compose('new');
    await insert('new');
    await goBehind('שלום');
    await insert(' ');
    await letters('שבת');
    await insert('שבת');
    await html(page).toContain('שבת');
    const written = await message(page).innerText();
    expect(written.replaceAll(/\s+/g, ' ')).toBe('Dear [[name]], we are 👍 back! Visit our new shop now שלום שבת עולם');
    for (let i = 0; i < 20; i++) await page.keyboard.press('Control+z');
    await expect.poll(async () => (await message(page).innerText()).replaceAll(/\s+/g, ' ')).toBe('Dear [[name]]! Visit our shop now שלום עולם');
    for (let i = 0; i < 20; i++) await page.keyboard.press('Control+Shift+z');
    await expect.poll(() => message(page).innerText()).toBe(written);
    await done(page).click();
    expect(await plain(result)).toBe(letter.replace(']]!', ']], we are 👍 back!').replace('our', 'our new').replace('שלום', 'שלום שבת'));
  });
}

journey('a sentence goes on behind a link whose last word the keyboard takes up again', async ({ page }) => {
  const line = (kind: string) => `<p>Visit <a href="https://a.example">our ${kind}</a></p>`;
  const { result } = await write(page, kinds.map(line).join(''));
  await message(page).focus();
  for (const kind of kinds) {
    const { compose, end, type } = await phoneKeyboard(page, kind);
    await select(page, kind);
    await compose(kind);
    await end(kind);
    await type('or call');
  }
  await done(page).click();
  // A blank that comes with its word stays with it.
  expect((await plain(result)).replaceAll(' </a>', '</a> ')).toBe(kinds.map((kind) => line(kind).replace('</a>', '</a> or call ')).join(''));
});

journey('a word that the keyboard corrects keeps its link, its button or its look', async ({ page }) => {
  const places = ['<p>Visit <a href="https://a.example">WORD</a> shop</p>', '<p>Visit <b>WORD</b> shop</p>', '<p><a href="https://b.example">WORD shop</a></p>',
    '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://c.example" style="color:#fff">WORD</a></td></tr></tbody></table>'];
  // For each way to correct a word each place once.
  const letterWith = (word: string) => [0, 1, 2].flatMap((way) => places.map((place, i) => place.replace('WORD', `${word}${way}${i}`))).join('');
  const { result } = await write(page, letterWith('our'));
  const { compose, insert } = await phoneKeyboard(page, 'joins');
  await message(page).focus();
  const ways = [
    // A browser keeps the letters that a suggestion has as well.
    async (old: string, word: string) => {
      await compose(old);
      await insert(word);
    },
    // The old word goes, and the new one comes at once.
    async (_: string, word: string) => {
      await compose('');
      await insert(word);
    },
    async (old: string, word: string) => {
      for (let end = old.length; end >= 0; end--) await compose(old.slice(0, end));
      await insert(word);
    },
  ];
  for (const [way, correct] of ways.entries()) for (const i of places.keys()) {
    await select(page, `our${way}${i}`);
    await correct(`our${way}${i}`, `your${way}${i}`);
    await expect.poll(() => message(page).innerText()).toContain(`your${way}${i}`);
  }
  await done(page).click();
  expect(await plain(result)).toBe(letterWith('your'));
});

journey('a button has its address also after too many Backspaces, and a line below a link is no part of it', async ({ page }) => {
  const letter = '<table><tbody><tr><td bgcolor="#2e7d4f"><a href="https://a.example" style="color:#fff">Buy</a></td></tr></tbody></table><p>See <a href="https://b.example">shop</a></p><p>Bulbs</p>';
  const { result } = await write(page, letter);
  const { letters, insert } = await phoneKeyboard(page, 'repeats');
  await message(page).focus();
  for (const [word, backspaces, next] of [['Buy', 5, 'Order'], ['Bulbs', 2, 'Seeds']] as const) {
    await select(page, word);
    for (let i = 0; i < backspaces; i++) await page.keyboard.press('Backspace');
    await letters(next);
    await insert(next);
    await html(page).toContain(next);
  }
  await done(page).click();
  expect(await result).toBe(letter.replace('Buy', 'Order').replace('</p><p>Bulbs', 'Seeds'));
});

journey('Backspace takes an emptied word along with the letter before it, and what is typed next has no look of it', async ({ page }) => {
  const { result } = await write(page, '<p>See our <a href="https://a.example">shop</a></p><p><b>Bulbs</b></p>');
  await goTo(page, 'shop', 'End', ...Array<string>(6).fill('Backspace'));
  await page.keyboard.type('s');
  await goTo(page, 'Bulbs', 'End', ...Array<string>(6).fill('Backspace'));
  await page.keyboard.type('!');
  await done(page).click();
  expect(await result).toBe('<p>See ous!</p>');
});

journey('what is written beside a picture can be read, also where texts have no size', async ({ page }) => {
  const cell = (content: string) => `<table><tbody><tr><td style="font-size:0;line-height:0">${content}</td></tr></tbody></table>`;
  const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="90" height="60">';
  const { result } = await write(page, cell(picture));
  const { type } = await phoneKeyboard(page, 'repeats');
  await message(page).locator('img').tap();
  await page.keyboard.press('ArrowRight');
  await type('New bowls');
  await done(page).click();
  expect(await plain(result)).toBe(cell(`${picture}<span style="font-size: medium; line-height: normal;">New bowls </span>`));
});

journey('a tap ends what a tool has left selected, and only there the next letter goes', async ({ page }) => {
  const { result } = await write(page, '<p>One</p><p>Two</p>');
  await message(page).focus();
  await page.keyboard.press('Control+a');
  await tool(page, 'Bulleted list').tap();
  await isOn(page, 'Bulleted list').toBe(true);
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
    for (const [owner, names] of later) for (const name of names) Reflect.deleteProperty(owner, name);
    const supports = (selector: string) => {
      if (selector.includes(':has(')) throw new SyntaxError(`${selector} is not a valid selector`);
    };
    for (const owner of [Document.prototype, Element.prototype]) for (const name of ['querySelector', 'querySelectorAll', 'matches', 'closest']) {
      const method = Reflect.get(owner, name) as ((selector: string) => unknown) | undefined;
      if (method) Reflect.set(owner, name, function find(this: unknown, selector: string) {
        supports(selector);
        return method.call(this, selector);
      });
    }
  });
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
  await page.keyboard.press('Control+c');
  await page.keyboard.press('Control+v');
  await done(page).click();
  expect(await result).toBe('<p>Seeds</p><ul><li>Visit <a href="https://a.example">us</a></li></ul>');
});

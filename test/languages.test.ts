/*
 * Checks that the app follows the phone's language, both at the start and while it is in use. At
 * the start the browser's locale decides; later speak changes the language in the running page,
 * and the journeys look for headings in the new one. Around such a change they also hold on to
 * typed text, an open dialog, a search and a half-read blog, none of which may be lost.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey, openFromMenu, openPage } from './harness.ts';

/** As the phone's settings do. */
const speak = (page: Page, ...tags: string[]) =>
  page.evaluate((languages) => {
    // The property must be configurable, because some journeys change the language several times
    // and a second definition would otherwise throw.
    Object.defineProperty(navigator, 'languages', { value: languages, configurable: true });
    // Redefining the property raises no event by itself. It is sent afterwards, so that listeners
    // already read the new list.
    dispatchEvent(new Event('languagechange'));
  }, tags);

/**
 * Each row holds the locale, two headings and the text for 21 uploaded contacts. Most tags name a
 * region, yet the texts are those of the plain language. The number tests plural rules: 21 takes
 * the singular in Russian but not in Polish.
 */
const languages = [
  ['en-GB', 'Welcome to Quillmere', 'Dashboard', '21 contacts'],
  ['de-AT', 'Willkommen bei Quillmere', 'Startseite', '21 Kontakte hochgeladen'],
  ['es-MX', 'Bienvenido a Quillmere', 'Panel de control', '21 contactos subidos'],
  ['fr-CA', 'Bienvenue sur Quillmere', 'Tableau de bord', '21 contacts chargés'],
  ['it', 'Ti diamo il benvenuto su Quillmere', 'Dashboard', '21 contatti caricati'],
  ['pl', 'Witaj w Quillmere', 'Pulpit', 'Przesłano 21 kontaktów'],
  ['pt-BR', 'Bem-vindo à Quillmere', 'Painel', 'Carregou 21 contatos'],
  ['ru', 'Добро пожаловать в Quillmere', 'Главная', 'Загружен 21 контакт'],
] as const;

for (const [locale, welcome, dashboard, uploaded] of languages) {
  journey(`speaks the phone's language: ${locale}`, { signedIn: false, browser: { locale } }, async ({ page, control }) => {
    await page.getByRole('heading', { name: welcome }).waitFor();
    const token = JSON.stringify(await control.signIn());
    // The token is stored as JSON and before the reload, since the app has to find it when it
    // starts again.
    await page.evaluate((value) => localStorage.setItem('secure/accessToken', value), token);
    await page.route('**/v3/imports?*', async (route) => {
      const response = await route.fetch();
      const [first] = await response.json();
      // The real answer is kept apart from its length and one number: a single import remains,
      // with 21 uploaded, so the expected text appears once.
      await route.fulfill({ response, json: [{ ...first, statistics: { ...first.statistics, uploaded: 21 } }] });
    });
    await page.reload();
    await page.getByRole('heading', { name: dashboard, exact: true }).waitFor();
    await openPage(page, 'importsTab');
    await page.getByText(uploaded, { exact: true }).waitFor();
  });
}

journey('keeps its language until the texts of the new one are there', async ({ page }) => {
  await page.getByRole('heading', { name: 'Dashboard' }).waitFor();
  let answer = () => {};
  // The executor runs at once, so answer is already the real resolver when the route or the
  // journey uses it.
  const held = new Promise<void>((resolve) => { answer = resolve; });
  await page.route('**/pl-*.js', async (route) => {
    await held;
    await route.continue();
  });
  const asked = page.waitForRequest('**/pl-*.js');
  // No texts are requested for the first choice, uk, so the second one decides, and pl-PL leads to
  // the file for pl.
  await speak(page, 'uk', 'pl-PL');
  await asked;
  // isVisible looks at this very moment without waiting. As the Polish texts are still held, the
  // old heading must be standing there.
  expect(await page.getByRole('heading', { name: 'Dashboard' }).isVisible()).toBe(true);
  answer();
  await page.getByRole('heading', { name: 'Pulpit' }).waitFor();
});

journey('a long title shrinks to its line, whatever its language', { browser: { locale: 'fr', viewport: { width: 360, height: 740 } } }, async ({ page }) => {
  await page.getByRole('heading', { name: 'Tableau de bord' }).waitFor();
  await openPage(page, 'createAutoresponderEditSettings');
  const title = page.getByRole('heading', { name: "Paramètres de l'auto-répondeur" });
  // A missing box counts as 0, which keeps the poll going. The right edge has to settle at 336,
  // which is 24 pixels short of the 360 pixel screen.
  await expect.poll(async () => {
    const { x = 0, width = 0 } = (await title.boundingBox()) ?? {};
    return Math.round(x + width);
  }).toBe(360 - 24);
});

journey('what was typed, opened and found stays when the language changes', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await openFromMenu(page, 'Contacts');
  await button('Search').click();
  await page.getByRole('searchbox').fill('walsh');
  await button('Add contact').click();
  await button('Add contact manually').click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Ann Lee');
  await page.getByTestId('contactListDropdown').click();
  await page.getByRole('dialog').getByText('Shop customers').waitFor();
  // The language changes while the list of choices is open, and the next click needs that same
  // dialog to be there still.
  await speak(page, 'de');
  await page.getByRole('dialog').getByText('Shop customers').click();
  await page.getByRole('heading', { name: 'Kontakt hinzufügen' }).waitFor();
  await page.getByTestId('contactListDropdown').getByText('Shop customers').waitFor();
  expect(await page.getByRole('textbox', { name: 'Name' }).inputValue()).toBe('Ann Lee');
  await button('Zurück').click();
  await button('Ja').click();
  await expect.poll(() => page.getByRole('searchbox').inputValue()).toBe('walsh');

  await openPage(page, 'reportsNewslettersTab');
  await page.getByRole('heading', { name: 'Statistik im Zeitverlauf' }).waitFor();
  await speak(page, 'en');
  await page.getByRole('heading', { name: 'Stats over time' }).waitFor();

  await openPage(page, 'createNewsletterMessage');
  const message = page.frameLocator('iframe').locator('body[contenteditable]');
  await message.tap();
  await page.keyboard.type('Dear friend');
  await speak(page, 'fr');
  await page.getByRole('heading', { name: 'Nouveau message' }).waitFor();
  expect(await message.innerText()).toBe('Dear friend');
});

journey('an open blog goes on in the edition in which it has begun', async ({ page, control }) => {
  await openFromMenu(page, 'Blog');
  await page.getByTestId('blogPost').first().hover();
  await speak(page, 'pl');
  await page.getByRole('button', { name: 'Otwórz menu główne' }).waitFor();
  // Every try scrolls further, until three pages have been asked for, once each and in order. The
  // third part of the path is the edition: "/blog/com/api/" gives "com", and it must stay so
  // although the app now speaks Polish.
  await expect.poll(async () => {
    await page.mouse.wheel(0, 3000);
    return (await control.seen('GET', '/blog/*/api/*')).map(({ path, query }) => [path.split('/')[2], query.page]);
  }).toEqual([['com', '1'], ['com', '2'], ['com', '3']]);
});

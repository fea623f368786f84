/*
 * Plays the part of the web page in which a message is written. It posts the page's state to the
 * app and checks the toolbar, raises the keyboard, and then runs the script that the app injects
 * on saving, so that the answer travels back the same way.
 */
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

test('talks with the page in which a message is written, which ends where the keyboard begins', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const phone = startPhone({ firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('createNewsletterMessage');
    await expect.poll(() => phone.view('RNCWebView')?.newSource).toEqual({ html: expect.stringContaining('Enter your message here...') });
    const looks = { on: ['bold'], block: 'h2', font: 'Georgia', size: 14, color: '', background: '' };
    // The block h2 must show up as Heading 2, and the size 14 as text.
    phone.postFromPage(JSON.stringify({ ...looks, isEdited: true, isEmpty: false }));
    await expect.poll(phone.texts).toEqual(expect.arrayContaining(['Heading 2', 'Georgia', '14']));

    phone.keyboard('keyboardDidShow');
    await expect.poll(() => phone.roomBelow('Georgia')).toBe(300);

    phone.tap('Save');
    // A function, so that every poll looks through the calls again.
    const script = () => phone.calls.find(([name]) => name === 'injectJavaScript')?.[1];
    await expect.poll(script).toBeDefined();
    const page = { editor: { html: () => 'Hello' }, ReactNativeWebView: { postMessage: (text: string) => phone.postFromPage(text) }, window: {} };
    // The script may reach its globals by name or through window, so both lead to the same object,
    // as in a browser.
    page.window = page;
    runInNewContext(String(script()), page);
    await expect.poll(phone.texts).not.toContain('New message');
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});

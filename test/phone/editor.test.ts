/*
 * Drives the page that designs a newsletter message in a web view, from a failed load to the
 * question about unsaved changes. No browser runs here: a second VM context plays the web page,
 * scripts that the app injects are taken from `phone.calls` and run in it, and what it posts goes
 * back through `postFromPage`. The view must be back after the failure before it is told that
 * loading has finished.
 */
import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { settings } from '../../src/settings.ts';
import { startPhone } from './phone.ts';

test('designs a message in the web editor, which can be tried again when it does not load, and makes room for the keyboard', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const phone = startPhone({ firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('createNewsletterHtmlMessage', { content: { newsletterId: 'n1', jsonContent: '["design"]' } });
    await expect.poll(() => phone.view('RNCWebView')?.newSource).toEqual({ uri: `${settings.appsHost}/` });
    phone.tell('RNCWebView', 'topLoadingError', { description: 'Offline' });
    await expect.poll(phone.texts).toContain('Refresh');
    phone.tap('Refresh');
    await expect.poll(() => phone.view('RNCWebView')).toBeDefined();
    phone.tell('RNCWebView', 'topLoadingFinish');

    const started: unknown[] = [];
    const events = { subscribe() {} };
    // The listener for `editor:api-ready` is called while it is being added, as if the editor were
    // ready already; other events never come.
    const page = createContext({
      setTimeout, addEventListener: (event: string, happen: () => void) => event === 'editor:api-ready' && happen(),
      ReactNativeWebView: { postMessage: (text: string) => phone.postFromPage(text) },
      qmInitializeEditor: (...args: unknown[]) => void started.push(...args),
      editorBridge: { elements: { events: { currentElement: events, textElementChange: events, historyStateChange: events }, historyState: { canUndo: true, canRedo: false } } },
    });
    // Scripts that reach for `window` find the same names as those that use globals.
    runInContext('globalThis.window = globalThis', page);
    // Counts the scripts already run. The poll reads the whole list on each try, and without this
    // a script would start the editor again.
    let run = 0;
    await expect.poll(() => {
      const scripts = phone.calls.filter(([name]) => name === 'injectJavaScript').map(([, script]) => String(script));
      for (; run < scripts.length; run++) runInContext(scripts[run]!, page);
      return started;
    }).toEqual([{ locale: 'en', content: '["design"]' }]);

    phone.keyboard('keyboardDidShow');
    await expect.poll(() => phone.labelled('Hide keyboard')).toBeDefined();
    phone.keyboard('keyboardDidHide');
    await expect.poll(() => phone.labelled('Hide keyboard')).toBeUndefined();
    await expect.poll(() => phone.labelled('Undo')?.accessibilityState).toMatchObject({ disabled: false });
    phone.back();
    await expect.poll(phone.texts).toContain('Unsaved changes');
    // The one report is the description given with the loading error above.
    expect([phone.errors, phone.reports]).toEqual([[], ['Offline']]);
  } finally {
    await service.close();
  }
});

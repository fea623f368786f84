/*
 * Opens a preview from an HTML message on a test phone and reads what the native web view was
 * given. The message must arrive as quoted text inside an inner sandboxed frame, not as markup of
 * the outer page.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

test('shows a message in a frame of its own, which can tell the app nothing', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const phone = startPhone({ firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('contentPreview', { previewUrl: 'large', thumbnailUrl: 'small', tag: 'M1', html: '<p class="big">Tulips', useQMDomains: true });
    await expect.poll(() => phone.labelled('Preview on a phone')).toBeDefined();
    phone.tap('Preview on a phone');
    // The message stands in a frame within a frame: each has quoted it once.
    const frame = /&lt;iframe title=&quot;Preview&quot; sandbox=&quot;allow-scripts&quot; [^>]*srcdoc=&quot;&amp;lt;p class=&amp;quot;big&amp;quot;&amp;gt;Tulips/;
    // The web view library turns messagingEnabled on when the app listens for messages, so false
    // means the page has no channel to post through. The pattern leaves room for other attributes
    // before srcdoc.
    await expect.poll(() => phone.view('RNCWebView')).toMatchObject({ newSource: { html: expect.stringMatching(frame) }, messagingEnabled: false });
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});

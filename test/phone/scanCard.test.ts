/*
 * Drives the card scanner with a camera and a text recognizer that the test supplies. The preview
 * hands over its view, a snapshot is saved to a file, the recognizer reads that file, and the name
 * and address found are told to the user.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

const line = (lineText: string, height: number) => ({ lines: [{ lineText, lineFrame: { height } }] });
/** A part of the camera: it takes every call. */
const part = new Proxy({}, { get: (_, name) => (name === 'then' ? undefined : () => ({ id: 'back', remove() {} })) });

test('reads a business card by the phone\'s camera, and keeps no picture of it', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const read: string[] = [];
    const phone = startPhone({
      firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url,
      objects: {
        CameraFactory: {
          // These parts are returned from async functions; answering undefined for "then" keeps
          // await from taking the proxy for a promise and hanging.
          createDeviceFactory: async () => part, createCameraSession: async () => part, createPreviewOutput: () => part, createOrientationManager: () => part,
        },
        TextRecognizer: {
          async recognizePhoto(address: string) {
            read.push(address);
            // The name has height 40 against 20 for the trade above it, and only the name and the
            // address are expected below.
            return { blocks: [line('Garden design', 20), line('Ann Lee', 40), line('ann@my-shop.co.uk', 20)] };
          },
        },
      },
    });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('scanCard');
    await expect.poll(() => phone.view('PreviewView')).toBeDefined();
    const preview = phone.view('PreviewView') as { hybridRef: { f: (view: object) => void }; onPreviewStarted: { f: () => void } };
    // The view must be handed over before the start is signalled, as the snapshot is taken from
    // it.
    preview.hybridRef.f({ takeSnapshot: async () => ({ saveToTemporaryFileAsync: async () => '/cache/card.jpg', dispose() {} }) });
    preview.onPreviewStarted.f();
    await expect.poll(phone.toldTexts).toEqual(['Ann Lee', 'ann@my-shop.co.uk']);
    expect(read[0]).toBe('file:///cache/card.jpg');
    // Compared with the number of reads rather than with one, as the scanner may take several
    // pictures.
    expect(phone.calls.filter(([name]) => name.endsWith('File.delete'))).toHaveLength(read.length);
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});

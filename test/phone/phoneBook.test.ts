/*
 * Runs the app on a test phone with a contacts module of its own, and checks both when that module
 * is touched and what is shown from it. The start page has to be up before the contacts page is
 * opened, or an early load would go unnoticed.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

/**
 * Odd entries: an address with a leading space, a person without addresses who must be left out, a
 * null name and an email without an address.
 */
const people = [
  { id: '1', fullName: 'Ann Lee', emails: [{ id: 'a', address: ' ann@home.example' }, { id: 'b', address: 'ann@work.example' }] },
  { id: '2', fullName: 'No address', emails: [] },
  { id: '3', fullName: null, emails: [{ id: 'c' }, { id: 'd', address: 'info@shop.example' }] },
];

test('reads the phone book once a page shows it, and not before', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const asked: unknown[] = [];
    const contacts = { Contact: Object.assign(function Contact() {}, { getAllDetails: async (fields: string[]) => (asked.push(fields), people) }) };
    // Filled by the getter below, so it stays empty until something reaches for the module.
    const loaded: object[] = [];
    const phone = startPhone({
      firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url,
      nativeModules: { get ExpoContactsNext() { return loaded.push(contacts), contacts; } },
    });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    expect(loaded).toEqual([]);
    phone.openPage('deviceContacts');
    await expect.poll(() => (phone.showList(), phone.texts())).toEqual(expect.arrayContaining(['Ann Lee', 'ann@home.example', 'info@shop.example']));
    expect(phone.texts()).not.toContain('No address');
    expect(asked).toEqual([['fullName', 'emails']]);
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});

/*
 * Manages the addresses that a shop sends from. A new address starts inactive, and its
 * confirmation link goes to the console; opening the link makes it active, and only then can it be
 * chosen as the default. When an address is deleted, another can take over its place in
 * newsletters, autoresponders and the notifications of lists. The secrets that wait for
 * confirmation are kept per account and tie the two routers together.
 */
import { randomUUID } from 'node:crypto';
import { type Account, part } from '../account.ts';
import { autoresponders } from '../data/autoresponders.ts';
import { isEmail } from '../data/contacts.ts';
import { fromFields } from '../data/fromFields.ts';
import { lists } from '../data/lists.ts';
import { newsletters } from '../data/newsletters.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';
import { page } from '../pages/page.ts';
import { notFound, ServiceError } from '../ServiceError.ts';

/** The addresses that wait for their owner's word, by the secret in the link that went to them. */
const unconfirmed = part(() => new Map<string, string>());

/** Whoever names the one address names the other from now on. */
function replaceSender(account: Account, id: string, heir: string) {
  // Gives a copy with the new id for a match and hands back other senders untouched, so it can be
  // run over each of them.
  const replaced = <T extends { fromFieldId: string }>(sender: T) => (sender.fromFieldId === id ? { ...sender, fromFieldId: heir } : sender);
  for (const message of [...newsletters(account).items, ...autoresponders(account).items])
    Object.assign(message, { fromField: replaced(message.fromField), replyTo: replaced(message.replyTo) });
  for (const { subscriptionNotifications } of lists(account).items)
    subscriptionNotifications.recipients = subscriptionNotifications.recipients.map(replaced);
}

export function fromFieldsApi(api: Api) {
  api.get('/from-fields', (c) => fromFields(c).list(c));
  api.post('/from-fields', async (c) => {
    const { email = '', name = '' } = await c.req.json<{ email?: string; name?: string }>();
    if (!isEmail(email)) throw new ServiceError(400, 1002, 'The e-mail address is not valid');
    if (!name.trim()) throw new ServiceError(400, 1000, 'The sender needs a name', [{ fieldName: 'name', errorDescription: 'Must not be empty' }]);
    // The domains 40002.example to 40007.example are refused with that code, so that every reason can be seen.
    const refusal = /@(4000[2-7])\.example$/.exec(email);
    if (refusal) throw new ServiceError(400, Number(refusal[1]), 'The domain can not be used');
    if (fromFields(c).items.some((one) => one.email.toLowerCase() === email.toLowerCase())) {
      throw new ServiceError(409, 1008, 'The address has already been added', [{ fieldName: 'email' }]);
    }
    const fromFieldId = c.var.account.newId('F');
    // The link is opened without signing in, so this random value is what proves that the reader
    // got it.
    const secret = randomUUID();
    unconfirmed(c).set(secret, fromFieldId);
    // The login is part of the link because the secret is looked up within one account.
    console.log(`Confirm ${email}: ${new URL(c.req.url).origin}/confirm-sender/${encodeURIComponent(c.var.account.person.login)}/${secret}`);
    return c.json(fromFields(c).add({
      fromFieldId, email, name, isActive: 'false', isDefault: 'false', createdOn: iso(new Date()),
      domain: { DKIMWarning: 'ok', hasDMARCWarning: 'false' },
    }), 201);
  });
  api.post('/from-fields/:id/default', (c) => {
    const chosen = fromFields(c).get(c.req.param('id'));
    if (chosen.isActive !== 'true') throw new ServiceError(400, 1000, 'The address is not confirmed yet');
    // Sets the flag on every address, so that one default remains. It compares objects, not ids,
    // and needs get and items to hand out the same ones.
    for (const one of fromFields(c).items) one.isDefault = String(one === chosen);
    return c.json(chosen);
  });
  api.delete('/from-fields/:id', (c) => {
    const id = c.req.param('id');
    const replacement = c.req.query('fromFieldIdToReplaceWith');
    // Looked up before anything is changed, so that a replacement that can't be found leaves the
    // data as it was.
    const heir = replacement ? fromFields(c).get(replacement) : undefined;
    if (fromFields(c).get(id).isDefault === 'true') {
      if (!heir) throw new ServiceError(400, 1000, 'The default address needs a replacement');
      heir.isDefault = 'true';
    }
    // Comes before the removal, so that messages never name an address that is already gone.
    if (heir) replaceSender(c.var.account, id, heir.fromFieldId);
    fromFields(c).remove(id);
    return c.body(null, 204);
  });
}

/** Where the link leads that a new address gets. */
export function confirmSenderApi(app: Api) {
  app.get('/confirm-sender/:login/:secret', (c) => {
    const account = c.var.tokens.account(c.req.param('login'));
    // An unknown secret and an address deleted in the meantime both end in notFound. The secret
    // stays in the map, so opening the link again shows the same page.
    const sender = fromFields(account).find(unconfirmed(account).get(c.req.param('secret')) ?? '');
    if (!sender) throw notFound();
    sender.isActive = 'true';
    return c.html(page('Your address is confirmed', '<p>You can send messages from it now.</p>'));
  });
}

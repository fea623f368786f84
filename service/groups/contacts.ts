/*
 * Searches, lists, creates, edits and removes contacts, and tells what each did with the mails
 * sent to them. Edits of new and existing contacts go through changes(), which checks and converts
 * the values, and then refuseSecond(), which keeps an address from being subscribed twice to a
 * list; only then is anything stored. Removing keeps the record and marks it, so routes for a
 * single contact fetch it through present(), which hides removed ones.
 */
import type { Context } from 'hono';
import type { Account } from '../account.ts';
import { listed } from '../collection.ts';
import { type Contact, contacts, isEmail } from '../data/contacts.ts';
import { type CustomField, customFields } from '../data/customFields.ts';
import { listRef } from '../data/lists.ts';
import { allMailings, response } from '../data/responses.ts';
import { type Envelope, searchContacts } from '../data/search.ts';
import { tags } from '../data/tags.ts';
import { iso } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { notFound, ServiceError } from '../ServiceError.ts';

/** What the app sends of a contact; all numbers are texts. */
interface Edit {
  name?: string;
  email?: string;
  /**
   * The text 'null' takes the contact out of the cycle, otherwise up to four digits.
   */
  dayOfCycle?: string;
  scoring?: string;
  campaign?: { campaignId: string };
  customFieldValues?: { customFieldId: string; values: string[] }[];
  tags?: { tagId: string }[];
}

/** A contact as lists show it. */
export const brief = ({ contactId, name, email, campaign, dayOfCycle, createdOn, reason, deletedOn }: Contact) =>
  ({ contactId, name, email, campaign, dayOfCycle, createdOn, reason, deletedOn });

/**
 * Takes out three fields that stay inside the service; whatever else a contact holds is shown,
 * including any field added later.
 */
function details({ state: _state, interest: _interest, source: _source, ...shown }: Contact) {
  return shown;
}

/**
 * Value types without a pattern accept any text. The date patterns only look at the beginning, so
 * a time may follow.
 */
const valueFormats: Partial<Record<CustomField['valueType'], RegExp>> = {
  number: /^-?\d+(\.\d+)?$/, date: /^\d{4}-\d\d-\d\d/, datetime: /^\d{4}-\d\d-\d\d/,
  phone: /^\+?[\d ()-]{5,}$/, url: /^https?:\/\/\S+$/, ip: /^[\d.:a-f]+$/i,
};

/** The changes that an edit makes, or the refusal that names the wrong fields. */
function changes(account: Account, edit: Edit): Partial<Contact> {
  const wrong: string[] = [];
  // A bad address is refused at once with a code of its own, while the other mistakes are gathered
  // so that one answer can name them all.
  if (edit.email !== undefined && !isEmail(edit.email)) throw new ServiceError(400, 1002, 'The e-mail address is not valid');
  if (edit.name !== undefined && edit.name.length > 128) wrong.push('name');
  if (edit.dayOfCycle !== undefined && !/^(null|\d{1,4})$/.test(edit.dayOfCycle)) wrong.push('dayOfCycle');
  if (edit.scoring !== undefined && !/^-?\d{1,9}$/.test(edit.scoring)) wrong.push('scoring');
  const fields = edit.customFieldValues?.map(({ customFieldId, values }) => {
    const field = customFields(account).get(customFieldId);
    // One bad value is enough to refuse the field, which is reported by its name in small letters.
    // A field with no values passes and is dropped further down, which is how it gets emptied.
    if (!values.every((value) => valueFormats[field.valueType]?.test(value) ?? true)) wrong.push(field.name.toLowerCase());
    return { ...field, values };
  });
  if (wrong.length) {
    throw new ServiceError(400, 1000, 'Some values are not valid', wrong.map((fieldName) => ({ fieldName, errorDescription: 'Wrong value' })));
  }
  // Only fields present in the edit become keys: spreading `false` or `undefined` adds nothing, so
  // a caller can lay the result over a contact without wiping the rest. A scoring of '-15' becomes
  // the number -15, and a dayOfCycle of 'null' becomes null.
  return {
    ...(edit.name !== undefined && { name: edit.name }),
    ...(edit.email !== undefined && { email: edit.email }),
    ...(edit.dayOfCycle !== undefined && { dayOfCycle: edit.dayOfCycle === 'null' ? null : edit.dayOfCycle }),
    ...(edit.scoring !== undefined && { scoring: Number(edit.scoring) }),
    ...(edit.campaign && { campaign: listRef(account, edit.campaign.campaignId) }),
    ...(fields && { customFieldValues: fields.filter(({ values }) => values.length > 0) }),
    ...(edit.tags && { tags: edit.tags.map(({ tagId }) => ({ tagId, name: tags(account).get(tagId).name })) }),
    changedOn: iso(new Date()),
  };
}

const sameAddress = (a: string, b: string) => a.toLowerCase() === b.toLowerCase();

/**
 * Only subscribed contacts of the same list are in the way, so an address may be on several lists
 * and may return after a removal. `own` is compared by identity: pass the very object from the
 * collection, not a copy, or an edited contact would collide with itself.
 */
function refuseSecond(account: Account, email: string, campaignId: string, own?: Contact) {
  const known = contacts(account).items.some((contact) =>
    contact !== own && contact.state === 'subscribed' && contact.campaign.campaignId === campaignId && sameAddress(contact.email, email));
  if (known) throw new ServiceError(409, 1008, 'Contact already added', [{ fieldName: 'email', originalValue: email }]);
}

function activities(account: Account, contact: Contact, origin: string) {
  // Each mailing gives up to three events: sent, opened and clicked, the last two only if they
  // happened. A mailing with no response for this contact gives none.
  return allMailings(account).flatMap((mailing) => {
    const answer = response(mailing, contact);
    if (!answer) return [];
    const { messageId, type, subject } = mailing;
    // Automations are found under 'autoresponders' in the API; for the other types the path is the
    // type with an s.
    const group = type === 'automation' ? 'autoresponders' : `${type}s`;
    const href = `${origin}/v3/${group}/${messageId}`;
    const event = (activity: string, at: number, clickTrack: object = {}) => ({
      activity, subject, createdOn: iso(new Date(at)), previewUrl: `${href}/thumbnail`,
      resource: { resourceId: messageId, resourceType: group, href }, clickTrack,
    });
    const link = { id: `${messageId}k`, name: 'To the shop', url: 'https://fernandclay.example/' };
    return [
      event('send', answer.sentAt),
      ...(answer.openedAt === undefined ? [] : [event('open', answer.openedAt)]),
      ...(answer.clickedAt === undefined ? [] : [event('click', answer.clickedAt, link)]),
    ];
  }).toSorted((a, b) => (a.createdOn < b.createdOn ? 1 : -1));
}

/** A removed contact is only found by a search for inactive ones. */
function present(c: Context<Env>, contactId: string): Contact {
  // Because a removed contact counts as unknown here, deleting it a second time answers "not
  // found" and keeps the first deletion date.
  const contact = contacts(c).get(contactId);
  if (contact.state === 'removed') throw notFound();
  return contact;
}

export function contactsApi(api: Api) {
  api.post('/search-contacts/contacts', async (c) => {
    const found = searchContacts(c.var.account, await c.req.json<Envelope>());
    const fields = c.req.query('fields')?.split(',');
    // `fields=name,email` leaves just these two; names that brief() doesn't have are ignored.
    // Without the parameter the whole brief form is shown.
    const show = fields && ((contact: Contact) => Object.fromEntries(Object.entries(brief(contact)).filter(([name]) => fields.includes(name))));
    return listed(c, found, { show: show ?? brief });
  });

  api.get('/contacts', (c) => listed(c, contacts(c).items.filter(({ state }) => state === 'subscribed'), {
    filters: { email: (contact, [email = '']) => sameAddress(contact.email, email) },
    show: brief,
  }));
  api.post('/contacts', async (c) => {
    const { account } = c.var;
    const edit = await c.req.json<Edit>();
    if (!edit.campaign) throw new ServiceError(400, 1000, 'A contact needs a list', [{ fieldName: 'campaign' }]);
    // changes() skips an address that is undefined, so a missing one is passed as an empty text to
    // have it checked as well.
    const given = changes(account, { ...edit, email: edit.email ?? '' });
    refuseSecond(account, edit.email ?? '', edit.campaign.campaignId);
    const now = iso(new Date());
    // The defaults come first and `given` last, so what the client sent wins.
    contacts(c).add({
      contactId: account.newId('C'), name: '', email: '', campaign: listRef(account, edit.campaign.campaignId), state: 'subscribed', createdOn: now,
      changedOn: now, origin: 'api', dayOfCycle: null, scoring: null, engagementScore: null, interest: 0.5, timeZone: 'Europe/London', ipAddress: '',
      tags: [], customFieldValues: [], ...given,
    });
    return c.body(null, 202);
  });
  api.get('/contacts/:id', (c) => c.json(details(present(c, c.req.param('id')))));
  api.post('/contacts/:id', async (c) => {
    const contact = present(c, c.req.param('id'));
    const given = changes(c.var.account, await c.req.json<Edit>());
    // The address and list as they would be after the edit, since either may change alone: moving
    // a contact to L2 has to be refused if its unchanged address is already subscribed there.
    const { email, campaign } = { ...contact, ...given };
    if (given.email ?? given.campaign) refuseSecond(c.var.account, email, campaign.campaignId, contact);
    // The contact is altered only after both checks have passed.
    return c.json(details(Object.assign(contact, given)));
  });
  api.delete('/contacts/:id', (c) => {
    const now = iso(new Date());
    const { contactId } = present(c, c.req.param('id'));
    // The date and reason remain on the record, and the statistics on removals are counted from
    // them.
    contacts(c).change(contactId, { state: 'removed', reason: 'user', deletedOn: now, changedOn: now, dayOfCycle: null });
    return c.body(null, 204);
  });
  api.get('/contacts/:id/activities', (c) =>
    listed(c, activities(c.var.account, present(c, c.req.param('id')), new URL(c.req.url).origin)));
}

// Tags, custom fields, segments, imports, suppression lists, consent fields and predefined texts.
import { listed } from '../collection.ts';
import { contacts } from '../data/contacts.ts';
import { customFields } from '../data/customFields.ts';
import { imports } from '../data/imports.ts';
import { searchContacts } from '../data/search.ts';
import { type Segment, segments } from '../data/segments.ts';
import { tags } from '../data/tags.ts';
import { consentFields, predefinedFields, suppressions } from '../data/texts.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';
import { ServiceError } from '../ServiceError.ts';
import { brief } from './contacts.ts';

/** An e-mail address, a domain after its "@", or the part of addresses before the "@". */
const suppressionRule = /^([^\s@]+@|[^\s@]*@[^\s@]+\.[^\s@]+)$/;

/**
 * Leaves out the search conditions, which the route for the contacts of a segment reads from the
 * stored object.
 */
const shownSegment = ({ searchContactId, name, createdOn }: Segment) => ({ searchContactId, name, createdOn });

export function listToolsApi(api: Api) {
  api.get('/tags', (c) => tags(c).list(c));
  api.post('/tags', async (c) => {
    const { name = '' } = await c.req.json<{ name?: string }>();
    if (!name.trim()) throw new ServiceError(400, 1000, 'A tag needs a name', [{ fieldName: 'name' }]);
    // Case makes no difference here: "VIP" is refused when "vip" exists. The answer is 409, so a
    // client can tell a taken name from a missing one, which gives 400.
    if (tags(c).items.some((tag) => tag.name.toLowerCase() === name.toLowerCase())) {
      throw new ServiceError(409, 1008, 'There is another tag with this name', [{ code: 301, fieldName: 'name' }]);
    }
    return c.json(tags(c).add({ tagId: c.var.account.newId('T'), name, createdAt: iso(new Date()) }), 201);
  });
  api.delete('/tags/:id', (c) => {
    const id = c.req.param('id');
    tags(c).remove(id);
    // Contacts hold their tags themselves, so removing the tag from its store is not enough;
    // without this loop they would go on showing it.
    for (const contact of contacts(c).items) contact.tags = contact.tags.filter(({ tagId }) => tagId !== id);
    return c.body(null, 204);
  });

  api.get('/custom-fields', (c) => customFields(c).list(c));
  api.get('/custom-fields/:id', (c) => c.json(customFields(c).get(c.req.param('id'))));

  api.get('/search-contacts', (c) => segments(c).list(c, { show: shownSegment }));
  api.get('/search-contacts/:id', (c) => c.json(shownSegment(segments(c).get(c.req.param('id')))));
  // The members of a segment are not stored with it: its search is run over the contacts at each
  // request, and the result can change from one to the next.
  api.get('/search-contacts/:id/contacts', (c) =>
    listed(c, searchContacts(c.var.account, segments(c).get(c.req.param('id')).search), { show: brief }));
  // Takes away the saved search alone; the contacts it used to find are left as they are.
  api.delete('/search-contacts/:id', (c) => {
    segments(c).remove(c.req.param('id'));
    return c.body(null, 204);
  });

  // The names to sort by are flat, while the values lie deeper in an import, so each name needs
  // its own way to the value. addedContacts, for one, reads statistics.addedToList.
  api.get('/imports', (c) => imports(c).list(c, {
    orders: {
      campaignName: ({ campaign }) => campaign.name,
      uploadedContacts: ({ statistics }) => statistics.uploaded,
      updatedContacts: ({ statistics }) => statistics.updated,
      addedContacts: ({ statistics }) => statistics.addedToList,
      invalidContacts: ({ statistics }) => statistics.invalid,
    },
  }));
  api.get('/imports/:id', (c) => c.json(imports(c).get(c.req.param('id'))));

  api.get('/suppressions', (c) => suppressions(c).list(c));
  api.get('/suppressions/:id', (c) => c.json(suppressions(c).get(c.req.param('id'))));
  api.post('/suppressions/:id', async (c) => {
    const { masks } = await c.req.json<{ masks: string[] }>();
    const wrong = masks.find((mask) => !suppressionRule.test(mask));
    // Compared with undefined because an empty mask is wrong too, and a plain test for truth would
    // let it through.
    if (wrong !== undefined) throw new ServiceError(400, 1000, 'The rule has a wrong format', [{ fieldName: 'masks', originalValue: wrong }]);
    // Reached only when all masks are in order, so a list with one bad rule changes nothing. Other
    // fields of the body are dropped.
    return c.json(suppressions(c).change(c.req.param('id'), { masks }));
  });

  api.get('/gdpr-fields', (c) => consentFields(c).list(c));
  api.get('/gdpr-fields/:id', (c) => c.json(consentFields(c).get(c.req.param('id'))));
  api.get('/predefined-fields', (c) => predefinedFields(c).list(c));
  api.get('/predefined-fields/:id', (c) => c.json(predefinedFields(c).get(c.req.param('id'))));
}

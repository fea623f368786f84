import { isEmail } from '../data/contacts.ts';
import { fromFields } from '../data/fromFields.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';
import { ServiceError } from '../ServiceError.ts';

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
    return c.json(fromFields(c).add({
      fromFieldId: c.var.account.newId('F'), email, name, isActive: 'false', isDefault: 'false', createdOn: iso(new Date()),
      domain: { DKIMWarning: 'ok', hasDMARCWarning: 'false' },
    }), 201);
  });
  api.post('/from-fields/:id/default', (c) => {
    const chosen = fromFields(c).get(c.req.param('id'));
    if (chosen.isActive !== 'true') throw new ServiceError(400, 1000, 'The address is not confirmed yet');
    for (const one of fromFields(c).items) one.isDefault = String(one === chosen);
    return c.json(chosen);
  });
  api.delete('/from-fields/:id', (c) => {
    const id = c.req.param('id');
    const replacement = c.req.query('fromFieldIdToReplaceWith');
    const heir = replacement ? fromFields(c).get(replacement) : undefined;
    if (fromFields(c).get(id).isDefault === 'true') {
      if (!heir) throw new ServiceError(400, 1000, 'The default address needs a replacement');
      heir.isDefault = 'true';
    }
    fromFields(c).remove(id);
    return c.body(null, 204);
  });
}

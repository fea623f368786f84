/*
 * Lists, adds and deletes the tags that `tags` gives for the request, and refuses a new tag whose
 * name is taken.
 */
import type { Api } from '../account.ts';
import { tags } from '../data/tags.ts';
import { iso } from '../dates.ts';
import { ServiceError } from '../ServiceError.ts';

export function tagsApi(api: Api) {
  api.get('/tags', (c) => tags(c).list(c));
  api.post('/tags', async (c) => {
    const { name } = await c.req.json<{ name: string }>();
    // The comparison is exact, so names that differ only in capitals count as different. It has to
    // come before `add`, which stores the tag.
    if (tags(c).items.some((tag) => tag.name === name)) {
      throw new ServiceError(409, 1008, 'There is another resource with the same value of unique property', [{ code: 301, fieldName: 'name' }]);
    }
    return c.json(tags(c).add({ tagId: c.var.account.newId('T'), name, createdAt: iso(new Date()) }), 201);
  });
  api.delete('/tags/:id', (c) => {
    tags(c).remove(c.req.param('id'));
    return c.body(null, 204);
  });
}

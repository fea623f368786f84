import type { ListFilter } from './listCalls';
import { Tag } from './models/Tag';
import { path, type RestClient } from './RestClient';

export const tagsApi = (client: RestClient) => ({
  list: ({ name, ...paging }: ListFilter) => client.list(Tag, 'tags', { ...paging, query: { name } }),
  all: () => client.list(Tag, 'tags', { perPage: 1000 }),
  /** Fails with the service's own error code 301 when the name is taken. */
  create: (name: string) => client.post(Tag, 'tags/', { name }),
  delete: (tagId: string) => client.delete(path`tags/${tagId}`),
});

import type { Account } from '../account.ts';
import type { Message } from './messages.ts';
import { newsletters } from './newsletters.ts';

export interface ContentBody {
  editor?: string;
  content?: { html: string | null; plain: string | null; source?: { resourceId: string } | null };
}

/**
 * What a message says once a body has been written over it.
 * Without a content that is what it said before, with a source what that newsletter says.
 */
export function writtenContent(account: Account, { editor = 'custom', content }: ContentBody, before?: Message): Partial<Message> {
  if (content && !content.source) return { design: undefined, content, editor };
  const from = content?.source ? newsletters(account).get(content.source.resourceId) : before;
  return { design: from?.design, content: from?.content, editor: from?.editor };
}

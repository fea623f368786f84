/*
 * Answers a chat's unread count as text: '0' for an empty account, otherwise '3'. The account is
 * found by signing in with the body's token.
 */
import type { Api } from '../env.ts';

export function chatApi(app: Api) {
  app.post('/chat/getUnreadMessagesCountFromQm', async (c) => {
    const { data } = await c.req.json<{ data: { accessToken: string; xDomain: string | null; parent: string | null } }>();
    const account = c.var.tokens.signedIn(`Bearer ${data.accessToken}`, data.xDomain ?? undefined, data.parent ?? undefined);
    return c.json({ data: { success: { unreadMessages: account.empty ? '0' : '3' } } });
  });
}

import * as v from 'valibot';
import { settings } from '../settings';
import type { OAuthToken } from './models/OAuthToken';
import { text } from './reading';
import { RestApi } from './RestClient';

const UnreadMessages = v.object({ data: v.object({ success: v.object({ unreadMessages: text }) }) });

/** The chat service. It signs in to the API itself, with the token that it is given. */
export class ChatApi extends RestApi {
  /** The number of unread messages, as the service writes it. */
  async unreadMessages(token: OAuthToken, xDomain?: string, parent?: string): Promise<string> {
    const { accessToken, apiEndPoint: apiDomain = settings.apiHost } = token;
    const data = { apiDomain, accessToken, xDomain: xDomain ?? null, parent: parent ?? null };
    return (await this.client.post(UnreadMessages, 'getUnreadMessagesCountFromQm', { data })).data.success.unreadMessages;
  }
}

import * as v from 'valibot';
import { count } from './reading';
import { RestApi } from './RestClient';

const Outcome = v.object({ success: count, failure: count, results: v.optional(v.array(v.object({ error: v.optional(v.string()) })), []) });

/** The push service itself, which otherwise only the Quillmere service calls. */
export class FcmApi extends RestApi {
  /** Fails unless the push service has accepted the message for the phone. It also answers so to one that it refuses. */
  async send(token: string, data: object) {
    const body = { registration_ids: [token], data, content_available: true, priority: 'high' };
    const { success, failure, results: [result] } = await this.client.post(Outcome, 'send', body);
    if (success === 0 || failure > 0) throw new Error(result?.error ?? 'The push service refused the message');
  }
}

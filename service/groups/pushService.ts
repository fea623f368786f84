import type { Api } from '../env.ts';

interface Push {
  registration_ids: string[];
}

/** Stands in for the push service, which knows every phone whose token doesn't begin with "gone". It answers 200 also when no phone gets the message. */
export function pushServiceApi(app: Api) {
  app.post('/fcm/send', async (c) => {
    const { registration_ids: tokens } = await c.req.json<Push>();
    const results = tokens.map((token) => {
      if (token === '') return { error: 'InvalidRegistration' };
      return token.startsWith('gone') ? { error: 'NotRegistered' } : { message_id: `0:${token}` };
    });
    const failure = results.filter((result) => 'error' in result).length;
    return c.json({ multicast_id: 1, success: results.length - failure, failure, canonical_ids: 0, results });
  });
}

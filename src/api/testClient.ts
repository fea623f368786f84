import { vi } from 'vitest';
import { RestClient } from './RestClient';

interface Sent {
  method: string;
  /** Path and query, with brackets, commas, colons and plus signs decoded. */
  to: string;
  body: unknown;
}

/** A client whose requests a test answers with JSON values; lists have one page unless `pages` says otherwise. */
export function testClient(answer: (sent: Sent) => unknown = () => [], pages = 1) {
  const sent: Sent[] = [];
  vi.stubGlobal('fetch', async (url: string, { method, body }: { method: string; body?: string }) => {
    const request = { method, to: url.slice('https://api/v3/'.length).replace(/%(5B|5D|2C|3A|2B)/g, decodeURIComponent), body: body && JSON.parse(body) };
    sent.push(request);
    const page = new URL(url).searchParams.get('page') ?? '1';
    return new Response(JSON.stringify(answer(request)), { headers: { currentpage: page, totalcount: '1', totalpages: String(pages) } });
  });
  return { client: new RestClient({ address: () => 'https://api/v3/' }), sent };
}

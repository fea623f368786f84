/*
 * Lets tests run the app's real services without a network, a phone or a navigator. startServices
 * puts stubs in place of the globals and the route stack, then starts the services and returns one
 * object that the test shares with those stubs. Requests pass through the fetch stub, which notes
 * them in `sent` and asks `answer` for the reply. Since the stubs read `answer` and `routes` from
 * that object at each use, a test can replace them at any time. The small helpers at the end count
 * requests and sign a user in.
 */
import { vi } from 'vitest';
import { OAuthToken } from '../api/models/OAuthToken';
import { find } from '../navigation/scope';
import { type RouteEntry, showStacks, sweep } from '../navigation/stack';
import { initBeforeAppStart, registerServices } from './services';
import { SettingsService } from './settings/SettingsService';

/**
 * One request as the fetch stub saw it, with its address taken apart so that tests can compare the
 * pieces.
 */
export interface Sent {
  /** Method and path, such as "GET /v3/accounts/extended". */
  call: string;
  /**
   * A parameter that occurs more than once keeps only its last value.
   */
  query: Record<string, string>;
  origin: string;
  headers: Record<string, string>;
  /**
   * Parsed from the JSON that was sent; undefined when the request had no body.
   */
  body?: Record<string, string>;
}
/**
 * What a test wants the service to say. Whatever is left out gets a default: status 200, and an
 * empty object as the body.
 */
export interface Reply {
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
}

/**
 * `sent` and `phone` are the very arrays that the stubs hold, so empty them in place; a new array
 * put here would no longer be filled.
 */
interface TestService {
  sent: Sent[];
  phone: unknown[][];
  answer: (request: Sent) => Reply | Promise<Reply>;
  routes: RouteEntry[];
}

/**
 * Accepts any request: the empty reply becomes status 200 with the body {}.
 */
const accept = () => ({});

/** Starts the permanent services over a plain list of routes, a service that a test answers for, and a phone that notes its calls. */
export function startServices() {
  // A new list for each start, so nothing is left over from an earlier test.
  const sent: Sent[] = [];
  const phone: unknown[][] = [];
  // Whatever is added to `calls` on this global shows up in the returned `phone`, as both are one
  // array.
  vi.stubGlobal('quillmereTest', { calls: phone });
  vi.stubGlobal('location', { search: '' });
  const service: TestService = { sent, phone, answer: accept, routes: [] };
  // Takes the address as a string and always needs the second argument, because it is taken apart
  // at once.
  vi.stubGlobal('fetch', async (url: string, { method, headers, body }: { method: string; headers: Record<string, string>; body?: string }) => {
    // Needs a full address: URL throws on a bare path.
    const { origin, pathname, searchParams } = new URL(url);
    const request = { call: `${method} ${pathname}`, query: Object.fromEntries(searchParams), origin, headers, body: body && JSON.parse(body) };
    // Noted before the answer is awaited, so a test sees the request even while its reply is still
    // pending, or when `answer` throws.
    sent.push(request);
    // `answer` is looked up for each request, so a reply that a test changes midway serves from
    // the next request on. It may be a plain value or a promise.
    const { status = 200, body: content = {}, headers: extra } = await service.answer(request);
    return new Response(JSON.stringify(content), { status, headers: extra });
  });
  showStacks({
    // Only the root level has routes here; for any other there is no stack.
    get: (level) => (level === 'root' ? service.routes : undefined),
    // The level is ignored: whatever is set becomes the root's list. It is stored before sweep
    // runs, so that a look at the stack from there finds the new routes.
    set(_, routes) {
      service.routes = routes;
      sweep();
    },
  });
  // Comes after the stubs and the stack, so that whatever the services fetch or look up while they
  // start already reaches those.
  initBeforeAppStart();
  registerServices();
  return service;
}

/**
 * The match is exact and without the query: "GET /a?page=1" and "GET /a?page=2" both count as "GET
 * /a".
 */
export const calls = (sent: Sent[], call: string) => sent.filter((request) => request.call === call).length;

/**
 * Call it after startServices, as it looks up the settings. The refresh token derives from the
 * access token, "abc" giving "refresh-abc", so a test can tell whose it is.
 */
export const signedInAs = (accessToken: string, apiEndPoint?: string) => {
  find(SettingsService).oAuthToken = new OAuthToken({ accessToken, refreshToken: `refresh-${accessToken}`, expiresIn: 3600, apiEndPoint });
};

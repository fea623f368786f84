/*
 * Runs a real HTTP server on the local machine for a test and points a `RestClient` at it.
 * Requests are recorded before the listener answers, so they are there even when it never does.
 */
import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { onTestFinished } from 'vitest';
import { type ClientOptions, RestClient } from './RestClient';

/** A client of a service that answers as the listener says, and what reached that service. */
export async function connect(listener: RequestListener, options: Partial<ClientOptions> = {}) {
  const requests: Pick<IncomingMessage, 'method' | 'url' | 'headers'>[] = [];
  const server = createServer((request, response) => {
    requests.push(request);
    listener(request, response);
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  // Open connections would keep the server from closing, so they are cut.
  onTestFinished(() => server.close().closeAllConnections());
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/v3/`;
  // The options come last, so a test may replace even the address.
  return { client: new RestClient({ address: () => address, ...options }), requests, address, server };
}

export const answer = (body: unknown, status = 200, headers = {}): RequestListener => (_, response) =>
  response.writeHead(status, headers).end(JSON.stringify(body));

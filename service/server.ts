import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { createAdaptorServer } from '@hono/node-server';
import { createService, type ServiceOptions } from './app.ts';

export interface RunningService {
  url: string;
  close(): Promise<void>;
}

/** Port 0 takes a free one. */
export async function startService({ port = 0, ...options }: ServiceOptions & { port?: number } = {}): Promise<RunningService> {
  // A connection that closes just as the next request sets out on it looks like a failure: on a busy machine five seconds pass quickly.
  const server = createAdaptorServer({ fetch: createService(options).fetch, serverOptions: { keepAliveTimeout: 60_000 } });
  server.listen(port);
  await once(server, 'listening');
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    async close() {
      const closed = once(server, 'close');
      server.close();
      if ('closeAllConnections' in server) server.closeAllConnections();
      await closed;
    },
  };
}

if (import.meta.main) {
  const port = Number(process.env.PORT) || 8080;
  try {
    const { url } = await startService({ port, site: join(import.meta.dirname, '../dist'), controls: true });
    console.log(`Quillmere is at ${url}`);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    console.error(`Port ${port} is taken. Choose another one: PORT=3000 npm start`);
    process.exitCode = 1;
  }
}

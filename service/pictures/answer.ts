import type { Context } from 'hono';

/** A drawing as the answer; a client may keep it, but only for the same sign-in. */
export function picture(c: Context, drawn: string) {
  c.header('Content-Type', 'image/svg+xml');
  c.header('Cache-Control', 'private, max-age=60');
  c.header('Vary', 'Authorization', { append: true });
  return c.body(drawn);
}

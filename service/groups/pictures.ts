import type { Context } from 'hono';
import { designs } from '../data/designs.ts';
import type { Api, Env } from '../env.ts';
import { isThing, miniature } from '../pictures/design.ts';
import { stillLife, svg } from '../pictures/drawing.ts';
import { portrait } from '../pictures/portraits.ts';
import { notFound } from '../ServiceError.ts';

const drawing = (c: Context<Env>, drawn: string) =>
  c.body(drawn, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'public, max-age=86400' });
const width = (c: Context<Env>) => Math.min(2400, Number(c.req.query('width')) || 600);

/** The address of the picture of a page or popup; a client may ask for another width. */
export const pageThumbnail = (c: Context<Env>, id: string) => `${new URL(c.req.url).origin}/pictures/pages/${id}.svg?width=1200`;

/** Pictures that anyone may see: they stand in mails and on the web. */
export function picturesApi(app: Api) {
  app.get('/pictures/pages/:file', (c) => {
    const design = designs.get(c.req.param('file').replace('.svg', ''));
    if (!design) throw notFound();
    return drawing(c, miniature(design, width(c)));
  });

  app.get('/avatar/:digest', (c) => {
    const drawn = portrait(c.req.param('digest'));
    if (!drawn) throw notFound();
    return drawing(c, drawn);
  });

  app.get('/pictures/:things/:seed', (c) => {
    const things = c.req.param('things').split('+');
    if (things.length > 4 || !things.every(isThing)) throw notFound();
    return drawing(c, svg(600, 324, stillLife(things, 600, 324, c.req.param('seed').replace('.svg', '')), width(c)));
  });
}

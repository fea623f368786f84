/*
 * Serves a small blog per edition, as a paged JSON feed and as plain HTML pages. Both routes build
 * all posts of the edition anew through posts(), with slugs derived from titles and dates counted
 * back from today. Nothing is stored, so a page is found by making the same slugs again and
 * comparing; changing a title or slugOf() therefore changes the post's address.
 */
import type { Context } from 'hono';
import { blogPosts, type Edition } from '../data/blogPosts.ts';
import { iso } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { pictureUrl } from '../pictures/design.ts';
import { notFound } from '../ServiceError.ts';

/**
 * NFD splits accents from their letters and the pattern then drops them; ł has no such split and
 * is replaced by hand. "Żółte róże!" becomes "zolte-roze".
 */
const slugOf = (title: string) =>
  title.normalize('NFD').replaceAll('ł', 'l').toLowerCase().replace(/[^a-z0-9 ]+/g, '').trim().replace(/ +/g, '-');

function posts(c: Context<Env>) {
  const edition = c.req.param('edition') ?? '';
  // Own keys only, so an edition such as "toString" is not found instead of reaching an inherited
  // member.
  if (!Object.hasOwn(blogPosts, edition)) throw notFound();
  const { origin } = new URL(c.req.url);
  return blogPosts[edition as Edition].map(([title, excerpt, ...things], i) => {
    const slug = slugOf(title);
    // The first post is dated 2 days ago at nine, the second 11, the third 20, so the order is
    // newest first.
    const published = new Date(new Date().setHours(9, 0, 0, 0) - (2 + i * 9) * 86_400_000);
    const media = (width: number) => ({ '1x': pictureUrl(origin, things, slug, width), '2x': pictureUrl(origin, things, slug, width * 2) });
    return {
      title, excerpt, slug, link: `${origin}/blog/${edition}/${slug}`, date: iso(published), modified: iso(published),
      featured_media_sources: { small: media(380), homePageFirstArticle: media(760), singleArticle: media(1100) },
    };
  });
}

export function blogApi(app: Api) {
  app.get('/blog/:edition/api/v2/services/blog', (c) => {
    const all = posts(c);
    // A missing, zero or non-numeric page becomes 1, and negative ones are raised to 1. Page 2
    // with 10 per page takes items 10 to 19; a page past the end has no elements.
    const page = Math.max(1, Number(c.req.query('page')) || 1);
    const perPage = Math.max(1, Number(c.req.query('per_page')) || 10);
    return c.json({
      total_posts: all.length, page, per_page: perPage, last_page: Math.ceil(all.length / perPage),
      elements: all.slice((page - 1) * perPage, page * perPage),
    });
  });

  app.get('/blog/:edition/:slug', (c) => {
    const all = posts(c);
    const post = all.find(({ slug }) => slug === c.req.param('slug'));
    if (!post) throw notFound();
    // The last post links back to the first, so there is always a next one.
    const next = all[(all.indexOf(post) + 1) % all.length]!;
    const { title, excerpt, featured_media_sources: { singleArticle } } = post;
    return c.html('<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width">'
      + `<title>${title}</title><style>body{margin:0 auto;max-width:720px;font:18px/1.6 'Source Sans Pro',Arial,sans-serif;color:#202730}`
      + 'img{display:block;width:100%}h1{font:400 34px/1.2 Georgia,serif}article{padding:8px 20px 48px}</style></head>'
      + `<body><img src="${singleArticle['2x']}" alt=""><article><h1>${title}</h1><p>${excerpt}</p>`
      + `<p><a href="${next.link}">${next.title}</a></p></article></body></html>`);
  });
}

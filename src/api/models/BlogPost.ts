import * as v from 'valibot';
import { date, integer, listOf, text } from '../reading';

/** The addresses of a picture at normal and at double density. */
const BlogMediaElement = v.pipe(v.object({ '1x': text, '2x': text }), v.transform((json) => ({ x1: json['1x'], x2: json['2x'] })));

export const BlogPost = v.pipe(
  v.object({
    title: text, excerpt: text, slug: text, link: text, date, modified: date,
    featured_media_sources: v.object({ small: BlogMediaElement, homePageFirstArticle: BlogMediaElement, singleArticle: BlogMediaElement }),
  }),
  v.transform(({ date: publicationDate, modified: modifiedDate, featured_media_sources: mediaSources, ...rest }) => ({
    ...rest, publicationDate, modifiedDate, mediaSources,
  })),
);
export type BlogPost = v.InferOutput<typeof BlogPost>;

/** A page of posts. It carries its paging itself, not in headers. */
export const BlogPostsResponse = v.object({ total_posts: integer, page: integer, last_page: integer, elements: listOf(BlogPost) });

import { BlogPost, BlogPostsResponse } from './models/BlogPost';
import { type ApiListResult, RestApi } from './RestClient';

/** The editions of the blog, each at its own top-level domain. */
export type BlogLocale = 'com' | 'pl';

/** The public blog of the service's web site. */
export class BlogApi extends RestApi {
  async list(locale: BlogLocale, page: number, perPage = 10): Promise<ApiListResult<BlogPost>> {
    const params = { page: String(page), per_page: String(perPage) };
    const answer = await this.client.get(BlogPostsResponse, `${locale}/api/v2/services/blog`, { params });
    return { data: answer.elements, pagination: { currentPage: answer.page, totalItems: answer.total_posts, totalPages: answer.last_page } };
  }

  async latest(locale: BlogLocale): Promise<BlogPost> {
    const [post] = (await this.list(locale, 1, 1)).data;
    if (!post) throw new Error('The blog has no posts');
    return post;
  }
}

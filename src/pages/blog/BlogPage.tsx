import { useState } from 'react';
import { BlogApi } from '../../api/BlogApi';
import { pagedList } from '../../global/data/pagedList';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { blogLocale, BlogPostBox } from '../../widgets/boxes/BlogPostBox';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';

/** The public blog of the service, newest first. */
export function BlogPage() {
  const [posts] = useState(() => {
    // The list goes on in it, also when the phone's language changes.
    const edition = blogLocale();
    return pagedList((page) => find(BlogApi).list(edition, page));
  });
  return (
    <AppBarPage title={strings.blog} bottomBar={<MainBottomBar />}>
      <PagedListPage list={posts} row={(post) => <BlogPostBox post={post} />} />
    </AppBarPage>
  );
}

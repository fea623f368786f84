/*
 * Shows the latest blog post for the current blog locale in a card, whose frame runs the load and
 * draws the post once it is there.
 */
import { useState } from 'react';
import { BlogApi } from '../../../api/BlogApi';
import { load } from '../../../global/data/load';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { blogLocale, BlogPostBox } from '../../../widgets/boxes/BlogPostBox';
import type { CardProps } from './CardProps';
import { DashboardCard } from './DashboardCard';

export function BlogPostCard({ card }: CardProps) {
  // Made once per mounted card: a new load on each render would make the frame's effect run it
  // again.
  const [post] = useState(() => load(() => find(BlogApi).latest(blogLocale())));
  return (
    <DashboardCard card={card} title={strings.latestBlogPost} load={post} height={400}>
      {(latest) => <BlogPostBox post={latest} boxed={false} />}
    </DashboardCard>
  );
}

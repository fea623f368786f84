import { Children, type ReactNode } from 'react';
import { InfinityViewPager } from '../motion/InfinityViewPager';
import { DetailsBox } from '../page/DetailsPage';

interface Props {
  title: string;
  /** Of the highest item. */
  height: number;
  testID?: string;
  /** Each a PagerItemPageBox, or a ListBoxEcommerce without its box. */
  children: ReactNode;
}

/** Things that belong to that of a details page: one by itself, several as pages to swipe through. Without any there is no box. */
export function RelatedItemsBox({ title, height, testID, children }: Props) {
  const items = Children.toArray(children);
  return items.length > 0 && (
    <DetailsBox testID={testID} title={title} overline wide>
      {items.length > 1 ? <InfinityViewPager height={height} grows>{items}</InfinityViewPager> : items}
    </DetailsBox>
  );
}

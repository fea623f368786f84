import { type ComponentProps, Fragment, type ReactNode } from 'react';
import { strings } from '../../l10n';
import { DividerOnBoxWidget } from '../boxes/listItems';
import { DetailsBox } from '../page/DetailsPage';
import { StatItemWidget } from './statItems';

export type Figure = Pick<ComponentProps<typeof StatItemWidget>, 'title' | 'value' | 'info' | 'lines' | 'testID'>;

interface Props {
  figures: readonly Figure[];
  /** On a picture nothing can be tapped. */
  picture?: boolean;
  /** Stands below the figures. */
  children?: ReactNode;
}

/** How the thing of a details page does. */
export const PerformanceBox = ({ figures, picture, children }: Props) => (
  <DetailsBox title={strings.generalPerformance} wide>
    {figures.map(({ info, ...figure }, i) => (
      <Fragment key={figure.title}>
        {i > 0 && <DividerOnBoxWidget />}
        <StatItemWidget testID={figure.title} {...figure} info={picture ? undefined : info} />
      </Fragment>
    ))}
    {children}
  </DetailsBox>
);

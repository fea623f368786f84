// The cards that show one thing which the user has picked. objectCard() makes one from the description of its thing.
import { observer } from 'mobx-react-lite';
import type { ReactElement, ReactNode } from 'react';
import { strings } from '../../../l10n';
import { useOwnController } from '../../../navigation/page';
import type { ActionItem } from '../../../widgets/controls/ButtonWithActions';
import type { TextKey } from '../../../widgets/texts/labels';
import type { CardProps } from './CardProps';
import { DashboardCard } from './DashboardCard';
import { type GetObject, type ObjectChanges, ObjectController } from './ObjectController';

export interface ObjectKind {
  title: TextKey;
  /** Stands in the card's menu. */
  select: TextKey;
  /** Opens the list of these things and gives the id of the one that is tapped; undefined when the user left. */
  pick: () => Promise<string | undefined>;
}

interface FrameProps<T> extends CardProps {
  kind: ObjectKind;
  controller: ObjectController<T>;
  actions?: readonly ActionItem[];
  filters?: ReactNode;
  /** Opens the thing's page. */
  open: (object: T) => Promise<unknown>;
  children: (object: T, onTap: () => void) => ReactNode;
}

/** Another thing can be picked, and the card goes when its thing is gone. */
export const ObjectCard = observer(<T,>({ card, kind, controller: c, actions = [], filters, open, children }: FrameProps<T>) => {
  const select = async () => {
    const picked = await kind.pick();
    if (picked !== undefined) c.choose(picked);
  };
  const openAndFollow = async (object: T) => {
    await open(object);
    // It can have been changed or deleted there.
    void c.object.renew();
  };
  return (
    <DashboardCard
      card={card} title={strings[kind.title]} load={c.object} gone={c.isGone} height={258} filters={filters}
      actions={[{ label: strings[kind.select], run: select }, ...actions]}
    >
      {(object) => children(object, () => void openAndFollow(object))}
    </DashboardCard>
  );
});

interface Box {
  boxed: false;
  previewTagId: string;
  onTap: () => void;
}

interface Description<T> extends ObjectKind {
  get: GetObject<T>;
  changes?: ObjectChanges;
  open: (object: T, previewTagId: string) => Promise<unknown>;
  box: (object: T, props: Box) => ReactElement;
}

export function objectCard<T>({ get, changes, open, box, ...kind }: Description<T>) {
  const View = ({ card }: CardProps) => {
    const c = useOwnController(() => new ObjectController(card.id, get, changes));
    return (
      <ObjectCard card={card} kind={kind} controller={c} open={(object) => open(object, card.id)}>
        {(object, onTap) => box(object, { boxed: false, previewTagId: card.id, onTap })}
      </ObjectCard>
    );
  };
  return { view: () => View, settings: () => pickedSettings(kind) };
}

/** What a new card keeps. */
export async function pickedSettings({ pick }: ObjectKind) {
  const itemId = await pick();
  return itemId === undefined ? undefined : { itemId };
}

import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { showFullScreen, showSheet, type Close } from '../../global/overlays';
import { strings } from '../../l10n';
import type { Bound } from '../controls/bound';
import { QmButton } from '../controls/buttons';
import { ChipsWidget } from '../list/chips';
import { ChoicePage, ChoiceSheet } from './ChoiceList';
import { holds } from './holds';
import { MultiChoiceItem } from './items';

interface MultiChoice<T> {
  title: string;
  items: readonly T[];
  label: (item: T) => string;
  selected: readonly T[];
  /** Adds an entry with this text that ticks and unticks all items. */
  allItem?: string;
  /** A text below an entry; the one for all gets all items. */
  subtitle?: (items: readonly T[]) => string | undefined;
  /** Offers a search where the list is long enough for a page of its own. */
  search?: boolean;
}

/** Lets the user tick some, at least one: the ticked items, or undefined when the user left. Four and more take the whole screen. */
export function showMultiChoice<T>(choice: MultiChoice<T>): Promise<T[] | undefined> {
  const long = choice.items.length > 3;
  return (long ? showFullScreen : showSheet)<T[]>((close) => <MultiChoiceList {...choice} long={long} close={close} />);
}

type ListProps<T> = MultiChoice<T> & { long: boolean; close: Close<T[]> };

function MultiChoiceList<T>({ title, items, label, selected, allItem, subtitle, search, long, close }: ListProps<T>) {
  const [chosen, choose] = useState(() => items.filter((item) => holds(selected, item)));
  const row = (item: T) => (
    <MultiChoiceItem
      label={label(item)} subtitle={subtitle?.([item])} ticked={chosen.includes(item)}
      onChange={(ticked) => choose(ticked ? [...chosen, item] : chosen.filter((one) => one !== item))}
    />
  );
  const list = {
    title, items, row,
    first: allItem === undefined ? undefined : (
      <MultiChoiceItem
        label={allItem} subtitle={subtitle?.(items)} ticked={chosen.length === items.length} onChange={(ticked) => choose(ticked ? [...items] : [])}
      />
    ),
    footer: <QmButton testID="applyButton" text={strings.apply(chosen.length)} onTap={chosen.length > 0 ? () => close(chosen) : undefined} />,
  };
  return long ? <ChoicePage {...list} label={label} search={search} close={() => close()} /> : <ChoiceSheet {...list} />;
}

interface ChipProps<T> extends Omit<MultiChoice<T>, 'selected' | 'allItem'> {
  value: Bound<T[]>;
  /** What the chip says when all or none are chosen. */
  all: string;
  /** Adds an entry for all to the list. */
  withAllItem?: boolean;
  maxTextWidth?: number;
  /** Runs before the list opens. */
  onTap?: () => void;
  testID?: string;
}

/** A chip of the filter bar that shows what is chosen and changes it. */
export const MultiChoiceWidget = observer(<T,>({ value, all, withAllItem, maxTextWidth, onTap, testID, ...choice }: ChipProps<T>) => {
  const { items, label, title } = choice;
  const selected = items.filter((item) => holds(value.value, item));
  const [first] = selected;
  const text = first === undefined || selected.length === items.length ? all
    : selected.length === 1 ? label(first) : strings.listAndMore({ count: selected.length - 1, list: label(first) });
  const choose = async () => {
    onTap?.();
    const chosen = await showMultiChoice({ ...choice, selected, allItem: withAllItem ? all : undefined });
    if (chosen) value.set(chosen);
  };
  return <ChipsWidget testID={testID} text={text} label={`${title}: ${text}`} maxTextWidth={maxTextWidth} onTap={() => void choose()} />;
});

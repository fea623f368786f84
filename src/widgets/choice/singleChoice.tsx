import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { showFullScreen, showSheet, type Close } from '../../global/overlays';
import type { Bound } from '../controls/bound';
import { ChipsWidget } from '../list/chips';
import { ChoicePage, ChoiceSheet } from './ChoiceList';
import { holds } from './holds';
import { SingleChoiceItem } from './items';

interface SingleChoice<T> {
  title: string;
  items: readonly T[];
  label: (item: T) => string;
  /** The current choice. Left out, the rows are actions rather than a choice. */
  selected?: T;
  trailing?: (item: T) => ReactNode;
  /** Offers a search where the list is long enough for a page of its own; `focus` starts with it. */
  search?: boolean | 'focus';
}

/** Lets the user choose one: the item, or undefined when the user left. Eight and more items take the whole screen. */
export function showSingleChoice<T>(choice: SingleChoice<T>): Promise<T | undefined> {
  const long = choice.items.length >= 8;
  return (long ? showFullScreen : showSheet)<T>((close) => <SingleChoiceList {...choice} long={long} close={close} />);
}

type ListProps<T> = SingleChoice<T> & { long: boolean; close: Close<T> };

function SingleChoiceList<T>({ title, items, label, trailing, search, long, close, ...rest }: ListProps<T>) {
  const choosing = 'selected' in rest;
  const row = (item: T) => (
    <SingleChoiceItem
      label={label(item)} selected={choosing ? holds([rest.selected], item) : undefined} trailing={trailing?.(item)} onTap={() => close(item)}
    />
  );
  const list = { title, items, row };
  return long ? <ChoicePage {...list} label={label} search={search} close={() => close()} /> : <ChoiceSheet {...list} />;
}

interface ChipProps<T> extends Omit<SingleChoice<T>, 'selected' | 'search'> {
  value: Bound<T>;
  leading?: (value: T) => ReactNode;
  maxTextWidth?: number;
  /** Runs before the list opens. */
  onTap?: () => void;
  testID?: string;
}

/** A chip of the filter bar that shows the current choice and changes it. */
export const SingleChoiceWidget = observer(<T,>({ value, leading, maxTextWidth, onTap, testID, ...choice }: ChipProps<T>) => {
  const text = choice.label(value.value);
  const choose = async () => {
    onTap?.();
    const chosen = await showSingleChoice({ ...choice, selected: value.value });
    if (chosen !== undefined) value.set(chosen);
  };
  return (
    <ChipsWidget
      testID={testID} text={text} label={`${choice.title}: ${text}`} leading={leading?.(value.value)} maxTextWidth={maxTextWidth}
      onTap={() => void choose()}
    />
  );
});

/*
 * Draws the bar above a list, either as a sideways row of chips or as an open search field. The
 * search chip opens the field; submitting or clearing closes it again. While open, the field keeps
 * the typed text to itself and hands it to the bound search after a pause, so a list that follows
 * the search isn't asked at every key. The bar's `element` travels by context, so filters inside
 * it can report their events without being told the page's name.
 */
import { observer } from 'mobx-react-lite';
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import type { Bound } from '../controls/bound';
import { useMotion } from '../motion/motion';
import { SidewaysRow } from '../motion/SidewaysRow';
import { ownSwipe } from '../motion/swipes';
import { ChipFrame, ChipInput, ChipsWidget, ClearIcon } from './chips';

export interface FilterBarProps {
  /** Adds the search. */
  search?: Bound<string>;
  /** Shorter texts don't search, unless the user submits them. */
  minimumSearchLength?: number;
  /** The page's name in the analytics events of its filters; without it none are sent. */
  element?: string;
  /** A lower bar, for pages below a row of tabs. */
  low?: boolean;
  /** The filters' chips. */
  filters?: ReactNode;
}

// An entering animation would hide the field at first, and a hidden field can't take the focus.
const fadeIn = { animationName: { from: { opacity: 0 } }, animationDuration: 300 } as const;

const ElementContext = createContext<string | undefined>(undefined);

/** Reports that a filter was opened, under its own page's name or that of the bar around it. */
export function useFilterEvent(ownElement?: string) {
  // The context is read even when an own name is given, since hooks must run on every render.
  const barElement = useContext(ElementContext);
  const element = ownElement ?? barElement;
  return (event: 'search' | 'select_list' | 'order_by') => {
    // The controller is looked up only when an event is really sent, so a bar without a name works
    // where none is registered.
    if (element !== undefined) find(AnalyticsController).logEvent(event, { element });
  };
}

function FadingBar({ low, children }: { low?: boolean; children: ReactNode }) {
  const s = useStyles();
  // The animation plays on mounting. The bar's key changes with `searching`, so each switch
  // between chips and field mounts it anew and fades it in.
  const motion = useMotion(fadeIn);
  return <Animated.View {...ownSwipe} style={[s.bar, low && s.low, motion]}>{children}</Animated.View>;
}

/** The bar above a list: the search and the page's filters. */
export function FilterListWidget({ element, filters, low, search, minimumSearchLength = 0 }: FilterBarProps) {
  const s = useStyles();
  const [searching, setSearching] = useState(false);
  return (
    <ElementContext value={element}>
      <FadingBar key={String(searching)} low={low}>
        {search && searching
          ? <SearchField search={search} minimum={minimumSearchLength} close={() => setSearching(false)} />
          : (
            <SidewaysRow keyboardShouldPersistTaps="handled" contentContainerStyle={s.chips}>
              {search && <SearchChip search={search} open={() => setSearching(true)} />}
              {filters}
            </SidewaysRow>
          )}
      </FadingBar>
    </ElementContext>
  );
}

const SearchChip = observer(({ search, open }: { search: Bound<string>; open: () => void }) => {
  const report = useFilterEvent();
  const { value } = search;
  return (
    <ChipsWidget
      testID="searchChipsWidget" text={value || strings.search} label={value ? `${strings.search}: ${value}` : strings.search}
      leading={<QmAssets.searchIcon />} active={value !== ''} onClear={value === '' ? undefined : () => search.set('')}
      onTap={() => {
        report('search');
        open();
      }}
    />
  );
});

function SearchField({ search, minimum, close }: { search: Bound<string>; minimum: number; close: () => void }) {
  const s = useStyles();
  // Takes the bound value only at the start; later changes to it from outside don't reach the open
  // field.
  const [text, setText] = useState(search.value);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A search still waiting must not be set once the field is gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  const put = (next: string) => {
    // Without this an older text still waiting would replace the new one up to half a second
    // later.
    clearTimeout(timer.current);
    search.set(next);
  };
  // With a minimum of 3, "ab" leaves the previous search in place, "abc" is searched after 500 ms
  // without typing, and blanks alone clear the search at once. The shown text keeps its blanks;
  // only the searched one is trimmed.
  const type = (typed: string) => {
    setText(typed);
    // Also for texts that are too short: after "abc" is cut to "ab", "abc" must not be searched
    // any more.
    clearTimeout(timer.current);
    const next = typed.trim();
    // Checked before the length, as with a minimum of 0 an empty text would pass that test and
    // clear only after the pause.
    if (next === '') put('');
    else if (next.length >= minimum) timer.current = setTimeout(() => search.set(next), 500);
  };
  return (
    <View style={s.open}>
      <ChipFrame active wide>
        <QmAssets.searchIcon />
        <ChipInput
          aria-label={strings.search} autoFocus autoCorrect={false} enterKeyHint="search"
          placeholder={minimum > 0 ? strings.searchMinimumCharactersNumberHint(minimum) : undefined}
          value={text} onChangeText={type}
          onSubmitEditing={() => {
            // Doesn't check the minimum, so a submitted "ab" is searched, and without the pause.
            put(text.trim());
            close();
          }}
        />
        <ClearIcon
          of={strings.search}
          onTap={() => {
            put('');
            close();
          }}
        />
      </ChipFrame>
    </View>
  );
}

const useStyles = makeStyles(() => ({
  bar: { paddingTop: 18, paddingBottom: 10 },
  low: { paddingTop: 8 },
  chips: { paddingHorizontal: 20, gap: 10 },
  open: { flexDirection: 'row', paddingLeft: 20, paddingRight: 20 },
}));

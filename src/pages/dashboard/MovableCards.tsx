// The dashboard's cards in a column. Held for a moment a card is lifted, and can be dragged to another place.
// Made of React Native's own pieces: the libraries for motion are large, and the first page after the start would wait for them.
import { type ComponentRef, createElement, type RefObject, useEffect, useRef, useState } from 'react';
import { Animated, Platform, type ScrollView, useWindowDimensions, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { type Hold, useHold } from '../../widgets/motion/useHold';
import { CardDrag } from './CardDrag';
import type { ShownCard } from './cardTypes';

interface Props {
  cards: readonly ShownCard[];
  scroller: RefObject<ComponentRef<typeof ScrollView> | null>;
  /** How far the page is scrolled. */
  scrolled: RefObject<number>;
  onMoved: (id: string, order: readonly string[]) => void;
}

/** This near to the window's top or bottom a card that is dragged scrolls the page. */
const edge = 140;

export function MovableCards({ cards, scroller, scrolled, onMoved }: Props) {
  const s = useStyles();
  const { height: window } = useWindowDimensions();
  const [heights] = useState(() => new Map<string, number>());
  const [drag, setDrag] = useState<CardDrag>();
  /** How far the finger has gone, and where in the window it is. */
  const finger = useRef<{ by: number; at: number }>(undefined);
  const isMovable = cards.filter(({ fixed }) => !fixed).length > 1;

  const lift = (id: string) => {
    finger.current = { by: 0, at: window / 2 };
    setDrag(new CardDrag(id, cards.map((card) => ({ id: card.id, fixed: card.fixed, height: heights.get(card.id) ?? 0 }))));
  };
  useEffect(() => {
    if (!drag) return;
    const start = scrolled.current;
    let frame = requestAnimationFrame(function follow() {
      if (!finger.current) {
        drag.drop((order) => {
          if (order) onMoved(drag.id, order);
          setDrag(undefined);
        });
        return;
      }
      const { by, at } = finger.current;
      const speed = at < edge ? -8 : at > window - edge ? 8 : 0;
      if (speed) scroller.current?.scrollTo({ y: scrolled.current + speed, animated: false });
      drag.follow(by + scrolled.current - start);
      frame = requestAnimationFrame(follow);
    });
    // A phone's page would take the finger for itself.
    const letScroll = (scrollEnabled: boolean) => void (Platform.OS !== 'web' && scroller.current?.setNativeProps({ scrollEnabled }));
    letScroll(false);
    return () => {
      cancelAnimationFrame(frame);
      letScroll(true);
    };
  }, [drag]);
  return (
    <View style={s.cards}>
      {cards.map((card) => (
        <Place
          key={card.id} card={card} isMovable={isMovable && !card.fixed} look={drag?.look(card.id)}
          onHeight={(height) => heights.set(card.id, height)} onHold={() => lift(card.id)} onMove={(by, at) => (finger.current = { by, at })}
          onDrop={() => (finger.current = undefined)}
        />
      ))}
    </View>
  );
}

interface PlaceProps extends Hold {
  card: ShownCard;
  look?: ReturnType<CardDrag['look']> | false;
  onHeight: (height: number) => void;
}

function Place({ card: { view, ...card }, look, onHeight, ...hold }: PlaceProps) {
  return (
    <Animated.View {...useHold(hold)} style={look} onLayout={({ nativeEvent: { layout } }) => onHeight(layout.height)}>
      {createElement(view, { card })}
    </Animated.View>
  );
}

const useStyles = makeStyles(() => ({ cards: { padding: 10 } }));

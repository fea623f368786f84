import { Animated } from 'react-native';
import { driver } from '../../widgets/motion/motion';
import { arranged, type Box, topOf } from './arrangement';

const glide = (value: Animated.Value, toValue: number) => Animated.timing(value, { toValue, duration: 200, ...driver });

const idsOf = (boxes: readonly Box[]) => boxes.map(({ id }) => id);
const isSame = (one: readonly Box[], other: readonly Box[]) => idsOf(one).join() === idsOf(other).join();

/** A card on its way to another place, with the others making room for it. */
export class CardDrag {
  readonly id: string;
  /** The cards stand in their new order from now on. */
  isOver = false;
  private readonly before: readonly Box[];
  /** As they would stand if the card was dropped. */
  private after: readonly Box[];
  private readonly size = new Animated.Value(1);
  /** How far each card is out of its place. */
  private readonly away: Map<string, Animated.Value>;

  constructor(id: string, boxes: readonly Box[]) {
    this.id = id;
    this.before = this.after = boxes;
    this.away = new Map(boxes.map((box) => [box.id, new Animated.Value(0)]));
    glide(this.size, 1.06).start();
  }

  /** None for a card that has come meanwhile. */
  look(id: string) {
    const translateY = this.away.get(id);
    const isHeld = id === this.id;
    return translateY && !this.isOver && { zIndex: isHeld ? 1 : 0, transform: [{ translateY }, { scale: isHeld ? this.size : 1 }] };
  }

  follow(by: number) {
    this.away.get(this.id)!.setValue(by);
    const next = arranged(this.before, this.id, topOf(this.before, this.id) + by);
    if (isSame(next, this.after)) return;
    this.after = next;
    for (const { id } of next) if (id !== this.id) this.settle(id).start();
  }

  /** Lets the card glide into its place, and gives the order if that is a new one. */
  drop(done: (order?: string[]) => void) {
    Animated.parallel([glide(this.size, 1), this.settle(this.id)]).start(() => {
      this.isOver = true;
      done(isSame(this.after, this.before) ? undefined : idsOf(this.after));
    });
  }

  private settle = (id: string) => glide(this.away.get(id)!, topOf(this.after, id) - topOf(this.before, id));
}

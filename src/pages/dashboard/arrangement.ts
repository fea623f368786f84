export interface Box {
  id: string;
  height: number;
  /** Keeps its place whatever moves past it. */
  fixed?: true;
}

/** How far down the column a box stands. */
export function topOf(boxes: readonly Box[], id: string): number {
  const above = boxes.slice(0, boxes.findIndex((box) => box.id === id));
  return above.reduce((top, { height }) => top + height, 0);
}

/** The order in which the box that is held stands nearest to this height. */
export function arranged(boxes: readonly Box[], id: string, top: number): readonly Box[] {
  const held = boxes.filter((box) => box.id === id);
  const others = boxes.filter((box) => !box.fixed && box.id !== id);
  const orders = [...others, undefined].map((_, at) => {
    const movable = [...others.slice(0, at), ...held, ...others.slice(at)];
    return boxes.map((box) => (box.fixed ? box : movable.shift()!));
  });
  const away = (order: readonly Box[]) => Math.abs(topOf(order, id) - top);
  return orders.reduce((nearest, order) => (away(order) < away(nearest) ? order : nearest));
}

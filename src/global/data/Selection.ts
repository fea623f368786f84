// What the user has ticked in a list. Things are told apart by their ids, so that one that is loaded again is still ticked:
//   readonly segments = observed(new Selection(({ segmentId }: Segment) => segmentId));
//   <MultiChoiceItem ticked={c.segments.has(segment)} onChange={(ticked) => c.segments.tick(segment, ticked)} … />
export class Selection<T> {
  private readonly idOf: (item: T) => string;
  private readonly byId: Map<string, T>;

  constructor(idOf: (item: T) => string, items: readonly T[] = []) {
    this.idOf = idOf;
    this.byId = new Map(items.map((item) => [idOf(item), item]));
  }

  /** In the order in which they were ticked. */
  get items(): T[] {
    return [...this.byId.values()];
  }

  has(item: T): boolean {
    return this.byId.has(this.idOf(item));
  }

  tick(item: T, ticked: boolean) {
    if (ticked) this.byId.set(this.idOf(item), item);
    else this.byId.delete(this.idOf(item));
  }
}

/** The `keyExtractor` of lists whose rows change: without one, a list that has scrolled forgets their heights, and shows none of them. */
export const byPlace = (_: unknown, place: number) => String(place);

/** Leaves what is on screen where it stands; what is new to it comes at the end. */
export function keepPlaces<T extends { id: string }>(
  shown: readonly T[],
  fresh: readonly T[],
): T[] {
  const places = new Map(shown.map(({ id }, place) => [id, place]));
  const placeOf = ({ id }: T) => places.get(id) ?? shown.length;
  return [...fresh].sort((a, b) => placeOf(a) - placeOf(b));
}

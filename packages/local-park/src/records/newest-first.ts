/** Adds to a list that is kept newest first, also when a seed dates the item in the past. */
export function addNewestFirst<Item>(list: Item[], item: Item, timeOf: (item: Item) => number) {
  const firstOlder = list.findIndex((other) => timeOf(other) <= timeOf(item));
  list.splice(firstOlder < 0 ? list.length : firstOlder, 0, item);
  return item;
}

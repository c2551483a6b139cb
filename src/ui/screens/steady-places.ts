import type { View } from 'react-native';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';

/** As long as a hand that has already set out needs to arrive, and an eye to follow. */
export const HOLD_MS = 1200;
/** Leaves more time for a press than the hold takes. */
const REST_MS = 3000;
/** A phone corrects its scroll only after it has drawn. */
export const CORRECTION_MS = 150;
/** Within so many points a row still stands where it stood. */
const NEAR = 4;

interface Place {
  list: string;
  top: number;
}

type Places = ReadonlyMap<string, Place>;

const keyOf = (list: string, id: string) => `${list} ${id}`;

/** The rows that are drawn, on all screens. */
const drawn = new Map<string, { list: string; id: string; view: View }>();

/** What each redraw holds. Holds may overlap: a row is free once none is left that has it. */
const held = createStore(() => ({ by: new Map<Places, readonly string[]>() }));

/** Enters a row that stands in the view, until the answer is called. */
export function enterRow(list: string, id: string, view: View | null) {
  const key = keyOf(list, id);
  if (view) drawn.set(key, { list, id, view });
  return () => {
    if (drawn.get(key)?.view === view) drawn.delete(key);
  };
}

export const useIsHeld = (list: string, id: string) =>
  useStore(held, ({ by }) => [...by.values()].some((keys) => keys.includes(keyOf(list, id))));

/** Where a view stands on the screen. Both platforms answer at once. */
export const edgesOf = (view: View) => view.getBoundingClientRect();

/** The first row of the list that can be seen below the edge. */
export function firstRowBelow(edge: number, ofList: string): string | undefined {
  return Array.from(drawn.values())
    .filter(({ list }) => list === ofList)
    .map(({ id, view }) => ({ id, bottom: edgesOf(view).bottom }))
    .filter(({ bottom }) => bottom > edge + NEAR)
    .sort((a, b) => a.bottom - b.bottom)[0]?.id;
}

const placesNow = (): Places =>
  new Map(Array.from(drawn, ([key, { list, view }]) => [key, { list, top: edgesOf(view).top }]));

/** When each list lost its last row. */
const emptiedAt = new Map<string, number>();

export const noteEmptied = (list: string) => void emptiedAt.set(list, performance.now());

/** The lists that are read: they have rows, or had some a moment ago. */
function listsInUse(places: Places): ReadonlySet<string> {
  const justNow = performance.now() - HOLD_MS;
  const emptied = Array.from(emptiedAt).filter(([, at]) => at > justNow);
  return new Set([
    ...Array.from(places.values(), ({ list }) => list),
    ...emptied.map(([list]) => list),
  ]);
}

/** The rows that stand elsewhere, and those that have come to a list in use; others are its first. */
function movedSince(before: Places, inUse: ReadonlySet<string>): string[] {
  return Array.from(placesNow())
    .filter(([key, { list, top }]) => {
      const was = before.get(key);
      return was ? Math.abs(top - was.top) > NEAR : inUse.has(list);
    })
    .map(([key]) => key);
}

function hold(redraw: Places, keys: readonly string[]) {
  const by = new Map(held.getState().by);
  if (keys.length > 0) by.set(redraw, keys);
  else by.delete(redraw);
  held.setState({ by });
}

/** News that come without a pause would hold the rows for ever: then the lists rest in between. */
const rest = createStore(() => ({ isOn: false }));
let restlessSince = 0;
let calmAt = 0;

export const useAreListsAtRest = () => useStore(rest, ({ isOn }) => isOn);

function restIfRestless() {
  const now = performance.now();
  if (now > calmAt) restlessSince = now;
  const isRestless = now - restlessSince > 2 * HOLD_MS;
  calmAt = now + HOLD_MS + (isRestless ? REST_MS : 0);
  if (!isRestless) return;
  rest.setState({ isOn: true });
  setTimeout(() => rest.setState({ isOn: false }), REST_MS);
}

let isWatching = false;

/** To be called just before a redraw: each row that it brings or moves takes no press at first. */
export function holdWhatMoves(): void {
  if (isWatching) return;
  isWatching = true;
  const before = placesNow();
  const inUse = listsInUse(before);
  // A long list draws twice before anything is seen.
  queueMicrotask(() => {
    isWatching = false;
    const moved = movedSince(before, inUse);
    if (moved.length === 0) return;
    hold(before, moved);
    restIfRestless();
    setTimeout(() => {
      const away = new Set(movedSince(before, inUse));
      hold(
        before,
        moved.filter((key) => away.has(key)),
      );
    }, CORRECTION_MS);
    setTimeout(() => hold(before, []), HOLD_MS);
  });
}

import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';

import { edgesOf, firstRowBelow } from './steady-places';

interface Keyed {
  key: string;
}

/**
 * What stays when the rows of a long list change. While its header can be seen, that is the header;
 * further down it is the first row in view, which FlashList keeps. When the row that is read
 * leaves, the next one begins at its top: lower down it could be taken for the same.
 */
export function useKeptPlace<R extends Keyed>(
  name: string,
  rows: readonly R[],
  list: RefObject<FlashListRef<R> | null>,
) {
  const frame = useRef<View>(null);
  const header = useRef<View>(null);
  const shown = useRef(rows);

  /** To be called just before the list is drawn with the rows. */
  function keepPlace() {
    const before = shown.current;
    shown.current = rows;
    if (!frame.current || !header.current) return;
    const { top } = edgesOf(frame.current);
    if (edgesOf(header.current).bottom > top) {
      // Skips one correction, as its `disabled` can't: the next one would start from an old place.
      list.current?.prepareForLayoutAnimationRender();
      return;
    }
    const next = placeAfter(firstRowBelow(top, name), before, rows);
    // The list knows the new places once it has been drawn.
    if (next >= 0) queueMicrotask(() => scrollToRow(next));
  }

  function scrollToRow(index: number) {
    const place = list.current?.getLayout(index);
    if (!list.current || !place) return;
    list.current.scrollToOffset({
      offset: place.y + list.current.getFirstItemOffset(),
      animated: false,
    });
  }
  return { frame, header, keepPlace };
}

/** Where the row stands that follows the one that was read and has left; at the end, the last. */
function placeAfter(read: string | undefined, before: readonly Keyed[], now: readonly Keyed[]) {
  const placeNow = ({ key }: Keyed) => now.findIndex((row) => row.key === key);
  const remains = (row: Keyed) => placeNow(row) >= 0;
  const place = before.findIndex(({ key }) => key === read);
  const was = before[place];
  if (!was || remains(was)) return -1;
  const next = before.slice(place).find(remains) ?? before.slice(0, place).findLast(remains);
  return next ? placeNow(next) : -1;
}

import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useCallback, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { isReducedMotion } from '@/platform/motion/reduced-motion';

import { useHeldRows } from './held-rows';
import { nextAfterLeaving } from './moved-rows';

/** Nearer to the top nobody is reading further down. */
const AT_TOP = 10;
/** For a moment after it has kept its place the list is blind to any scrolling. */
const BLIND_MS = 150;

/**
 * The list keeps the first row in view where it is. At the very top that would hide what comes in,
 * so there it scrolls on to the newest. When the row that is read leaves, the next one
 * begins at its top: lower down it could be taken for the same.
 */
export function useSteadyRows<R extends { key: string }>(
  rows: readonly R[],
  subject: string | undefined,
  list: RefObject<FlashListRef<R> | null>,
) {
  const isAtTop = useRef(true);
  const firstInView = useRef<string>(undefined);
  const keys = useMemo(() => rows.map(({ key }) => key), [rows]);
  const held = useHeldRows(
    keys,
    () => (isAtTop.current ? undefined : firstInView.current),
    subject,
  );

  const shown = useRef(keys);
  useLayoutEffect(() => {
    const next = nextAfterLeaving(firstInView.current, shown.current, keys);
    shown.current = keys;
    const place = next === undefined ? undefined : list.current?.getLayout(keys.indexOf(next));
    if (!place || !list.current) return;
    const offset = place.y + list.current.getFirstItemOffset();
    if (offset < list.current.getAbsoluteLastScrollOffset()) {
      list.current.scrollToOffset({ offset, animated: false });
    }
  }, [keys, list]);

  const newest = keys[0];
  const previous = useRef(newest);
  const latest = useRef(rows);
  useEffect(() => {
    latest.current = rows;
  });
  useEffect(() => {
    const was = previous.current;
    previous.current = newest;
    const isPushedDown = was !== newest && latest.current.some(({ key }) => key === was);
    if (!isPushedDown || !isAtTop.current) return undefined;
    const reveal = setTimeout(
      () => list.current?.scrollToTop({ animated: !isReducedMotion() }),
      BLIND_MS,
    );
    return () => clearTimeout(reveal);
  }, [newest, list]);

  const noteScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      isAtTop.current = nativeEvent.contentOffset.y <= AT_TOP;
      firstInView.current = latest.current[list.current?.getFirstVisibleIndex() ?? 0]?.key;
    },
    [list],
  );
  return { held, noteScroll };
}

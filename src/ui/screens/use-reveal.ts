import { type RefObject, useCallback, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';

import { revealDelta } from './keyboard-geometry';

/** `frame` is the view that the scrolled content is seen through, except for its `covered` edges. */
export function useReveal(
  frame: RefObject<Pick<View, 'measureInWindow'> | null>,
  scroll: RefObject<ScrollView | null>,
  covered = { top: 0, bottom: 0 },
) {
  const offset = useRef(0);

  const noteOffset = useCallback((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = event.nativeEvent.contentOffset.y;
  }, []);

  const reveal = useCallback(
    (target: View, roomBelow: number) => {
      frame.current?.measureInWindow((_x, top, _width, height) => {
        target.measureInWindow((_targetX, targetTop, _targetWidth, targetHeight) => {
          const view = { top: top + covered.top, bottom: top + height - covered.bottom };
          // Of what is too tall for the view, its upper part.
          const seen = Math.min(targetHeight + roomBelow, view.bottom - view.top);
          const delta = revealDelta({ top: targetTop, bottom: targetTop + seen }, view, 0);
          if (delta === 0) return;
          scroll.current?.scrollTo({ y: Math.max(0, offset.current + delta), animated: true });
        });
      });
    },
    [frame, scroll, covered.top, covered.bottom],
  );

  return { noteOffset, reveal };
}

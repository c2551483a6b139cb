import { type RefObject, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';

import { useKeyboardInset } from './keyboard-inset';
import { useReveal } from './use-reveal';

/**
 * What a scrolling screen needs to keep its focused field above the keyboard, and to bring what
 * changes into view. `frame` is what the content is seen through, except for its `covered` edges.
 */
export function useScrollFrame(
  root: RefObject<View | null>,
  frame: RefObject<View | null> = root,
  covered?: { top: number; bottom: number },
) {
  const ref = useRef<ScrollView>(null);
  const { inset, onScroll, onScrollLayout } = useKeyboardInset(root, ref);
  const { noteOffset, reveal } = useReveal(frame, ref, covered);

  const scrollProps = {
    ref,
    showsVerticalScrollIndicator: false,
    keyboardShouldPersistTaps: 'handled' as const,
    scrollEventThrottle: 32,
    onScroll(event: NativeSyntheticEvent<NativeScrollEvent>) {
      noteOffset(event);
      onScroll(event);
    },
    onLayout: onScrollLayout,
  };
  return { inset, reveal, scrollProps };
}

import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  TextInput,
  type View,
} from 'react-native';

import { keyboard } from '@/platform/keyboard/keyboard';

import { revealDelta, type Span } from './keyboard-geometry';

type Input = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>;

/** Window coordinates won't do: on Android they start below the status bar, the keyboard's don't. */
function measureOnScreen(view: Pick<View, 'measure'>, then: (span: Span) => void): void {
  view.measure((_x, _y, _width, height, _left, top) => then({ top, bottom: top + height }));
}

/** Calls back only when a text input inside the root has the focus. */
function withFocusedInput(root: View | null, then: (root: View, input: Input) => void): void {
  const input = TextInput.State.currentlyFocusedInput();
  if (root === null || !input) return;
  input.measureLayout(
    root,
    () => then(root, input),
    () => undefined,
  );
}

/** How much of the window's foot the keyboard covers, wherever the typing goes. */
export function useKeyboardCover(): number {
  const [covered, setCovered] = useState(0);
  useEffect(() => keyboard.subscribe(setCovered), []);
  return covered;
}

/**
 * Keeps the bottom of the root above the keyboard and its focused field in view. The root reaches
 * down to the window's foot.
 */
export function useKeyboardInset(
  rootRef: RefObject<View | null>,
  scrollRef: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
) {
  const [inset, setInset] = useState(0);
  const covered = useRef(0);
  const offset = useRef(0);

  useEffect(() => {
    const cover = (height: number) => {
      covered.current = height;
      setInset(height);
    };
    return keyboard.subscribe((height) => {
      if (height === 0) cover(0);
      else withFocusedInput(rootRef.current, () => cover(height));
    });
  }, [rootRef]);

  const onScroll = useCallback((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = event.nativeEvent.contentOffset.y;
  }, []);

  // The scroll view is laid out anew once the inset has made room for the keyboard.
  const onScrollLayout = useCallback(() => {
    if (covered.current === 0) return;
    withFocusedInput(rootRef.current, (root, input) => {
      measureOnScreen(root, ({ top, bottom }) => {
        const view = { top, bottom: bottom - covered.current };
        measureOnScreen(input, (field) => {
          const delta = revealDelta(field, view);
          if (delta === 0) return;
          scrollRef.current?.scrollTo({ y: Math.max(0, offset.current + delta), animated: true });
        });
      });
    });
  }, [rootRef, scrollRef]);

  return { inset, onScroll, onScrollLayout };
}

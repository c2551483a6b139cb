import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  TextInput,
  type View,
} from 'react-native';

import { keyboardOverlap, revealDelta, type Span } from './keyboard-geometry';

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

/** Tells, at each change, how much of the view's foot the keyboard covers. */
function useCoverage(
  viewRef: RefObject<View | null>,
  tell: (points: number) => void,
  onlyWhenTyping: boolean,
): void {
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', (event) => {
      const measure = (view: View) =>
        measureOnScreen(view, ({ bottom }) => {
          tell(keyboardOverlap(bottom, event.endCoordinates.screenY));
        });
      if (onlyWhenTyping) withFocusedInput(viewRef.current, measure);
      else if (viewRef.current) measure(viewRef.current);
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => tell(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [viewRef, tell, onlyWhenTyping]);
}

/** How much of the view's foot the keyboard covers, wherever the typing goes. */
export function useKeyboardCover(viewRef: RefObject<View | null>): number {
  const [covered, setCovered] = useState(0);
  useCoverage(viewRef, setCovered, false);
  return covered;
}

/** Keeps the bottom of the root above the keyboard and its focused field in view. */
export function useKeyboardInset(
  rootRef: RefObject<View | null>,
  scrollRef: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
) {
  const [inset, setInset] = useState(0);
  const overlap = useRef(0);
  const offset = useRef(0);

  const cover = useCallback((points: number) => {
    overlap.current = points;
    setInset(points);
  }, []);
  useCoverage(rootRef, cover, true);

  const onScroll = useCallback((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = event.nativeEvent.contentOffset.y;
  }, []);

  // The scroll view is laid out anew once the inset has made room for the keyboard.
  const onScrollLayout = useCallback(() => {
    if (overlap.current === 0) return;
    withFocusedInput(rootRef.current, (root, input) => {
      measureOnScreen(root, ({ top, bottom }) => {
        const view = { top, bottom: bottom - overlap.current };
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

/*
 * Measures how much of a root view the keyboard covers and scrolls the focused field into the part
 * that is left. When the keyboard appears, the overlap becomes the returned inset; once the caller
 * has made that room, onScrollLayout compares the field's new place with the free part. Both steps
 * act only while an input inside the root has the focus. The caller has to wire up onScroll too,
 * since each jump is counted from the last offset it recorded.
 */
import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  TextInput,
  type View,
} from 'react-native';

import { keyboardOverlap, revealDelta } from './keyboard-geometry';

type Input = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>;

/** Calls back only when a text input inside the root has the focus. */
function withFocusedInput(root: View | null, then: (root: View, input: Input) => void): void {
  const input = TextInput.State.currentlyFocusedInput();
  if (root === null || !input) return;
  // Serves only to test that the input lies inside the root: the measured numbers are dropped, and
  // on failure nothing happens.
  input.measureLayout(
    root,
    () => then(root, input),
    () => undefined,
  );
}

/** Keeps the bottom of the root above the keyboard and its focused field in view. */
export function useKeyboardInset(
  rootRef: RefObject<View | null>,
  scrollRef: RefObject<Pick<ScrollView, 'scrollTo'> | null>,
) {
  const [inset, setInset] = useState(0);
  // The same number as the inset, but in a ref: onScrollLayout reads the newest value without
  // being created anew.
  const overlap = useRef(0);
  const offset = useRef(0);

  useEffect(() => {
    function cover(points: number): void {
      overlap.current = points;
      setInset(points);
    }
    const shown = Keyboard.addListener('keyboardDidShow', (event) => {
      withFocusedInput(rootRef.current, (root) => {
        root.measureInWindow((_x, y, _width, height) => {
          cover(keyboardOverlap(y + height, event.endCoordinates.screenY));
        });
      });
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => cover(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, [rootRef]);

  const onScroll = useCallback((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    offset.current = event.nativeEvent.contentOffset.y;
  }, []);

  // The scroll view is laid out anew once the inset has made room for the keyboard.
  const onScrollLayout = useCallback(() => {
    if (overlap.current === 0) return;
    withFocusedInput(rootRef.current, (root, input) => {
      root.measureInWindow((_x, top, _width, height) => {
        // A root at 0 with a height of 800 and an overlap of 300 leaves 0 to 500 for the field.
        const view = { top, bottom: top + height - overlap.current };
        input.measureInWindow((_inputX, inputTop, _inputWidth, inputHeight) => {
          const delta = revealDelta({ top: inputTop, bottom: inputTop + inputHeight }, view);
          if (delta === 0) return;
          // The delta is relative, while scrollTo takes an absolute position: an offset of 120 and
          // a delta of -200 give 0, not -80.
          scrollRef.current?.scrollTo({ y: Math.max(0, offset.current + delta), animated: true });
        });
      });
    });
  }, [rootRef, scrollRef]);

  return { inset, onScroll, onScrollLayout };
}

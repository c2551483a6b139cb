/*
 * Plays the keyboard's part for `useKeyboardInset`: the test catches the subscribed callback,
 * reports heights through it and calls the layout handler by hand, since no real scroll view is
 * there to do so. Views and the focused input are plain objects that answer measurements at once.
 */
import { act, renderHook } from '@testing-library/react';
import { type ScrollView, TextInput, type View } from 'react-native';
import { expect, it, vi } from 'vitest';

import { keyboard } from '@/platform/keyboard/keyboard';

import { useKeyboardInset } from './keyboard-inset';

const STATUS_BAR = 30;

/** What an Android phone says of a view: places in the window are counted from the status bar on. */
function viewAt(top: number, height: number) {
  return {
    measure: (then: (...box: number[]) => void) => then(0, 0, 400, height, 0, top),
    measureInWindow: (then: (...box: number[]) => void) => then(0, top - STATUS_BAR, 400, height),
  };
}

it('the keyboard covers nothing of the screen, the field in use least of all', () => {
  let rise = (_height: number) => {};
  vi.spyOn(keyboard, 'subscribe').mockImplementation((tell) => {
    rise = tell;
    return () => undefined;
  });
  const field = {
    ...viewAt(540, 58),
    // Calling the success callback straight away makes the field count as lying inside the root;
    // otherwise the hook would ignore the keyboard.
    measureLayout: (_root: object, inside: () => void) => inside(),
  };
  Object.assign(TextInput.State, { currentlyFocusedInput: () => field });
  const scrollTo = vi.fn();

  const root = { current: viewAt(0, 900) as unknown as View };
  const scroll = { current: { scrollTo } as unknown as ScrollView };
  const { result } = renderHook(() => useKeyboardInset(root, scroll));
  expect(result.current.inset).toBe(0);

  act(() => rise(320));
  expect(result.current.inset).toBe(320);
  result.current.onScrollLayout();
  // The root's foot at 900 less 320 leaves 580, and the margin makes it 564. The field ends at 540
  // + 58 = 598, so 34 are missing.
  expect(scrollTo).toHaveBeenCalledExactlyOnceWith({ y: 34, animated: true });

  act(() => rise(370));
  expect(result.current.inset).toBe(370);
  result.current.onScrollLayout();
  // 50 more of keyboard, 50 more to scroll. The offset still counts as 0, because the test never
  // calls `onScroll`.
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 84, animated: true });

  act(() => rise(0));
  expect(result.current.inset).toBe(0);
});

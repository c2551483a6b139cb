import { useEffect, useMemo, useRef } from 'react';
import { Gesture, type PanGesture } from 'react-native-gesture-handler';

/** How far a finger may stray across its way: before the gesture is taken, and by its end. */
const STRAY_AT_FIRST = 16;
const STRAY_IN_ALL = 48;
const EDGE = 32;

/** A drag down on the handle, and a swipe to the right from the left edge. */
export function useCloseGestures(onClose: () => void) {
  const latest = useRef(onClose);
  useEffect(() => {
    latest.current = onClose;
  });

  return useMemo(() => {
    function closing(pan: PanGesture, closes: (dx: number, dy: number) => boolean) {
      // The pan's own translation starts where it was taken, not where the finger came down.
      let began = { x: 0, y: 0, close: latest.current };
      return pan
        .runOnJS(true)
        .onBegin(({ absoluteX, absoluteY }) => {
          began = { x: absoluteX, y: absoluteY, close: latest.current };
        })
        .onEnd(({ absoluteX, absoluteY }, isReleased) => {
          if (isReleased && closes(absoluteX - began.x, absoluteY - began.y)) began.close();
        });
    }
    const stray: [number, number] = [-STRAY_AT_FIRST, STRAY_AT_FIRST];
    return {
      dragDown: closing(
        Gesture.Pan().activeOffsetY(12).failOffsetX(stray),
        (dx, dy) => dy > 60 && Math.abs(dx) < STRAY_IN_ALL,
      ),
      edgeSwipe: closing(
        Gesture.Pan().hitSlop({ left: 0, width: EDGE }).activeOffsetX(28).failOffsetY(stray),
        (dx, dy) => dx > 80 && Math.abs(dy) < STRAY_IN_ALL,
      ),
    };
  }, []);
}

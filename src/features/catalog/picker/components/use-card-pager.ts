import { useCallback, useLayoutEffect, useMemo, useRef } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { slideEasing, timing } from '@/ui/motion/motion';
import { cardAfterSwipe, draggedPosition } from '../card-swipe';

interface CardPagerOptions {
  count: number;
  /** The card in the middle. */
  selectedIndex: number;
  /** From the middle of a card to the middle of the next. */
  step: number;
  onSnap: (index: number) => void;
}

const SLIDE_MS = 280;

/** Cards side by side under one finger. Whoever selects another card finds it in place at once. */
export function useCardPager({ count, selectedIndex, step, onSnap }: CardPagerOptions) {
  const position = useSharedValue(selectedIndex);
  const start = useSharedValue(selectedIndex);
  const restsOn = useRef(selectedIndex);

  useLayoutEffect(() => {
    if (restsOn.current === selectedIndex) return;
    restsOn.current = selectedIndex;
    position.set(selectedIndex);
  }, [position, selectedIndex]);

  const rest = useCallback(
    (index: number) => {
      restsOn.current = index;
      onSnap(index);
    },
    [onSnap],
  );

  const slideTo = useCallback(
    (index: number) => {
      if (index === restsOn.current) return;
      position.set(withTiming(index, timing(SLIDE_MS, slideEasing)));
      rest(index);
    },
    [position, rest],
  );

  const pan = useMemo(() => {
    const slide = timing(SLIDE_MS, slideEasing);
    return (
      Gesture.Pan()
        // Until the finger moves sideways, it scrolls the screen.
        .activeOffsetX([-10, 10])
        .onStart(() => {
          start.set(position.get());
        })
        .onUpdate(({ translationX }) => {
          position.set(draggedPosition(start.get() - translationX / step, count));
        })
        .onEnd(({ velocityX }) => {
          const card = cardAfterSwipe(start.get(), position.get(), -velocityX / step, count);
          position.set(withTiming(card, slide));
          scheduleOnRN(rest, card);
        })
    );
  }, [count, position, rest, start, step]);

  return { position, pan, slideTo };
}

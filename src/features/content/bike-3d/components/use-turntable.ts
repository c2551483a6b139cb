import { useEffect, useMemo, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { isReducedMotion } from '@/platform/motion/reduced-motion';
import { useOnView } from '@/ui/navigation/use-on-view';
import { createTurntable } from '../turntable';

const CHECK_MS = 1000;

/** The bike's turn, the drag that changes it, and whether there is anything to draw. */
export function useTurntable(firstYaw: number, takesTouches: boolean) {
  const [turntable] = useState(() => createTurntable(firstYaw, { now: Date.now, isReducedMotion }));
  const [isAwake, setIsAwake] = useState(true);
  const isOnView = useOnView();
  const width = useRef(1);

  useEffect(() => {
    if (!isOnView) return undefined;
    turntable.wake();
    setIsAwake(true);
    const check = setInterval(() => setIsAwake(turntable.needsFrames()), CHECK_MS);
    return () => {
      clearInterval(check);
      turntable.release();
    };
  }, [turntable, isOnView]);

  const pan = useMemo(() => {
    // Sooner than a carousel around it; up or down, the screen behind scrolls.
    const drag = Gesture.Pan().runOnJS(true).activeOffsetX([-8, 8]).failOffsetY([-12, 12]);
    // In one chain with `Gesture.Pan()`, the build would turn these into worklets.
    return drag
      .enabled(takesTouches)
      .onBegin(({ absoluteX }) => {
        turntable.hold(absoluteX);
        setIsAwake(true);
      })
      .onUpdate(({ absoluteX }) => turntable.drag(absoluteX, width.current))
      .onFinalize(() => turntable.release());
  }, [turntable, takesTouches]);

  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    width.current = nativeEvent.layout.width;
  };
  return { turntable, pan, onLayout, isRunning: isAwake && isOnView };
}

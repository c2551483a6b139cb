import type { Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

/** A real touch, which the browser may take for scrolling as a phone's does. */
export async function fingerOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...at: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: at });

  return {
    down: (at: Point) => send('touchStart', at),
    up: () => send('touchEnd'),
    /** The system takes the touch away. */
    cancel: () => send('touchCancel'),
    /** One step is a flick. */
    async drag({ x, y }: Point, { dx = 0, dy = 0, steps = 8 }) {
      await send('touchStart', { x, y });
      for (let step = 1; step <= steps; step += 1) {
        await send('touchMove', { x: x + (dx * step) / steps, y: y + (dy * step) / steps });
      }
      await send('touchEnd');
    },
  };
}

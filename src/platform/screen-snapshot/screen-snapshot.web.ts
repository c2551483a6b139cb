/*
 * Refuses each picture with a rejected promise, so `discard` has nothing to free.
 */
import type { ScreenSnapshot } from './screen-snapshot.types';

export const screenSnapshot: ScreenSnapshot = {
  take: () => Promise.reject(new Error('A browser gives no picture of its page')),
  discard: () => undefined,
};

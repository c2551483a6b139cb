import { defaultStorage } from '@/platform/storage/storage';
import { createParkClock, TOLERANCE_MS } from './park-clock';

export const parkClock = createParkClock({ storage: defaultStorage });

/** Milliseconds since the epoch by the park's clock: for all that is compared with the park's times. */
export const parkNow = parkClock.now;

/** A moment that has come at the park too, though it may be a few seconds behind `parkNow`. */
export const parkJustNow = () => parkNow() - TOLERANCE_MS;

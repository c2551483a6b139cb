import { defaultStorage } from '@/platform/storage/storage';
import { createParkClock } from './park-clock';

export const parkClock = createParkClock({ storage: defaultStorage });

/** Milliseconds since the epoch by the park's clock: for all that is compared with the park's times. */
export const parkNow = parkClock.now;

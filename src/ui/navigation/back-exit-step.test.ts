/*
 * Pins the edges of the exit window: 1999 ms after the last press still exits, 2000 ms only hints,
 * and so does a clock that has gone backwards.
 */
import { expect, it } from 'vitest';

import { backExitStep } from './back-exit-step';

it.each([
  { last: null, now: 5000, step: 'hint' },
  { last: 5000, now: 6999, step: 'exit' },
  { last: 5000, now: 7000, step: 'hint' },
  { last: 5000, now: 4000, step: 'hint' },
])('a press at $now after one at $last: $step', ({ last, now, step }) => {
  expect(backExitStep(last, now)).toBe(step);
});

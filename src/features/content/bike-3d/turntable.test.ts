/*
 * Drives the turntable with a hand-set clock and a fixed motion preference, so that yaw and sleep
 * can be checked without real frames.
 */
import { expect, it } from 'vitest';
import { AUTO_SPIN, IDLE_SLEEP_MS } from './spin';
import { createTurntable } from './turntable';

function turntable(isReduced: boolean) {
  const clock = { now: 0 };
  return {
    clock,
    ...createTurntable(0, { now: () => clock.now, isReducedMotion: () => isReduced }),
  };
}

it('turns by itself without a jump after a long frame, but not under a finger', () => {
  const bike = turntable(false);
  // Two seconds are cut to the longest frame, 0.1 s.
  bike.step(2);
  expect(bike.yaw()).toBeCloseTo(0.1 * AUTO_SPIN);
  bike.hold(50);
  bike.step(0.1);
  expect(bike.yaw()).toBeCloseTo(0.1 * AUTO_SPIN);
});

it('follows a drag, coasts on, and with reduced motion comes to rest', () => {
  const bike = turntable(true);
  bike.hold(20);
  // Moves of 90 and 10 pixels over 340, times 3.4, turn it by 0.9 and 0.1; the last one stays as
  // velocity.
  bike.drag(110, 340);
  bike.drag(120, 340);
  expect(bike.yaw()).toBeCloseTo(1);
  bike.release();
  for (let frame = 0; frame < 200 && bike.needsFrames(); frame += 1) bike.step(1 / 60);
  expect(bike.needsFrames()).toBe(false);
  // Coasting adds 0.1 × (1 + 0.92 + 0.92² + …) = 0.1 / 0.08 = 1.25.
  expect(bike.yaw()).toBeCloseTo(1 + 12.5 * 0.1, 1);
});

it('needs no frames a minute after the last touch', () => {
  const bike = turntable(false);
  // Exactly at the limit still counts as awake.
  bike.clock.now = IDLE_SLEEP_MS;
  expect(bike.needsFrames()).toBe(true);
  bike.clock.now += 1;
  expect(bike.needsFrames()).toBe(false);
  bike.wake();
  expect(bike.needsFrames()).toBe(true);
});

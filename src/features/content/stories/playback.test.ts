/*
 * Drives the playback without React, on a clock of its own that moves in steps of `TICK_MS`. Each
 * story is one letter, so a queue reads as a word and the state as "b 1000". Touches take their
 * times from the same clock as the ticks, which lets the tests hit the tap, hold and step-back
 * limits exactly.
 */
import { describe, expect, it } from 'vitest';
import { createPlayback, TICK_MS } from './playback';
import { open, segmentProgress, tick } from './player-model';

const storiesOf = (ids: string) => [...ids].map((id) => ({ id }));

function play(ids: string, start = 0) {
  const playback = createPlayback(storiesOf(ids), start);
  let now = 0;
  const wait = (ms: number) => {
    for (const end = now + ms; now < end; now += TICK_MS) playback.tick();
  };
  // Time passes between press and release, so a held touch also shows whether the ticks were
  // ignored.
  const touch = ({ x = 0.5, ms = 0, down = 0 }) => {
    playback.press({ x, y: 300, at: now });
    wait(ms);
    playback.release({ x, y: 300 + down, at: now });
  };
  /** The story on screen and how long it has been there. */
  const shown = () => {
    const { queue, player } = playback.store.getState();
    return player.closed ? 'closed' : `${queue[player.index]} ${player.elapsedMs}`;
  };
  return { ...playback, wait, touch, shown };
}

describe('stories by themselves', () => {
  it('last five seconds each, and end after the last', () => {
    const { wait, shown, store } = play('abc');
    wait(7500);
    // 7500 ms are the whole of "a" and half of "b".
    expect([0, 1, 2].map((i) => segmentProgress(store.getState().player, i))).toEqual([1, 0.5, 0]);
    wait(7450);
    expect(shown()).toBe('c 4950');
    wait(50);
    expect(shown()).toBe('closed');
  });

  it.each([
    ['abc', 9, 'c 0'],
    ['abc', -1, 'a 0'],
    ['abc', NaN, 'a 0'],
    ['', 0, 'closed'],
  ])('"%s" opened at %d show %s', (ids, start, expected) => {
    expect(play(ids, start).shown()).toBe(expected);
  });

  it('start the last one anew when the queue has shrunk below the current one', () => {
    // Index 4 of a queue that now has two becomes 1, and this tick adds no time to it.
    const late = { ...open(5, 4), elapsedMs: 3000 };
    expect(tick(late, 2, TICK_MS)).toMatchObject({ index: 1, elapsedMs: 0, closed: false });
  });
});

describe('a touch', () => {
  it.each([
    ['a tap on the right goes on', { x: 1 / 3, ms: 150 }, 'c 0'],
    ['a tap on the left restarts', { x: 0.33 }, 'b 0'],
    ['a hold freezes the story and is no tap', { ms: 200 }, 'b 1000'],
    ['a long drag down closes', { down: 81, ms: 600 }, 'closed'],
    ['a short drag down is a tap', { down: 80 }, 'c 0'],
    ['a release beside the screen does nothing', { x: 1.2 }, 'b 1000'],
  ])('%s', (_, finger, expected) => {
    // Begins in the middle story, one second in, so that going on, restarting and standing still
    // all look different. The limits are exact: 1/3 already goes forward, 200 ms is already a
    // hold, and a drag of 80 is not yet a swipe.
    const { wait, touch, shown } = play('abc', 1);
    wait(1000);
    touch(finger);
    expect(shown()).toBe(expected);
  });

  it.each([
    [2, [900], 'b 0'],
    [2, [1000], 'c 0'],
    [2, [900, 900], 'a 0'],
    [0, [100], 'a 0'],
  ])('on the left of story %d, and again after %j ms, shows %s', (start, pauses, expected) => {
    // The first left tap only restarts. With pauses of 900 and 900 each later tap falls within
    // 1000 ms of the one before, so "c" goes to "b" and then "a"; a pause of exactly 1000 restarts
    // "c" again.
    const { wait, touch, shown } = play('abc', start);
    touch({ x: 0.1 });
    for (const ms of pauses) {
      wait(ms);
      touch({ x: 0.1 });
    }
    expect(shown()).toBe(expected);
  });

  it('that the system takes away resumes the story and is no tap', () => {
    const { press, cancelTouch, release, wait, shown } = play('abc');
    press({ x: 0.9, y: 0, at: 0 });
    cancelTouch();
    wait(100);
    release({ x: 0.9, y: 0, at: 100 });
    expect(shown()).toBe('a 100');
  });
});

it.each([
  ['bc', 'bc', 'b 1000'],
  ['xabc', 'abc', 'b 1000'],
  ['ac', 'ac', 'closed'],
])('when "abc" becomes "%s" the queue is "%s" and shows %s', (now, queue, expected) => {
  // Losing "a" moves "b" from place 1 to 0 and keeps its second; a newcomer isn't queued, and
  // losing "b" itself closes.
  const { wait, follow, shown, store } = play('abc', 1);
  wait(1000);
  follow(storiesOf(now));
  expect([store.getState().queue.join(''), shown()]).toEqual([queue, expected]);
});

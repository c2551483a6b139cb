/*
 * Checks where a released swipe comes to rest and how far a drag gives at the ends, in a row of
 * five cards.
 */
import { expect, it } from 'vitest';
import { cardAfterSwipe, draggedPosition } from './card-swipe';

// Columns: start, position on release, cards per second, resting card. The short flick drifts to
// 1.15 + 1.5 × 0.3 = 1.6, which rounds to 2.
it.each([
  ['a slow drag past the middle, at rest when let go', 1, 1.6, 0, 2],
  ['a slow drag that stops short of the middle', 1, 1.4, 0, 1],
  ['a short flick', 1, 1.15, 1.5, 2],
  ['a flick back at the end of a long drag', 1, 1.6, -2, 1],
  ['a fast fling', 1, 1.5, 12, 2],
  ['before the first card', 0, -0.2, -5, 0],
  ['beyond the last card', 4, 4.2, 5, 4],
  ['a card caught while it still slides', 1.8, 1.1, 0, 1],
])('%s', (_, start, position, cardsPerSec, card) => {
  expect(cardAfterSwipe(start, position, cardsPerSec, 5)).toBe(card);
});

it('gives way a little past the ends only', () => {
  expect(draggedPosition(2.5, 5)).toBe(2.5);
  expect(draggedPosition(-0.5, 5)).toBeCloseTo(-0.15);
  expect(draggedPosition(4.5, 5)).toBeCloseTo(4.15);
});

/*
 * Checks where the message menu lands for bubbles in different places, with two actions.
 */
import { expect, it } from 'vitest';
import { menuPlace } from './menu-place';

const room = { width: 100, height: 40, availableWidth: 360, availableHeight: 640 };

// Two rows make a height of 120. In the second case 588 + 120 passes the floor of 620, so the top
// is 540 - 120 - 8 = 412.
it.each([
  ['below a bubble', { x: 16, y: 100 }, { left: 16, top: 148 }],
  ['above one near the bottom, within the edge', { x: 244, y: 540 }, { left: 62, top: 412 }],
  ['above the keyboard', { x: 16, y: 540, availableHeight: 340 }, { top: 188 }],
  ['under the status bar at most', { x: 16, y: -200, height: 900 }, { top: 36 }],
])('the menu opens %s', (_name, anchor, place) => {
  expect(menuPlace({ ...room, ...anchor }, 2, { top: 24, bottom: 20 })).toMatchObject(place);
});

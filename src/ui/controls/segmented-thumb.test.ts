/*
 * Pins where thumbPlace puts the thumb, edge cases included: a 308 wide track minus 4 at either
 * edge leaves 300, so the third of three cells starts at 200.
 */
import { expect, it } from 'vitest';

import { thumbPlace } from './segmented-thumb';

it.each([
  ['under the selected cell', 308, 3, 2, { x: 200, width: 100 }],
  ['under an only cell', 308, 1, 0, { x: 0, width: 300 }],
  ['nowhere before the track is measured', 0, 3, 1, null],
  ['nowhere when the value is no option', 308, 3, -1, null],
  ['nowhere without options', 308, 0, -1, null],
])('the thumb lies %s', (_case, trackWidth, cells, selected, place) => {
  expect(thumbPlace(trackWidth, cells, selected)).toEqual(place);
});

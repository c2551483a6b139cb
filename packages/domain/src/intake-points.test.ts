/*
 * Checks that note keys are distinct and labelled, and which batteries go to the workshop.
 */
import { expect, test } from 'vitest';
import { batteriesToWorkshop, inspectionPointLabel, NOTE_POINT_KEYS } from './intake-points';

test('every point a note may refer to has a label of its own key', () => {
  // 14 inspection points and 16 further keys from the maintenance checks.
  expect(new Set(NOTE_POINT_KEYS).size).toBe(30);
  expect([null, 'frame', 'frame_fork', 'tread', 'горн'].map(inspectionPointLabel)).toEqual([
    'Пометка',
    'Рама и вилка',
    'Рама и вилка',
    'Протектор',
    'горн',
  ]);
});

test('batteries with open notes go to the workshop once', () => {
  const notes = [
    { unitId: 'b1', status: 'done' },
    { unitId: 'b2', status: 'todo' },
    { unitId: 'b3', status: 'partial' },
    { unitId: 'bike', status: 'todo' },
  ] as const;
  // b1 is done, b4 has no note and the bike was not handed in.
  expect(batteriesToWorkshop(['b3', 'b1', 'b2', 'b3', 'b4'], notes)).toEqual(['b3', 'b2']);
});

/*
 * Covers the workshop figures from raw counts, from lists of stages and kinds, and from whole
 * units. The cases lean on odd input: fractions, numeric strings, nulls and units without a stage.
 */
import { expect, it } from 'vitest';
import {
  countUnits,
  workshopKinds,
  workshopLine,
  workshopTotals,
  workshopTotalsFromCounts,
} from './workshop-totals';

// 2.7 is cut to 2 and -1 becomes 0. The string '2' is not parsed, so it counts as 0 too.
it.each([
  [2.7, -1, { total: 2, repair: 2, cosmetic: 0 }],
  ['2', 3, { total: 3, repair: 0, cosmetic: 3 }],
  [Infinity, NaN, { total: 0, repair: 0, cosmetic: 0 }],
])('takes the counts %j and %j for whole units', (repair, cosmetic, totals) => {
  expect(workshopTotalsFromCounts(repair, cosmetic)).toEqual(totals);
});

it('writes the workshop line from a list of stages', () => {
  // `line` and null belong to neither stage, which leaves 2 + 1 = 3.
  const totals = workshopTotals(['repair', 'cosmetic', 'line', 'repair', null]);
  expect(workshopLine(totals)).toBe('В мастерской 3 = ремонт 2 + косметика 1');
  expect(workshopLine(totals, 'Байков')).toBe('Байков 3 = ремонт 2 + косметика 1');
});

it('counts units without a card apart from those of another kind', () => {
  expect(workshopKinds(['bike', 'battery', 'other', null, 'bike'])).toEqual({
    bikes: 2,
    batteries: 1,
    others: 1,
    noCard: 1,
  });
});

// The rented bike in repair has no stage and counts as `repair`, so `rented` stays 0. The unit of
// kind `other` appears in neither tally.
it('counts each unit at one place, a unit in the workshop there whatever its state', () => {
  const { bikes, batteries } = countUnits([
    { kind: 'bike', state: 'free' },
    { kind: 'bike', state: 'rented', inRepair: true },
    { kind: 'bike', state: 'other', inRepair: true, stage: 'cosmetic' },
    { kind: 'other', state: 'free' },
    { kind: 'battery', state: 'rented', inRepair: false },
  ]);
  expect(bikes).toEqual({
    total: 3,
    rented: 0,
    free: 1,
    repair: 2,
    other: 0,
    workshop: { total: 2, repair: 1, cosmetic: 1 },
  });
  expect(batteries).toMatchObject({ total: 1, rented: 1, workshop: { total: 0 } });
});

/*
 * Pins the table of workshop moves, who may make them, and how units held in the workshop reduce
 * the free stock. The first two tables call the stage functions directly. The stock test feeds the
 * map from `workshopHeld` into `subtractWorkshop`, the order in which the two are meant to be
 * used.
 */
import { expect, test } from 'vitest';
import { checkStageMove, stageTransition } from './workshop-stages';
import { subtractWorkshop, workshopHeld } from './workshop-stock';

// The action follows the stage being left, so `backToRepair` asks for `workshopCosmetic`.
test.each([
  ['repair', 'toCosmetic', 'cosmetic', 'workshopRepair'],
  ['repair', 'release', 'line', 'workshopRepair'],
  ['repair', 'returnToClient', 'line', 'workshopRepair'],
  ['cosmetic', 'backToRepair', 'repair', 'workshopCosmetic'],
  ['cosmetic', 'release', 'line', 'workshopCosmetic'],
  ['cosmetic', 'returnToClient', 'line', 'workshopCosmetic'],
])('%s, %s leads to %s with %s', (stage, move, to, action) => {
  expect(stageTransition(stage, move)).toEqual({ to, action });
});

// The owner rows give `invalid` because an impossible move is refused before the role is looked
// at. `toString` is a name that every plain object inherits, so it must not pass for a move.
test.each([
  ['technician', 'repair', 'release', 'ok'],
  ['manager', 'repair', 'release', 'forbidden'],
  ['technician', 'cosmetic', 'release', 'forbidden'],
  ['manager', 'cosmetic', 'backToRepair', 'ok'],
  ['owner', 'repair', 'backToRepair', 'invalid'],
  ['owner', 'cosmetic', 'toCosmetic', 'invalid'],
  ['owner', 'line', 'release', 'invalid'],
  ['owner', 'repair', 'toString', 'invalid'],
] as const)('%s moves a unit in %s by %s: %s', (role, stage, move, result) => {
  expect(checkStageMove(role, stage, move)).toBe(result);
});

test('units in the workshop are no stock', () => {
  const unit = { inWorkshop: true, crmState: 'free', stockKey: 'u2-45' };
  const held = workshopHeld([
    ...[unit, unit, unit],
    { ...unit, stockKey: 'battery:30' },
    { ...unit, stockKey: 'u3-45', inWorkshop: false },
    { ...unit, stockKey: 'u3-45', crmState: 'rented' },
    { ...unit, stockKey: null },
  ]);
  expect(held).toEqual(
    new Map([
      ['u2-45', 3],
      ['battery:30', 1],
    ]),
  );
  const stock = {
    'u2-45': { kind: 'count', free: 2 },
    'u3-45': { kind: 'count', free: 2 },
    'battery:30': { kind: 'soon' },
  } as const;
  // Three held against two free stops at 0, not -1, and a `soon` entry has no number to reduce.
  expect(subtractWorkshop(stock, held)).toEqual({ ...stock, 'u2-45': { kind: 'count', free: 0 } });
  // The stock passed in stays as it was.
  expect(stock['u2-45'].free).toBe(2);
});

/*
 * Checks the rules for moving spare parts between stock and units: which moves are refused and for
 * what reason, how moves change the counts, when stock is low and how the history reads. The
 * functions are pure, so the tests need no setup beyond a shared valid input that single cases
 * override.
 */
import { expect, test } from 'vitest';
import {
  installedOnUnit,
  isLowStock,
  PART_MOVE_KINDS,
  partHistoryText,
  partMoveProblem,
  stockDelta,
} from './parts-stock';

/**
 * Valid as it stands for any kind of move, so a refusal comes from what a case changes.
 */
const INPUT = { qty: 1, stock: 5, unitId: '17', installedOnUnit: 2, reason: 'Износ' };

test('a quantity is whole and within bounds for every move', () => {
  for (const kind of PART_MOVE_KINDS) {
    // Stock and installed pieces are raised to the maximum, leaving the quantity as the only
    // ground for refusal.
    const problem = (qty: number) =>
      partMoveProblem({ ...INPUT, kind, qty, stock: 10_000, installedOnUnit: 10_000 });
    expect([0, 10_001, 2.5, NaN].map(problem)).toEqual(['qty', 'qty', 'qty', 'qty']);
    expect([1, 10_000].map(problem)).toEqual([null, null]);
  }
});

test.each([
  ['in', { stock: 0, unitId: null, reason: null, installedOnUnit: 0 }, null],
  ['remove', { unitId: null, installedOnUnit: 0 }, 'unit_required'],
  ['remove', { qty: 3 }, 'not_installed'],
  ['remove', { qty: 2, stock: 0 }, null],
  ['install', { qty: 5 }, null],
  ['install', { qty: 6 }, 'not_enough'],
  ['install', { unitId: '  ', qty: 6 }, 'unit_required'],
  ['writeoff', { qty: 6, reason: null }, 'not_enough'],
  ['writeoff', { reason: ' ' }, 'reason_required'],
  ['writeoff', { reason: undefined }, 'reason_required'],
  ['writeoff', { unitId: null }, null],
] as const)('%s with %j: %s', (kind, changes, problem) => {
  // Cases with two faults fix the order of checks: a blank unit is reported before short stock,
  // and short stock before a missing reason.
  expect(partMoveProblem({ ...INPUT, kind, ...changes })).toBe(problem);
});

test('moves add up', () => {
  const deltas = PART_MOVE_KINDS.map((kind) => stockDelta(kind, 2));
  expect(deltas).toEqual([2, -2, 2, -2]);
  const install = { kind: 'install', qty: 3 } as const;
  // 3 installed and 5 removed would give -2, which is held at 0.
  expect(installedOnUnit([install, { kind: 'remove', qty: 5 }])).toBe(0);
  const others = [
    { kind: 'remove', qty: 1 },
    { kind: 'writeoff', qty: 2 },
    { kind: 'in', qty: 4 },
  ] as const;
  expect(installedOnUnit([install, ...others])).toBe(2);
});

test('stock is low at its minimum, never without one', () => {
  expect([0, 5, 6].map((qty) => isLowStock(qty, 5))).toEqual([true, true, false]);
  // A minimum of 0 still counts as one, so an empty shelf is low; null switches the check off.
  expect([isLowStock(0, null), isLowStock(0, 0)]).toEqual([false, true]);
});

test('the history names the part and the pieces', () => {
  expect(partHistoryText('install', 'Колодки', 2)).toBe('Поставлена деталь: Колодки ×2');
  expect(partHistoryText('remove', 'Колодки', 2)).toBe('Снята деталь: Колодки ×2 (на склад)');
});

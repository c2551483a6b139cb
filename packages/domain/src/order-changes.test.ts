/*
 * Checks what a rider may change in an open order and which field is blamed when a change is
 * refused. The cases patch one stored order at a fixed moment, and the two flags tell a change of
 * the bike or term from a mere move of the pickup. The last tests narrow the list of models and
 * pass a broken moment.
 */
import { expect, it } from 'vitest';
import { applyOrderConfig, applyRiderOrderPatch } from './order-changes';
import { nskMoment } from './park-time';
import { BIKE_TARIFFS } from './tariffs';

/**
 * Half past twelve, so the stored slot from 9 to 12 is already over if the order is moved to this
 * day.
 */
const NOW = nskMoment('2026-03-06', 12 * 60 + 30);
const MODELS = BIKE_TARIFFS.map((row) => row.id);
const order = {
  modelId: 'u3-pro-30',
  term: 'week',
  extraBattery: true,
  mainAh: 30,
  extraAh: 30,
  startDate: '2026-03-09',
  pickupSlot: '09:00-12:00',
} as const;
/**
 * The second argument overrides fields of the stored order, for cases that start from another
 * state.
 */
const patched = (patch: unknown, stored: object = {}) =>
  applyRiderOrderPatch({ ...order, ...stored }, patch, NOW, MODELS);

// The last two columns are changed and configChanged. Repeating the stored term succeeds with both
// false, and moving the day or slot sets only the first.
it.each([
  ['repeats the term', { term: 'week' }, {}, false, false],
  [
    'picks the sibling by its battery',
    { mainAh: 45 },
    { modelId: 'u3-pro-45', mainAh: 45 },
    true,
    true,
  ],
  ['drops the extra battery', { extraBattery: false }, { extraAh: null }, true, true],
  ['takes a bigger one', { extraAh: 45 }, { extraAh: 45 }, true, true],
  [
    'swaps the battery that the new model lacks',
    { modelId: 'u9-52' },
    { mainAh: 52, extraAh: 45 },
    true,
    true,
  ],
  ['moves the day', { startDate: '2026-03-10' }, { pickupSlot: '09:00-12:00' }, true, false],
  ['moves the slot', { pickupSlot: '12:00-15:00' }, { startDate: '2026-03-09' }, true, false],
])('%s', (_, patch, value, changed, configChanged) => {
  expect(patched(patch)).toMatchObject({
    ok: true,
    value: { ...patch, ...value },
    changed,
    configChanged,
  });
});

// The row with helmet also has a bad startDate: foreign fields are reported before any value is
// looked at.
it.each([
  ['not a record', [], 'body', 'invalid'],
  ['empty', {}, 'body', 'required'],
  ['a field that is not for riders', { helmet: true, startDate: 1 }, 'helmet', 'not_allowed'],
  ['an unknown model', { modelId: 'x1' }, 'modelId', 'invalid'],
  ['a model against its battery', { modelId: 'u3-pro-30', mainAh: 45 }, 'mainAh', 'invalid'],
  ['no main battery', { mainAh: null }, 'mainAh', 'invalid'],
  [
    'an extra capacity without a battery',
    { extraBattery: false, extraAh: 30 },
    'extraAh',
    'invalid',
  ],
  ['no extra capacity', { extraAh: null }, 'extraAh', 'invalid'],
  ['a day off', { startDate: '2026-03-07' }, 'startDate', 'invalid'],
  ['no slot', { pickupSlot: null }, 'pickupSlot', 'invalid'],
  ['today, when the stored slot is over', { startDate: '2026-03-06' }, 'pickupSlot', 'invalid'],
])('refuses %s', (_, patch, field, code) => {
  expect(patched(patch)).toEqual({ ok: false, field, code });
});

it('refuses a slot alone once the start day has passed', () => {
  const stored = { startDate: '2026-03-05' };
  // The slot can't be judged without its day, so the passed day is refused. A new term alone
  // leaves the pickup unchecked and goes through.
  expect(patched({ pickupSlot: '12:00-15:00' }, stored)).toMatchObject({ field: 'startDate' });
  expect(patched({ term: 'month' }, stored)).toMatchObject({ ok: true, configChanged: true });
});

it('offers only the models that are for rent now', () => {
  expect(applyOrderConfig(order, { mainAh: 45 }, ['u3-pro-30'])).toEqual({
    ok: false,
    field: 'mainAh',
    code: 'invalid',
  });
  // The model must be for rent even when only the term changes.
  expect(applyOrderConfig(order, { term: 'month' }, [])).toMatchObject({ field: 'modelId' });
});

it('needs a moment to be checked at', () => {
  expect(() => applyRiderOrderPatch(order, {}, Infinity, MODELS)).toThrow(RangeError);
});

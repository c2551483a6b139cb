/*
 * Pins down how a kept draft is read back: a usable one keeps its known fields, and one unusable
 * field makes the whole draft null. The rejected cases, apart from null itself, each change one
 * field of the valid `saved`, so a failure points at that field's check.
 */
import { expect, it } from 'vitest';
import { draftFromSaved } from './booking-draft';

const saved = {
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-12',
  pickupSlot: '12:00-15:00',
  extraBattery: true,
  extraAh: 45,
  helmet: true,
  gloves: false,
  comment: 'утром',
};

it('takes a kept draft, whatever else an earlier version kept with it', () => {
  // Unknown keys vanish, and a malformed `sentBeside` is dropped without costing the rider the
  // draft.
  expect(draftFromSaved({ ...saved, colour: 'red', sentBeside: 7 })).toEqual(saved);
  expect(draftFromSaved({ ...saved, sentBeside: ['a'] })).toEqual({ ...saved, sentBeside: ['a'] });
  // A missing window is read as null, while a missing `extraAh` stays missing.
  const { pickupSlot: _slot, extraAh: _ah, ...old } = saved;
  expect(draftFromSaved(old)).toEqual({ ...old, pickupSlot: null });
});

it.each([
  ['no record', null],
  ['a model without a price', { ...saved, modelId: 'u7-45' }],
  ['another term', { ...saved, term: 'year' }],
  ['no day key', { ...saved, startDate: '12.03.2026' }],
  ['another window', { ...saved, pickupSlot: '18:00-19:00' }],
  ['a switch that is no flag', { ...saved, helmet: 'yes' }],
  ['another capacity', { ...saved, extraAh: 52 }],
  ['a comment of 301 characters', { ...saved, comment: 'я'.repeat(301) }],
])('drops a draft with %s', (_what, value) => {
  expect(draftFromSaved(value)).toBeNull();
});

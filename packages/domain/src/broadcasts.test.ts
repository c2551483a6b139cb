/*
 * Pins down which broadcast and reply template bodies are accepted, what defaults they receive and
 * which error codes the others get. Each case spreads a valid base message and changes a few
 * fields, so an error can be traced to that change. The current form and the older one are fed the
 * same kind of body, which shows where they differ. Time is a fixed `NOW` passed to the
 * validators, so the results don't depend on the clock.
 */
import { expect, it } from 'vitest';
import { validateBroadcastInputV2, validateTemplateInput } from './broadcasts';
import { validateBroadcastInput } from './uncalled/broadcasts';

const NOW = Date.UTC(2026, 2, 11, 3);
/**
 * Gives a distinct id in UUID form for each small number: 2 becomes one that ends in 000000000002.
 */
const riderId = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`;
const riders = (count: number) => Array.from({ length: count }, (_, index) => riderId(index));

/**
 * The spaces around the text are there to show that it comes back trimmed. `sendAt` is left out on
 * purpose, as its default is tested too.
 */
const message = { title: 'Привет', text: ' Текст ', audience: 'all', advertising: false };
const toRiders = { ...message, audience: 'riders' };

it('sends once and at once unless the body says otherwise', () => {
  const value = { ...message, text: 'Текст', sendAt: null };
  expect(validateBroadcastInput(message, NOW)).toEqual({ ok: true, value });
  expect(validateBroadcastInputV2(message, NOW)).toEqual({
    ok: true,
    value: {
      ...value,
      riderIds: [],
      modelId: null,
      inactiveDays: null,
      repeatCount: 1,
      repeatEveryHours: null,
    },
  });
});

it('writes to a rider once who was picked twice', () => {
  // The order of the first picks must survive as well: 2, 1, 2 gives 2, 1.
  const body = { ...toRiders, riderIds: [riderId(2), riderId(1), riderId(2)] };
  expect(validateBroadcastInputV2(body, NOW)).toMatchObject({
    value: { riderIds: [riderId(2), riderId(1)] },
  });
});

// Each row is a name, a body and the expected errors as "field code", where an empty list means
// accepted. Limits are tested on both sides: 60 000 ms late passes and 60 001 doesn't. Thirty
// sends 720 hours apart put the last one 29 × 720 = 20 880 hours, or 870 days, after the first.
// The row with 31 repeats also has a wrong interval, yet expects one error, because a wrong count
// ends the check before the interval is read.
it.each<[string, object, string[]]>([
  ['a clock a minute behind', { ...message, sendAt: NOW - 60_000 }, []],
  ['a time gone by', { ...message, sendAt: NOW - 60_001 }, ['sendAt invalid']],
  ['nobody picked', { ...toRiders, riderIds: [] }, ['riderIds required']],
  ['500 riders', { ...toRiders, riderIds: riders(500) }, []],
  ['501 riders', { ...toRiders, riderIds: riders(501) }, ['riderIds too_long']],
  ['a rider by name', { ...toRiders, riderIds: ['Иван'] }, ['riderIds invalid']],
  ['riders picked for all', { ...message, riderIds: riders(1) }, ['riderIds not_allowed']],
  ['a model missing', { ...message, audience: 'model' }, ['modelId required']],
  ['a model for all', { ...message, modelId: 'u5-45' }, ['modelId not_allowed']],
  [
    'absent for too few days',
    { ...message, audience: 'inactive', inactiveDays: 6 },
    ['inactiveDays invalid'],
  ],
  [
    'a last send in over a year',
    { ...message, repeatCount: 30, repeatEveryHours: 720 },
    ['repeatCount invalid'],
  ],
  ['a repeat without an interval', { ...message, repeatCount: 2 }, ['repeatEveryHours required']],
  [
    'an interval without a repeat',
    { ...message, repeatCount: 1, repeatEveryHours: 24 },
    ['repeatEveryHours not_allowed'],
  ],
  [
    'too many repeats',
    { ...message, repeatCount: 31, repeatEveryHours: 0 },
    ['repeatCount invalid'],
  ],
  ['an unknown audience', { ...message, audience: 'vip' }, ['audience invalid']],
])('%s', (_case, body, errors) => {
  const result = validateBroadcastInputV2(body, NOW);
  const found = result.ok ? [] : result.errors.map(({ field, code }) => `${field} ${code}`);
  expect(found).toEqual(errors);
});

it('knows only the first audiences and fields in the older form', () => {
  // An empty `riderIds` is harmless in the newer form, but here the field itself is unknown and is
  // refused.
  const body = { ...message, audience: 'riders', riderIds: [] };
  expect(validateBroadcastInput(body, NOW)).toEqual({
    ok: false,
    errors: [
      { field: 'audience', code: 'invalid' },
      { field: 'riderIds', code: 'not_allowed' },
    ],
  });
});

it('wants both texts of a reply template', () => {
  // One character over the limit of 40, with the text missing: both errors must come back
  // together.
  expect(validateTemplateInput({ title: 'Т'.repeat(41) })).toEqual({
    ok: false,
    errors: [
      { field: 'title', code: 'too_long' },
      { field: 'text', code: 'required' },
    ],
  });
});

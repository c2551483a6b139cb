/*
 * Checks the deposits view and the list of staff push settings. Rows name a case, a schema, a
 * value and the expected answer.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { DepositsView, StaffPushSettings } from './schemas/deposits';

/**
 * The empty view: total and time are null, not zero, when there is no data.
 */
const view = { totalRub: null, at: null, unreadable: 0, mismatches: [] };
/**
 * heldRub null is a deposit that can't be read and is accepted; -1 is refused.
 */
const rent = {
  rentId: '7',
  clientName: null,
  riderId: null,
  bikes: '',
  heldRub: null,
  tariffRub: 0,
};
const setting = {
  riderId: '3f2b1c4d-0a1b-4c2d-8e3f-112233445566',
  name: 'Техник',
  quietHoursEnabled: true,
};

// The list of settings is cut off between 1000 and 1001. The same account may be repeated in it,
// since fill puts one object in every place.
test.each([
  ['no data from the CRM', DepositsView, view, true],
  ['a deposit that can’t be read', DepositsView, { ...view, mismatches: [rent] }, true],
  [
    'a deposit below zero',
    DepositsView,
    { ...view, mismatches: [{ ...rent, heldRub: -1 }] },
    false,
  ],
  ['an unknown field', DepositsView, { ...view, point: 'main' }, false],
  ['1000 accounts', StaffPushSettings, { items: Array(1000).fill(setting) }, true],
  ['1001 accounts', StaffPushSettings, { items: Array(1001).fill(setting) }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

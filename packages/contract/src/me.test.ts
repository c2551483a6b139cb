/*
 * Checks the profile, registration, rent and refusal schemas against sample values. Valid base
 * objects stand at the top, and the rows of the table override one field or add a list to them,
 * then state whether `Check` must accept the outcome. Many rows come in pairs around a limit, so a
 * limit changed in a schema shows up here.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  BadRequest,
  Me,
  MeBikeMaintenance,
  OwnRent,
  PatchMeRequest,
  RegisterRequest,
  RentUnit,
} from './schemas/me';

const consent = { at: 1, version: '2' };
/**
 * `rentTerm` is left out: the profile passes without it and with null, while the unknown term
 * `year` is refused.
 */
const me = {
  clientSince: 1,
  rentEndsAt: null,
  bikeTitle: null,
  phone: '9130000000',
  name: 'Иван Петров',
  email: null,
  riderCode: 'A1',
  verified: true,
  rentStartedAt: null,
  renewals: 0,
  bikeId: null,
  battery: false,
  maintenanceDone: 0,
  consents: { pdn: consent, offer: consent, ads: null },
};
/**
 * Registration passes without an `ads` consent, although the profile above carries that key with
 * null.
 */
const registration = { name: 'Иван', consents: { pdn: '1.0', offer: '1.0' } };
/**
 * `ah` and `count` stand at their upper limits of 999 and 99, and the rows with 1000 and 100 are
 * refused.
 */
const unit = {
  kind: 'battery',
  title: 'АКБ',
  short: 'АКБ',
  number: null,
  ah: 999,
  count: 99,
  sumRub: null,
  paidRub: null,
};
/**
 * The unit id is text, so its leading zeros survive; as a number `007` would become 7.
 */
const maintenance = {
  unitId: '007',
  bikeTitle: null,
  dueAt: 1,
  inDays: -2,
  overdueSince: null,
  lastDoneAt: null,
};
/**
 * Has no `payments` key: the rows add lists of 500 and 501 entries to find the limit.
 */
const rent = {
  startsAt: null,
  endsAt: null,
  bikes: '',
  sumRub: null,
  paidRub: null,
  stateTitle: null,
};
/**
 * Every entry is the same object, which does no harm because the check only reads it.
 */
const payments = (count: number) => Array(count).fill({ at: 1, amountKopecks: 100 });
/**
 * `hint` and `trace` are extra keys, one inside a field and one at the top. The refusal passes
 * with both, whereas a profile with an unknown field fails.
 */
const refusal = (message: string) => ({
  error: 'invalid',
  fields: [{ field: 'name', code: 'short', message, hint: 1 }],
  trace: 'x',
});

test.each([
  ['a profile without the optional fields', Me, me, true],
  ['a profile with an unknown field', Me, { ...me, age: 30 }, false],
  ['a profile without its e-mail field', Me, { ...me, email: undefined }, false],
  ['an unknown rent term', Me, { ...me, rentTerm: 'year' }, false],
  ['no rent term', Me, { ...me, rentTerm: null }, true],
  ['a registration', RegisterRequest, registration, true],
  [
    'an edition with a space',
    RegisterRequest,
    { ...registration, consents: { pdn: '1 0', offer: '1.0', ads: null } },
    false,
  ],
  [
    'an edition of 33 characters',
    RegisterRequest,
    { ...registration, consents: { pdn: '1'.repeat(33), offer: '1.0' } },
    false,
  ],
  ['a removed e-mail', PatchMeRequest, { email: null }, true],
  ['a change of nothing', PatchMeRequest, {}, false],
  ['the largest unit', RentUnit, unit, true],
  ['a unit counted 100 times', RentUnit, { ...unit, count: 100 }, false],
  ['a capacity of 1000', RentUnit, { ...unit, ah: 1000 }, false],
  ['a unit title of 81 characters', RentUnit, { ...unit, title: 'я'.repeat(81) }, false],
  ['a unit id with leading zeros', MeBikeMaintenance, maintenance, true],
  ['a unit id with a letter', MeBikeMaintenance, { ...maintenance, unitId: '7a' }, false],
  ['500 payments', OwnRent, { ...rent, payments: payments(500) }, true],
  ['501 payments', OwnRent, { ...rent, payments: payments(501) }, false],
  ['a refusal with more fields', BadRequest, refusal('я'.repeat(300)), true],
  ['a field message of 301 characters', BadRequest, refusal('я'.repeat(301)), false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

/*
 * Runs sample values through the intake schemas with typebox's `Check` and compares the verdict
 * with the expected one. Each row of the table holds a title, a schema, a value and whether the
 * value must be accepted. The inspection rows spread one valid inspection and replace a single
 * field, so that field alone decides the result.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import {
  FineDecisionRequest,
  FineItemsRequest,
  InspectionRequest,
  IntakeRiderQuery,
  StaffFineRider,
} from './schemas/intake';

const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
/**
 * The amount is the highest that passes: 100_000_000 kopecks make 1,000,000 roubles, and the row
 * with one kopeck more is refused.
 */
const item = { point: 'brakes', text: 'Колодки', charge: true, amountKopecks: 100_000_000 };
/**
 * An inspection passes with no rider and no batteries, but five batteries are one more than
 * `INSPECTION_BATTERIES_MAX` allows.
 */
const inspection = { unitId: '120', riderId: null, batteryIds: [], items: [item] };

test.each([
  ['an inspection', InspectionRequest, inspection, true],
  ['40 items', InspectionRequest, { ...inspection, items: Array(40).fill(item) }, true],
  ['41 items', InspectionRequest, { ...inspection, items: Array(41).fill(item) }, false],
  [
    '5 batteries',
    InspectionRequest,
    { ...inspection, batteryIds: ['1', '2', '3', '4', '5'] },
    false,
  ],
  [
    'a charge above a million roubles',
    InspectionRequest,
    { ...inspection, items: [{ ...item, amountKopecks: 100_000_001 }] },
    false,
  ],
  [
    'a maintenance point',
    InspectionRequest,
    { ...inspection, items: [{ ...item, point: 'tread' }] },
    false,
  ],
  ['two letters to search by', IntakeRiderQuery, { q: 'ан' }, false],
  ['no amounts to correct', FineItemsRequest, { items: [] }, false],
  ['paid', FineDecisionRequest, { decision: 'paid' }, true],
  ['paid, with a promise', FineDecisionRequest, { decision: 'paid', promisedAt: 1 }, false],
  ['promised', FineDecisionRequest, { decision: 'unpaid', promisedAt: 1 }, true],
  ['promised for no day', FineDecisionRequest, { decision: 'unpaid' }, false],
  ['an app rider', StaffFineRider, { kind: 'app', id: ID, name: 'Анна', phoneTail: '' }, true],
  ['a nameless CRM client', StaffFineRider, { kind: 'crm', name: null, phoneTail: '01' }, true],
  ['an erased client with a name', StaffFineRider, { kind: 'erased', name: 'Анна' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

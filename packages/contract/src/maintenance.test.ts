/*
 * Tests the maintenance contract from two sides. The table runs bodies, list items and unit
 * parameters through their schemas, and the last test gives `createMaintenanceApi` a mocked client
 * and compares the paths and options that reach it.
 */
import { Check } from 'typebox/value';
import { expect, test, vi } from 'vitest';
import { createMaintenanceApi } from './maintenance';
import {
  type MaintenanceCheckResult,
  MaintenanceDoneBody,
  MaintenanceItem,
  MaintenanceUnitParams,
} from './schemas/maintenance';

const check: MaintenanceCheckResult = { key: 'tread', state: 'ok' };
/**
 * With version 2 the list may hold 16 checks and 17 are refused. Without a version the limit is
 * 13, so the version decides which limit applies.
 */
const version2 = { checklistVersion: 2, checklist: Array(16).fill(check) };
/**
 * `inDays` is negative here and still passes. The row for a bike only adds `unitId`, which shows
 * that the field may be missing.
 */
const item = {
  riderId: 'r1',
  name: '',
  phone: '9130000001',
  bikeTitle: null,
  modelId: null,
  dueAt: 1,
  overdueDays: 0,
  inDays: -2,
  note: null,
};

test.each([
  ['a mark without anything', MaintenanceDoneBody, {}, true],
  [
    '13 checks of the earlier form',
    MaintenanceDoneBody,
    { checklist: Array(13).fill(check) },
    true,
  ],
  [
    '14 checks of the earlier form',
    MaintenanceDoneBody,
    { checklist: Array(14).fill(check) },
    false,
  ],
  ['16 checks', MaintenanceDoneBody, version2, true],
  ['17 checks', MaintenanceDoneBody, { ...version2, checklist: Array(17).fill(check) }, false],
  ['a version without checks', MaintenanceDoneBody, { checklistVersion: 2 }, false],
  ['a note of 301 characters', MaintenanceDoneBody, { ...version2, note: 'я'.repeat(301) }, false],
  [
    'a remark of 501 characters',
    MaintenanceDoneBody,
    { ...version2, checklist: [{ ...check, text: 'я'.repeat(501) }] },
    false,
  ],
  ["a rider's item", MaintenanceItem, item, true],
  ["a bike's item", MaintenanceItem, { ...item, unitId: '120' }, true],
  ['a unit number with a letter', MaintenanceUnitParams, { unitId: '12a' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// Compares the full list of calls, so an extra request, another order or an additional body field
// fails the test.
test('marks a maintenance for the rider or for one of his bikes', async () => {
  const request = vi.fn().mockResolvedValue(undefined);
  const api = createMaintenanceApi(request);

  await api.list('t', 'soon');
  // A note of spaces is trimmed to nothing, so the expected body is `{}` without a `note` key.
  await api.done('t', 'a/b', '  ');
  // With a unit id the request goes to the unit's path, and `a/b` appears nowhere in it.
  await api.done('t', 'a/b', ' Цепь ', [check], '120');

  // Accepts any array, so the names of the requested keys are not tested here.
  const keys: unknown = expect.any(Array);
  expect(request.mock.calls).toEqual([
    ['/admin/maintenance?scope=soon', { accessToken: 't', keys }],
    ['/admin/maintenance/a%2Fb/done', { accessToken: 't', method: 'POST', body: {} }],
    [
      '/admin/maintenance/units/120/done',
      {
        accessToken: 't',
        method: 'POST',
        body: { note: 'Цепь', checklist: [check], checklistVersion: 2 },
      },
    ],
  ]);
});

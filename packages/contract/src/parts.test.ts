/*
 * Tests the spare parts contract: the table checks the limits of the part and stock move schemas,
 * and the last test runs each operation of `createPartsApi` against a mocked client. The mock
 * resolves to undefined, so only what is sent is under test, not how an answer is read.
 */
import { Check } from 'typebox/value';
import { expect, test, vi } from 'vitest';
import { createPartsApi } from './parts';
import { NewPartRequest, Part, PartMoveRequest, UpdatePartRequest } from './schemas/parts';

/**
 * A part passes with zero stock, no threshold and no price, but an unknown field makes it fail.
 */
const part = {
  id: 'p1',
  name: 'Колодки',
  sku: null,
  models: [],
  minQty: null,
  qty: 0,
  low: false,
  updatedAt: 1,
};

// Moves are accepted from above 0 up to 10,000. Null takes a threshold off, which counts as a
// change, whereas an empty update is refused.
test.each([
  ['a part without a price', Part, part, true],
  ['a part with an unknown field', Part, { ...part, supplier: 'x' }, false],
  ['a part with a name alone', NewPartRequest, { name: 'Колодки' }, true],
  ['a part without a name', NewPartRequest, { sku: 'K-1' }, false],
  ['a variant', NewPartRequest, { name: 'x', models: ['u5-45'] }, true],
  ['a variant with a capital letter', NewPartRequest, { name: 'x', models: ['U5-45'] }, false],
  ['a variant of 41 characters', NewPartRequest, { name: 'x', models: ['u'.repeat(41)] }, false],
  ['a threshold taken off', UpdatePartRequest, { minQty: null }, true],
  ['a change of nothing', UpdatePartRequest, {}, false],
  ['a move of 10000', PartMoveRequest, { kind: 'in', qty: 10_000 }, true],
  ['a move of 10001', PartMoveRequest, { kind: 'in', qty: 10_001 }, false],
  ['a move of nothing', PartMoveRequest, { kind: 'in', qty: 0 }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// The ids contain slashes, so a path that skipped the encoding would fail the comparison.
test('sends every operation to its endpoint', async () => {
  const request = vi.fn().mockResolvedValue(undefined);
  const api = createPartsApi(request);
  const body = { name: 'Цепь' };
  const move = { kind: 'install', qty: 1, unitId: '120' } as const;

  await api.list('t');
  await api.detail('t', 'a/b');
  await api.create('t', body);
  await api.update('t', 'a/b', body);
  await api.move('t', 'a/b', move);
  await api.onUnit('t', '12/0');

  // Stands for any list of keys. The update and the move are expected without `keys`, so adding
  // them there would fail the test.
  const keys: unknown = expect.any(Array);
  expect(request.mock.calls).toEqual([
    ['/admin/parts', { accessToken: 't', keys }],
    ['/admin/parts/a%2Fb', { accessToken: 't', keys }],
    ['/admin/parts', { accessToken: 't', method: 'POST', body, keys }],
    ['/admin/parts/a%2Fb', { accessToken: 't', method: 'PATCH', body }],
    ['/admin/parts/a%2Fb/moves', { accessToken: 't', method: 'POST', body: move }],
    ['/admin/units/12%2F0/parts', { accessToken: 't', keys }],
  ]);
});

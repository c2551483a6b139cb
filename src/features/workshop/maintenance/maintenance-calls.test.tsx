import type { MaintenanceItem } from '@tavo/contract/schemas/maintenance';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { markMaintenanceDone } from './maintenance-calls';

const request = vi.hoisted(() => vi.fn());
vi.mock('@/core/http/request', () => ({ request }));
vi.mock('@/core/session/session', () => ({
  session: { authorized: (call: (token: string) => unknown) => call('token') },
}));

const bikeOf = (riderId: string, unitId: string): MaintenanceItem => ({
  riderId,
  unitId,
  name: 'Орлов Пётр',
  phone: '9130000002',
  bikeTitle: `аренда ZEVOVO U5 аа${unitId}`,
  modelId: null,
  dueAt: 0,
  overdueDays: 0,
  inDays: 0,
  note: null,
});

const GONE = expect.stringMatching(/^Этого байка у клиента уже нет/);

it.each([
  ['another bike', [bikeOf('r', '2'), bikeOf('else', '3')], { otherBike: { unitId: '2' } }],
  ['no bike', [bikeOf('else', '3')], { ok: false, message: GONE }],
  ['two others', [bikeOf('r', '2'), bikeOf('r', '3')], { ok: false, message: GONE }],
])('a refused mark tells that the client has %s by now', async (_, items, result) => {
  request.mockRejectedValueOnce(new ApiError(409, 'no_rental')).mockResolvedValueOnce({ items });
  expect(await markMaintenanceDone('r', '', [], '1')).toMatchObject(result);
});

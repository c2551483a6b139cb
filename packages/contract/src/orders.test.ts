/*
 * Checks the order schemas for riders and staff and the paths built for a single order. The base
 * objects grow from one another, from a request to a rider's order to a staff order, so a field
 * changed in `request` reaches nearly all rows.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { ORDER_PATHS } from './orders';
import {
  AvailabilityResponse,
  NewOrderRequest,
  OrderConfigRequest,
  RiderOrder,
  RiderOrderPatchRequest,
  StaffOrder,
  StaffOrdersQuery,
} from './schemas/orders';

/**
 * The least request that passes. The comment may be empty but not missing, while `mainAh` and
 * `extraAh` may be missing or null.
 */
const request = {
  modelId: 'u9-52',
  term: 'week',
  startDate: '2025-06-01',
  extraBattery: false,
  comment: '',
};
/**
 * There is no `events` key here, and a rider's order passes without it.
 */
const order = {
  ...request,
  id: 'o1',
  helmet: false,
  gloves: false,
  status: 'new',
  quote: { rent: 1, battery: 0, deposit: 1, total: 2 },
  createdAt: 1,
  updatedAt: 1,
};
/**
 * `rider` is null while `riderId` stays, which is how an order outlives its rider. Adding
 * `events`, even an empty list, makes a staff order fail.
 */
const staffOrder = { ...order, riderId: 'r', cancelReason: null, handledBy: null, rider: null };

// Similar schemas differ on purpose-built cases: 50 Ah passes for the main battery but not for the
// extra one, null capacity passes in a new order but not in a rider's change, and a new start date
// passes from a rider but not from staff.
test.each([
  ['the least order', NewOrderRequest, request, true],
  ['capacities left open', NewOrderRequest, { ...request, mainAh: null, extraAh: null }, true],
  ['a main battery of 50 Ah', NewOrderRequest, { ...request, mainAh: 50 }, true],
  ['an extra battery of 50 Ah', NewOrderRequest, { ...request, extraAh: 50 }, false],
  ['an order without a comment', NewOrderRequest, { ...request, comment: undefined }, false],
  ['a start with a time', NewOrderRequest, { ...request, startDate: '2025-06-01T10' }, false],
  ['a change of nothing', RiderOrderPatchRequest, {}, false],
  ['a change to no capacity', RiderOrderPatchRequest, { mainAh: null }, false],
  ['a move', RiderOrderPatchRequest, { startDate: '2025-06-02', pickupSlot: '09:00' }, true],
  ['a move by staff', OrderConfigRequest, { startDate: '2025-06-02' }, false],
  ['a staff change of nothing', OrderConfigRequest, {}, false],
  ['an order without its history', RiderOrder, order, true],
  ['an order whose rider is gone', StaffOrder, staffOrder, true],
  ['a staff order with a history', StaffOrder, { ...staffOrder, events: [] }, false],
  ['a stock of none', AvailabilityResponse, { 'u9-52': { kind: 'count', free: 0 } }, true],
  ['a count without a number', AvailabilityResponse, { 'u9-52': { kind: 'count' } }, false],
  ['a query for an unknown status', StaffOrdersQuery, { status: 'all' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// The id holds a slash and a percent sign. Encoded once, `a/b%` gives `a%2Fb%25`; a second pass
// would turn `%2F` into `%252F`.
test('paths encode the id once', () => {
  expect(ORDER_PATHS.cancelMine('a/b%')).toBe('/me/orders/a%2Fb%25/cancel');
  expect(ORDER_PATHS.status('a/b%')).toBe('/admin/orders/a%2Fb%25/status');
});

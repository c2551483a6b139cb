/*
 * Pins which text a failed request gives the rider, for a new booking and for a change to an
 * existing order. Both functions test their conditions in turn, so several rows exist to fix which
 * condition wins.
 */
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { noAnswer } from '@/features/catalog/booking/catalog-testing';
import { ru } from '@/i18n';
import { orderFailure, riderOrderFailure } from './order-failure';

/**
 * Without `fieldCode` the error carries no fields, and with it exactly one, on `modelId` unless
 * told otherwise.
 */
const refusal = (code: string, fieldCode?: string, field = 'modelId') =>
  new ApiError(400, code, undefined, undefined, fieldCode ? [{ field, code: fieldCode }] : []);

// A stock code counts on any field, while on `modelId` any code means that the bike is gone. A
// late pickup window has its own text only when no other field was refused.
it.each([
  [ru.orders.tooManyOpen, refusal('too_many_open')],
  [ru.orders.tooMany, refusal('rate_limited')],
  [ru.orders.stockUnknown, refusal('invalid', 'availability_unknown')],
  [ru.orders.stockTaken, refusal('invalid', 'out_of_stock', 'extraBattery')],
  [ru.orders.stockTaken, refusal('invalid', 'invalid')],
  [ru.orders.hintStale, refusal('invalid', 'invalid', 'startDate')],
  [ru.picker5.slotOver, refusal('invalid', 'invalid', 'pickupSlot')],
  [ru.orders.failed, noAnswer],
  [ru.orders.failed, new TypeError()],
])('%s', (text, error) => {
  expect(orderFailure(error)).toBe(text);
});

// Here the status matters as well: 409 and 404 both mean that the order is no longer open, and 429
// is enough without a known code. The code `rate_limited` is tested before the general 400 branch,
// or it would read as invalid input.
it.each([
  [new ApiError(409, 'not_open'), ru.orders226.failNotOpen],
  [new ApiError(404, 'not_found'), ru.orders226.failNotOpen],
  [new ApiError(429, 'unknown'), ru.orders226.failTooMany],
  [new ApiError(400, 'rate_limited'), ru.orders226.failTooMany],
  [refusal('invalid', 'availability_unknown'), ru.orders.stockUnknown],
  [refusal('invalid', 'out_of_stock', 'extraBattery'), ru.orders226.failStock],
  [refusal('invalid', 'invalid'), ru.orders226.failStock],
  [refusal('invalid', 'invalid', 'startDate'), ru.orders226.failInvalid],
  [noAnswer, ru.orders226.failed],
])('says why an order was not changed: %j', (error, text) => {
  expect(riderOrderFailure(error)).toBe(text);
});

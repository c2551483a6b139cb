import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { noAnswer } from '@/features/catalog/booking/catalog-testing';
import { ru } from '@/i18n';
import { orderFailure } from './order-failure';

const refusal = (code: string, ...fields: string[]) => {
  const errors = fields.map((fieldCode) => ({ field: 'modelId', code: fieldCode }));
  return new ApiError(400, code, undefined, undefined, errors);
};

it.each([
  [ru.orders.tooManyOpen, refusal('too_many_open')],
  [ru.orders.tooMany, refusal('rate_limited')],
  [ru.orders.stockUnknown, refusal('invalid', 'availability_unknown')],
  [ru.orders.stockTaken, refusal('invalid', 'out_of_stock')],
  [ru.orders.hintStale, refusal('invalid', 'invalid')],
  [ru.orders.failed, noAnswer],
  [ru.orders.failed, new TypeError()],
])('%s', (text, error) => {
  expect(orderFailure(error)).toBe(text);
});

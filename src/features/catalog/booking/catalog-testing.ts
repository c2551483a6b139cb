/*
 * Shares fixed data and hand-answered calls among the catalog tests. The fixed time is in UTC with
 * months counted from 0: 3:00 UTC is 10:00 in a park seven hours ahead. The sample order and rider
 * order build on each other, so their fields agree.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import type { NewOrder } from '@tavo/domain/orders';
import { ApiError } from '@/core/http/api-error';

/** Wednesday, 11 March 2026, 10:00 in the park. */
export const WEDNESDAY_MORNING = Date.UTC(2026, 2, 11, 3);

export const noAnswer = new ApiError(0, 'network');

/** Calls that the test answers itself, in any order. */
export function byHand<Answer>() {
  const calls: {
    args: unknown[];
    answer: (value: Answer) => Promise<void>;
    fail: (error: unknown) => Promise<void>;
  }[] = [];
  // setImmediate fires after the waiting promise callbacks, so code that awaits the answer has
  // moved on before the test checks it.
  const settled = () => new Promise<void>((resolve) => setImmediate(resolve));
  const call = (...args: unknown[]) =>
    new Promise<Answer>((resolve, reject) => {
      // Entries stand in the order of the calls, and each stays pending until the test answers or
      // fails it.
      calls.push({
        args,
        // The comma settles the call first and then returns the wait, so a test can await the
        // answer itself.
        answer: (value) => (resolve(value), settled()),
        fail: (error) => (reject(error), settled()),
      });
    });
  return { call, calls, settled };
}

export const bookedU5: NewOrder = {
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-12',
  extraBattery: true,
  mainAh: 45,
  extraAh: 30,
  helmet: false,
  gloves: false,
  pickupSlot: '12:00-15:00',
  comment: '',
};

/**
 * `more` is spread last and wins over the defaults, but its fields are taken singly: a changed
 * term doesn't recalculate the quote.
 */
export function orderOf(id: string, more: Partial<RiderOrder> = {}): RiderOrder {
  return {
    id,
    ...bookedU5,
    status: 'new',
    quote: { rent: 4800, battery: 1200, deposit: 2000, discount: 500, total: 7500 },
    createdAt: WEDNESDAY_MORNING,
    updatedAt: WEDNESDAY_MORNING,
    ...more,
  };
}

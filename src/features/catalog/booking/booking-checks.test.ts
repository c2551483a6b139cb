/*
 * Runs the checks on a booking draft at fixed moments of one Wednesday, with the stock passed in
 * by hand. The table ties hint and order together: a draft has a hint exactly when it gives no
 * bookable order. The tests after it cover a passed pickup window, the choice of the extra
 * battery, and the quote.
 */
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { afterEach, describe, expect, it } from 'vitest';
import { bookableOrder, checkedOrder, draftHint, quoteOf } from './booking-checks';
import type { BookingDraft } from './booking-draft';
import { WEDNESDAY_MORNING } from './catalog-testing';

const HOUR = 3_600_000;
const TODAY = '2026-03-11';
const THURSDAY = '2026-03-12';

/**
 * Passes the checks on Wednesday morning as it stands, so a test names only what it changes.
 */
const draft = (more: Partial<BookingDraft> = {}): BookingDraft => ({
  modelId: 'u5-45',
  term: 'week',
  startDate: THURSDAY,
  pickupSlot: '12:00-15:00',
  extraBattery: false,
  helmet: false,
  gloves: false,
  comment: '',
  ...more,
});

const count = (free: number) => ({ kind: 'count', free }) as const;

afterEach(() => applyPriceOverrides({}));

describe('what keeps a draft from being sent', () => {
  // A row holds the expected hint, the changes to the draft, the stock and the hour. Rows with two
  // problems fix which is told first: a model out of stock comes before a missing date.
  const cases: [
    text: string | null,
    draft: Partial<BookingDraft>,
    stock?: AvailabilityResponse,
    hour?: number,
  ][] = [
    [null, {}],
    [null, { startDate: TODAY }],
    ['Выберите модель', { modelId: null, startDate: null }],
    ['Выберите, когда заберёте', { startDate: null }],
    ['Суббота и воскресенье — выходные, выдачи нет', { startDate: '2026-03-14' }],
    ['Выбранный день уже прошёл — выберите дату заново', { startDate: '2026-03-10' }],
    ['Выберите, во сколько заберёте', { pickupSlot: null }],
    ['Выберите, во сколько заберёте', { startDate: TODAY }, {}, 15],
    ['На сегодня выдача уже закончилась — выберите другой день', { startDate: TODAY }, {}, 17],
    [
      'ZEVOVO U5 сейчас нет в наличии — выберите другую модель.',
      { startDate: null },
      { 'u5-45': { kind: 'soon' } },
    ],
    [
      'ZEVOVO U3 pro на 30 А·ч сейчас нет в наличии — выберите другую ёмкость или модель.',
      { modelId: 'u3-pro-30' },
      { 'u3-pro-30': count(0) },
    ],
    [
      'ZEVOVO U2 PRO сейчас нет в наличии — забронировать пока нельзя. Выберите другую модель.',
      { modelId: 'u2-pro-45' },
    ],
    [null, { modelId: 'u2-pro-45' }, { 'u2-pro-45': count(3) }],
    [
      'Доп. аккумулятора на 30 А·ч сейчас нет в наличии — выберите другую ёмкость или уберите доп. аккумулятор.',
      { modelId: 'w33-max-30', extraBattery: true, extraAh: 45 },
      { 'battery:30': count(0) },
    ],
  ];

  it.each(cases)('%s', (text, more, stock = {}, hour = 10) => {
    // The base moment counts as 10 o'clock, so hour 15 adds 5 × 3,600,000 ms, when the 12:00-15:00
    // window is over.
    const now = WEDNESDAY_MORNING + (hour - 10) * HOUR;
    expect(draftHint(draft(more), now, stock)).toBe(text);
    expect(bookableOrder(draft(more), now, stock) === null).toBe(text !== null);
  });
});

it('keeps the day of an order whose window has passed', () => {
  const order = checkedOrder(draft({ startDate: TODAY }), WEDNESDAY_MORNING + 6 * HOUR);
  expect(order).toMatchObject({ startDate: TODAY, pickupSlot: null });
});

it('books the extra battery that the line takes, and counts its stock', () => {
  // This line does not take 30, so draftExtraAh falls back to 45. The stock key follows that
  // capacity and not the draft's: with `battery:45` at 0 the order is refused.
  const u9 = draft({ modelId: 'u9-52', extraBattery: true, extraAh: 30 });
  expect(checkedOrder(u9, WEDNESDAY_MORNING)?.extraAh).toBe(45);
  expect(bookableOrder(u9, WEDNESDAY_MORNING, { 'battery:45': count(0) })).toBeNull();
});

it('gives no quote while the price list holds kopecks', () => {
  const order = checkedOrder(draft({ extraBattery: true, extraAh: 30 }), WEDNESDAY_MORNING);
  // The discount is taken off the sum: 4800 + 1200 + 2000 − 500 = 7500.
  expect(quoteOf(order, true)).toEqual({
    rent: 4800,
    battery: 1200,
    deposit: 2000,
    discount: 500,
    total: 7500,
  });
  applyPriceOverrides({ 'rent:u5-45:week': 480_050 });
  expect(quoteOf(order)).toBeNull();
});

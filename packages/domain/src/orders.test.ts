/*
 * Covers the days an order may start on, the checks on a new order, and how the batteries of a
 * stored order are read. The checks run at a fixed park time against the real tariff table, so
 * they depend on neither the clock nor the machine's time zone. Refusals are compared as whole
 * error lists, which also fixes the order in which errors are reported.
 */
import { describe, expect, it } from 'vitest';
import {
  isOrderStartDay,
  novosibirskToday,
  orderBatteries,
  orderDateParts,
  orderStartDays,
  validateOrderInput,
} from './orders';
import { nskMoment } from './park-time';
import { BIKE_TARIFFS } from './tariffs';

const FRIDAY = '2026-03-06';
/**
 * Half past twelve on a Friday in the park: the 09:00-12:00 window is over and 15:00-17:00 is
 * still open, which the slot cases below rely on.
 */
const NOW = nskMoment(FRIDAY, 12 * 60 + 30);
const MODELS = BIKE_TARIFFS.map((row) => row.id);

describe('start days', () => {
  it('follow the park day, weekends included, 31 at most', () => {
    // Minute 1440 is the next midnight, so one millisecond less is still Friday.
    expect(novosibirskToday(nskMoment(FRIDAY, 1440) - 1)).toBe(FRIDAY);
    expect(orderStartDays(nskMoment(FRIDAY, 1440), 2)).toEqual(['2026-03-07', '2026-03-08']);
    // Today plus the 30 days allowed ahead makes 31: 6 March to 5 April.
    expect(orderStartDays(NOW, 40)).toHaveLength(31);
    expect(orderStartDays(NOW, 40).at(-1)).toBe('2026-04-05');
    expect(orderStartDays(NOW, 1.5)).toEqual([]);
    // A negative count is raised to zero, while a fractional count or a NaN moment is turned away
    // at the start.
    expect(orderStartDays(NOW, -1)).toEqual([]);
    expect(orderStartDays(NaN, 3)).toEqual([]);
  });

  it.each([
    [FRIDAY, true],
    ['2026-03-05', false],
    ['2026-03-07', false],
    ['2026-03-09', true],
    ['2026-04-03', true],
    ['2026-04-06', false],
    ['2026-02-30', false],
    [20260309, false],
  ])('%s', (key, isStartDay) => {
    // Counted from 6 March, 3 April is 28 days ahead and passes. 6 April is a Monday but 31 days
    // ahead, so distance rules it out; 7 March falls on a Saturday.
    expect(isOrderStartDay(key, NOW)).toBe(isStartDay);
  });

  it('include the thirtieth day ahead, not the next one', () => {
    const wednesday = nskMoment('2026-03-04', 0);
    expect(isOrderStartDay('2026-04-03', wednesday)).toBe(true);
    // One millisecond earlier it is still Tuesday in the park, which puts the same date 31 days
    // ahead.
    expect(isOrderStartDay('2026-04-03', wednesday - 1)).toBe(false);
  });

  it('count weekdays from Monday', () => {
    expect(orderDateParts('2026-03-08')).toEqual({ year: 2026, month: 3, day: 8, weekday: 6 });
    expect(orderDateParts('2026-02-30')).toBeNull();
    expect(orderDateParts(null)).toBeNull();
  });
});

describe('a new order', () => {
  const body = {
    modelId: 'u3-pro-30',
    term: 'week',
    startDate: FRIDAY,
    extraBattery: false,
    comment: '',
  };
  // Starts from a valid body, so any error comes from the change under test.
  const check = (change: object) => validateOrderInput({ ...body, ...change }, NOW, MODELS);

  it('gets what follows from its model', () => {
    expect(check({ comment: '  до обеда ', helmet: true, pickupSlot: '15:00-17:00' })).toEqual({
      ok: true,
      value: {
        ...body,
        mainAh: 30,
        extraAh: null,
        helmet: true,
        gloves: false,
        pickupSlot: '15:00-17:00',
        comment: 'до обеда',
      },
    });
  });

  it.each([
    ['u3-pro-45', null, 45],
    ['w33-max-30', null, 30],
    ['u9-52', null, 45],
    ['u5-45', 30, 30],
  ])('for %s with an extra battery of %j Ah gets one of %d Ah', (modelId, extraAh, resolved) => {
    // With null, the capacity follows the main battery where the case allows it; u9-52 shows a
    // model that ends up with 45. An allowed choice, such as 30 for u5-45, is kept.
    const result = check({ modelId, extraBattery: true, extraAh });
    expect(result).toMatchObject({ ok: true, value: { extraAh: resolved } });
  });

  it.each<[string, object, [string, string][]]>([
    ['a model nobody rents out', { modelId: 'x1' }, [['modelId', 'invalid']]],
    ['the main battery of a sibling', { mainAh: 45 }, [['mainAh', 'invalid']]],
    ['a main battery that does not exist', { mainAh: 50 }, [['mainAh', 'invalid']]],
    ['a capacity without an extra battery', { extraAh: 45 }, [['extraAh', 'invalid']]],
    [
      'an extra battery the model does not take',
      { modelId: 'u9-52', extraBattery: true, extraAh: 30 },
      [['extraAh', 'invalid']],
    ],
    ['a window that is over', { pickupSlot: '09:00-12:00' }, [['pickupSlot', 'invalid']]],
    ['a slot label', { pickupSlot: '15:00–17:00' }, [['pickupSlot', 'invalid']]],
    [
      'a day off',
      { startDate: '2026-03-07', pickupSlot: '15:00-17:00' },
      [
        ['startDate', 'invalid'],
        ['pickupSlot', 'invalid'],
      ],
    ],
    ['a helmet that is neither yes nor no', { helmet: null }, [['helmet', 'invalid']]],
    ['a long comment', { comment: 'я'.repeat(301) }, [['comment', 'too_long']]],
    [
      'unknown fields, last',
      { price: 1, term: 'day' },
      [
        ['term', 'invalid'],
        ['price', 'not_allowed'],
      ],
    ],
  ])('is refused for %s', (_, change, errors) => {
    // Fields are reported in the order they are checked, and unknown ones come last even though
    // price stands first in the change.
    expect(check(change)).toEqual({
      ok: false,
      errors: errors.map(([field, code]) => ({ field, code })),
    });
  });

  it('may have a comment of 300 characters between blanks', () => {
    // The blanks are not counted: 304 characters come in, 300 are measured.
    expect(check({ comment: `  ${'я'.repeat(300)}  ` }).ok).toBe(true);
  });

  it('reports every missing field', () => {
    const result = validateOrderInput({}, NOW, MODELS);
    // The other five fields may be left out, so they cause no error here.
    const fields = ['modelId', 'term', 'startDate', 'extraBattery', 'comment'];
    expect(result).toEqual({
      ok: false,
      errors: fields.map((field) => ({ field, code: 'required' })),
    });
  });

  // A Date is an object too, but its prototype is not Object.prototype, so it is refused as a
  // body.
  it.each([null, [body], 'order', new Date()])('is not %j', (value) => {
    const errors = [{ field: 'body', code: 'invalid' }];
    expect(validateOrderInput(value, NOW, MODELS)).toEqual({ ok: false, errors });
  });

  it('needs a moment to be checked at', () => {
    expect(() => validateOrderInput(body, NaN, MODELS)).toThrow(RangeError);
  });
});

it.each([
  [
    { modelId: 'u3-pro-45', extraBattery: true },
    { main: 45, extra: 45 },
  ],
  [
    { modelId: 'u3-pro-45', extraBattery: true, mainAh: 30 },
    { main: 30, extra: 30 },
  ],
  [
    { modelId: 'u5-45', extraBattery: true, mainAh: 50, extraAh: 30 },
    { main: 45, extra: 30 },
  ],
  [
    { modelId: 'u5-45', extraBattery: false, extraAh: 30 },
    { main: 45, extra: null },
  ],
  [
    { modelId: 'x1', extraBattery: true },
    { main: null, extra: null },
  ],
  [
    { modelId: 'x1', extraBattery: true, mainAh: 45 },
    { main: 45, extra: null },
  ],
])('reads the batteries of the stored order %j', (order, batteries) => {
  // A valid stored mainAh wins over the model, and the extra battery follows it: 30 on u3-pro-45
  // gives 30 and 30. An impossible 50 falls back to the model's 45. For the unknown x1 a stored
  // main capacity survives, but no extra one can be derived.
  expect(orderBatteries(order)).toEqual(batteries);
});

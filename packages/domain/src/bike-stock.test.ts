/*
 * Checks how stock blocks an order and how it is worded for riders, together with the U2 PRO
 * helpers from `uncalled/bike-stock`. The builder `count` and the constants `unknown` and `soon`
 * give the stock states that the tables share. An empty map stands for stock that nobody has
 * reported.
 */
import { describe, expect, it } from 'vitest';
import {
  availabilityLevel,
  orderStockBlock,
  type StockMap,
  type ModelAvailability,
} from './bike-stock';
import {
  availabilityLabel,
  alignedU2Model,
  countedLineAvailability,
  isU2ProUnit,
  u2ProAvailability,
} from './uncalled/bike-stock';

const count = (free: number): ModelAvailability => ({ kind: 'count', free });
const unknown: ModelAvailability = { kind: 'unknown' };
const soon: ModelAvailability = { kind: 'soon' };

describe('whether the stock stops an order', () => {
  // The capacity decides both fields: without it, `extraBattery` is false.
  const order = (modelId: string, extraAh?: 30 | 45) => ({
    modelId,
    extraBattery: extraAh !== undefined,
    extraAh,
  });

  // The battery rows follow the series keys. With 45 Ah, `u3-pro-45` looks under
  // `battery:45-u3pro` and `u5-45` under `battery:45`, so a sold-out entry of the other series
  // does not matter. With 30 Ah both look under `battery:30`. `u9-52` takes no extra battery of 30
  // Ah, so that choice is passed over. When bike and battery are both sold out, the bike is named.
  it.each<[string, ReturnType<typeof order>, StockMap, 'model' | 'extra' | null]>([
    ['a model nobody knows', order('x1'), { x1: count(0) }, null],
    ['a free bike', order('u5-45'), { 'u5-45': count(1) }, null],
    ['a sold-out model', order('u5-45'), { 'u5-45': count(0) }, 'model'],
    ['an unknown stock', order('u5-45'), {}, null],
    ['a model that comes soon', order('u5-45'), { 'u5-45': soon }, 'model'],
    ['an unknown stock of the counted line', order('u2-pro-45'), {}, 'model'],
    ['a free bike of the counted line', order('u2-pro-45'), { 'u2-pro-45': count(2) }, null],
    ['a sold-out extra battery', order('u5-45', 45), { 'battery:45': count(0) }, 'extra'],
    [
      'a sold-out battery of another series',
      order('u5-45', 45),
      { 'battery:45-u3pro': count(0) },
      null,
    ],
    ['the U3 pro series', order('u3-pro-45', 45), { 'battery:45-u3pro': count(0) }, 'extra'],
    ['30 Ah batteries, shared by all', order('u3-pro-45', 30), { 'battery:30': count(0) }, 'extra'],
    ['a battery the model does not take', order('u9-52', 30), { 'battery:30': count(0) }, null],
    ['an unknown battery stock', order('u5-45', 30), { 'battery:30': unknown }, null],
    ['both sold out', order('u5-45', 30), { 'u5-45': count(0), 'battery:30': count(0) }, 'model'],
  ])('%s', (_, choice, map, block) => {
    expect(orderStockBlock(choice, map)).toBe(block);
  });
});

// Only a count under `u2-pro-45` is taken over: `soon` turns into unknown, and the four free bikes
// of `u2-45` play no part. With true as its second argument, u2ProAvailability turns an unknown
// stock into a count of 0; with an empty list as its third, even three free bikes become 0.
it('knows the counted line only by counts', () => {
  expect(countedLineAvailability({ 'u2-pro-45': soon, 'u2-45': count(4) })).toEqual(unknown);
  expect(countedLineAvailability({ 'u2-pro-45': count(0) })).toEqual(count(0));
  expect(u2ProAvailability(count(3), true)).toEqual(count(3));
  expect(u2ProAvailability(unknown, true)).toEqual(count(0));
  expect(u2ProAvailability(soon, false)).toEqual(unknown);
  expect(u2ProAvailability(count(3), true, [])).toEqual(count(0));
});

// Upper case, a space and a missing zero do no harm: `АА 31` is found as `аа031`. Number 036 lies
// just past the five in U2_PRO_UNIT_NUMBERS.
it.each([
  ['Аренда ZEVOVO АА 31', true],
  ['ZEVOVO U2 aa031', true],
  ['ZEVOVO U2 аа036', false],
  ['ZEVOVO U2 ав031', false],
  ['ZEVOVO', false],
])('finds out whether %j is a U2 PRO unit', (title, isUnit) => {
  expect(isU2ProUnit(title)).toBe(isUnit);
});

// A null result means that the model stays. The first row moves although its list also holds a
// null and a `u5-45`, because the U2 entries agree. In the second row both U2 models occur, so
// there is no agreement, and a `u5-45` is not moved at all.
it.each([
  ['u2-45', ['u2-pro-45', null, 'u2-pro-45', 'u5-45'], 'u2-pro-45'],
  ['u2-45', ['u2-pro-45', 'u2-45'], null],
  ['u2-45', ['u2-45'], null],
  ['u2-45', [], null],
  ['u5-45', ['u2-45'], null],
])('moves %s to the U2 model that %j agree on', (modelId, ids, aligned) => {
  expect(alignedU2Model(modelId, ids)).toBe(aligned);
});

// Two free bikes are the last `few` and three the first `many`. A negative or fractional count
// cannot be a number of bikes and reads as unknown, like a missing stock.
it.each([
  [soon, 'soon', 'Скоро в наличии'],
  [count(0), 'none', 'Сейчас все в аренде'],
  [count(2), 'few', 'Осталось 2'],
  [count(3), 'many', 'В наличии'],
  [count(-1), 'unknown', 'Наличие уточнит менеджер'],
  [count(1.5), 'unknown', 'Наличие уточнит менеджер'],
  [undefined, 'unknown', 'Наличие уточнит менеджер'],
])('tells riders about the stock %j', (stock, level, label) => {
  expect(availabilityLevel(stock)).toBe(level);
  expect(availabilityLabel(stock)).toBe(label);
});

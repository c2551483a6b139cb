/*
 * Pins down the rules of the parts store's pure helpers: searching and filtering parts, the info
 * table, turning the edit form into a patch, turning the move form into a request body, and
 * ordering the bikes offered for an install. Two fixtures feed nearly all the cases, so changing a
 * field of either shifts several expected results at once. The expected texts are the Russian
 * strings the user sees, so rewording the dictionary breaks these tests too.
 */
import type { Part } from '@tavo/contract/schemas/parts';
import { expect, it } from 'vitest';
import { installChoices, moveBody, type MoveForm } from './move-form';
import { type PartForm, partFormBody, partFormOf, partPatch } from './part-form';
import { partInfoRows, partModelFilters, partRows } from './part-views';

/**
 * Four in stock and an empty model list matter below: the stock covers a move of 2, and a part
 * without models fits any model.
 */
const BRUSH: Part = {
  id: 'b',
  name: 'Щётка',
  sku: 'BR-7',
  models: [],
  minQty: 0,
  qty: 4,
  low: false,
  priceKopecks: 149_950,
  updatedAt: 0,
};
const TYRE: Part = { ...BRUSH, id: 't', name: 'Шина', sku: null, models: ['old', 'u5-45'] };

// A blank query matches everything, and "ЩЕТ" must find "Щётка", so case and the dots of "ё" are
// ignored. For u2-45 the tyre drops out, while the brush stays because it names no models.
it.each([
  ['  ', 'all', 'bt'],
  ['ЩЕТ', 'all', 'b'],
  ['br-', 'all', 'b'],
  ['', 'u2-45', 'b'],
  ['', 'u5-45', 'bt'],
])('"%s" for the model %s finds %s', (query, model, ids) => {
  expect(
    partRows([BRUSH, TYRE], query, model)
      .map(({ id }) => id)
      .join(''),
  ).toBe(ids);
});

it('filters name the known models first, and there are none without models', () => {
  expect(partModelFilters([TYRE]).map(({ label }) => label)).toEqual([
    'Все модели',
    'U5 45ah',
    'old',
  ]);
  expect(partModelFilters([BRUSH])).toEqual([]);
});

// 149 950 kopecks are 1 499.5 rubles and show as 1 500. Null means no price is set, so a dash
// stands in the row; undefined means there is no price row at all, and the last row is then the
// minimum.
it.each([
  [149_950, '1 500 ₽'],
  [null, '—'],
  [undefined, '0 шт.'],
])('with the price %s the table ends in %s', (priceKopecks, value) => {
  expect(partInfoRows({ ...BRUSH, priceKopecks }).at(-1)?.value).toBe(value);
});

// An untouched form must give null even though the stored price isn't a whole number of rubles.
// The sixth case clears the price without the right to see it, and that must not reach the patch.
it.each<[Partial<PartForm>, boolean, unknown]>([
  [{}, true, null],
  [{ name: 'Щётка мотора ' }, true, { name: 'Щётка мотора' }],
  [{ sku: ' ', minQty: '' }, true, { sku: null, minQty: null }],
  [{ price: '1 600' }, true, { priceKopecks: 160_000 }],
  [{ price: '' }, true, { priceKopecks: null }],
  [{ price: '' }, false, null],
  [{ price: '15,5' }, true, 'Цена — число рублей, например 1500'],
  [{ minQty: '10001' }, true, 'Минимум — целое число от 0 до 10 000'],
])('the edit %j (price shown: %s) gives %j', (edit, canPrice, result) => {
  const parsed = partFormBody({ ...partFormOf(BRUSH), ...edit }, canPrice);
  expect(parsed.ok ? partPatch(BRUSH, parsed.body) : parsed.message).toEqual(result);
});

it.each<[Partial<MoveForm>, unknown]>([
  [
    { kind: 'in', unitId: '1' },
    { kind: 'in', qty: 2 },
  ],
  [
    { kind: 'install', unitId: '1' },
    { kind: 'install', qty: 2, unitId: '1' },
  ],
  [{ kind: 'remove', unitId: '1' }, 'На этом байке столько не стоит'],
  [{ kind: 'writeoff' }, { kind: 'writeoff', qty: 2, reason: 'брак' }],
  [{ qty: '1.5' }, 'Количество — целое число от 1 до 10 000'],
])('the move %j gives %j', (form, result) => {
  // One piece stands on the bike and the default move is of 2, so a removal is refused, while an
  // install of 2 out of the 4 in stock passes.
  const placements = [{ unitId: '1', unitTitle: null, qty: 1 }];
  const parsed = moveBody(
    { kind: 'in', qty: '2', unitId: null, reason: ' брак ', ...form },
    BRUSH,
    placements,
  );
  expect(parsed.ok ? parsed.body : parsed.message).toEqual(result);
});

it('bikes that fit come first, in the order of their numbers', () => {
  const unit = (number: string, modelId: string | null, kind: 'bike' | 'battery' = 'bike') => ({
    id: number,
    title: `аренда ${number}`,
    modelId,
    kind,
  });
  // The tyre fits u5-45, so аа2 and аа10 come before аа1, whose model is unknown. Numbers compare
  // as numbers, 2 before 10, and the battery is never offered.
  const units = [
    unit('аа1', null),
    unit('аа10', 'u5-45'),
    unit('аа2', 'u5-45'),
    unit('аа3', null, 'battery'),
  ];
  expect(installChoices(units, TYRE, 'АА').map(({ title }) => title)).toEqual([
    'аа2',
    'аа10',
    'аа1',
  ]);
  // Spaces around the query and its letter case don't count.
  expect(installChoices(units, TYRE, ' AA10 ')).toHaveLength(1);
});

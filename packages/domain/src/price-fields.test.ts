/*
 * Pins the trip of a price between the editor and the server: typed text to kopecks, kopecks back
 * to text, the set of changes to send, and the layout of the fields. The expected kopecks are a
 * hundred times the roubles typed.
 */
import { expect, it } from 'vitest';
import {
  kopecksToField,
  priceChanges,
  priceFieldError,
  priceGroups,
  rubToKopecks,
} from './price-fields';
import { PRICE_KEYS } from './tariffs';

// The second column is the parsed value and the third the error. A blank field has neither, so
// null kopecks alone do not mean a mistake.
it.each([
  ['1\u00a0500 ₽', 150_000, null],
  ['1500,0', 150_000, null],
  ['1500.00', 150_000, null],
  ['0', 0, null],
  ['9999999', 999_999_900, null],
  ['  ', null, null],
  ['1500,5', null, 'kopecks'],
  ['1500,50', null, 'kopecks'],
  ['1500,505', null, 'invalid'],
  ['1,500,00', null, 'invalid'],
  ['-5', null, 'invalid'],
  ['1e3', null, 'invalid'],
  ['12345678', null, 'invalid'],
  ['много', null, 'invalid'],
])('reads the field %j', (text, kopecks, error) => {
  expect(rubToKopecks(text)).toBe(kopecks);
  expect(priceFieldError(text)).toBe(error);
});

it.each([
  [null, ''],
  [0, '0'],
  [150_000, '1500'],
  [150_050, '1500,50'],
  [5, '0,05'],
])('fills a field with %j', (kopecks, text) => {
  expect(kopecksToField(kopecks)).toBe(text);
});

it('sends only what changed, and null for the built-in price', () => {
  const row = (key: string, kopecks: number | null, baseKopecks: number | null) => ({
    key,
    kopecks,
    baseKopecks,
  });
  // Each key names its case. In 'removed' there is no built-in price to go back to, and
  // 'untouched' has no field at all.
  const rows = [
    row('same', 150_000, 100_000),
    row('new', 150_000, 100_000),
    row('back', 150_000, 100_000),
    row('emptied', 150_000, 100_000),
    row('empty', 100_000, 100_000),
    row('removed', 150_000, null),
    row('untouched', 1, 2),
  ];
  // '1000' equals the base of 100 000 kopecks, so 'back' is sent as null. 'empty' already stands
  // at its base and is left out.
  const fields = { same: '1 500', new: '0', back: '1000', emptied: ' ', empty: '', removed: '' };
  expect(priceChanges(rows, fields)).toEqual({
    ok: true,
    changes: { new: 0, back: null, emptied: null, removed: null },
  });
  // One bad field is enough to hold back the good changes too.
  expect(priceChanges(rows, { ...fields, same: '1,5', back: 'x' })).toEqual({
    ok: false,
    bad: ['same', 'back'],
  });
});

it('lays out a field for every price, with one switch for each line', () => {
  const groups = priceGroups();
  expect(groups.flatMap((group) => group.fields.map((field) => field.key))).toEqual(PRICE_KEYS);
  // A null after a bike line marks a further variant of that line; the last two are the batteries.
  expect(groups.map((group) => group.toggleLine)).toEqual([
    'w33',
    'u3-pro',
    null,
    'u5',
    'u2',
    'u2-pro',
    'u9',
    null,
    null,
  ]);
  expect(groups.at(-1)).toMatchObject({
    title: 'Доп. аккумулятор 45 А·ч',
    fields: [{ label: 'Неделя' }, { label: '2 недели' }, { label: 'Месяц' }],
  });
});

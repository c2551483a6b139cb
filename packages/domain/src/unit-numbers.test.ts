/*
 * Checks how a unit number is read from the end of a title, and how titles are sorted and cleaned
 * for display. Cyrillic and Latin letters that look alike have to give the same series.
 */
import { describe, expect, it } from 'vitest';
import {
  compareUnitNumbers,
  unitDisplayTitle,
  unitNumberOf,
  unitsDisplayList,
} from './unit-numbers';

describe('reading a unit number', () => {
  it.each([
    ['Аренда ZEVOVO U2 PRO аа031', 'aa', 31],
    ['ZEVOVO АА-031', 'aa', 31],
    ['ZEVOVO U2 AA 31 ', 'aa', 31],
    ['аа031', 'aa', 31],
    ['АКБ №12', '', 12],
    ['АКБ #Ё7', 'e', 7],
    ['самокат 123456789', '', 123_456_789],
  ])('finds it in %j', (title, series, num) => {
    expect(unitNumberOf(title)).toEqual({ series, num });
  });

  // A number has to end the title, have at most nine digits and at most four letters before it,
  // and stand apart from the text in front; an underscore does not separate it.
  it.each(['U2 PRO', 'аа031б', 'байк 1234567890', 'абвгд12', 'абв_12', ''])(
    'finds none in %j',
    (title) => {
      expect(unitNumberOf(title)).toBeNull();
    },
  );
});

it('sorts by series, then by number, and puts titles without a number last', () => {
  // Numbers compare by value, so 2 comes before 10, and an empty series comes before any letters.
  const titles = ['Фара', 'АВ1', 'aa10', 'АА2', 'aa99', 'Байк', '№5'];
  expect(titles.sort(compareUnitNumbers)).toEqual([
    '№5',
    'АА2',
    'aa10',
    'aa99',
    'АВ1',
    'Байк',
    'Фара',
  ]);
});

it.each([
  ['Аренда  ZEVOVO   U5', 'ZEVOVO U5'],
  [' аренда ', 'аренда'],
  ['Арендатор 5', 'Арендатор 5'],
  ['АРЕНДА\u00a0U5', 'U5'],
])('shows %j as %j', (title, shown) => {
  expect(unitDisplayTitle(title)).toBe(shown);
});

it('cleans every unit of a list and drops the empty ones', () => {
  expect(unitsDisplayList('Аренда U5 аа012, ,АКБ №3')).toBe('U5 аа012, АКБ №3');
});

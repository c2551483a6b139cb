/*
 * Checks how units and sums of a rent become plates and summary lines, and how the profile's rents
 * split into one main rent and the parallel ones. Texts pass through `plain` where they hold sums,
 * as those have non-breaking spaces.
 */
import type { RentUnit } from '@tavo/contract/schemas/me';
import { expect, it } from 'vitest';
import { on, plain, rentOf, unitOf } from './rent-testing';
import { meRentsView, rentStateWord, rentTotals, unitPlates } from './rents-views';

// A paid sum of 0 is still told, unlike null. A blank name falls back to a stock title, and stray
// spaces inside a name collapse.
it.each<[Partial<RentUnit>, string, string | null]>([
  [{ sumRub: 4800, paidRub: 0 }, 'U5', '4 800 ₽ · внесено 0 ₽'],
  [{ short: '  ', count: 2, paidRub: 2400 }, 'Позиция без названия × 2', 'Внесено 2 400 ₽'],
  [{ kind: 'battery', short: ' АКБ  45' }, 'Доп. АКБ 45', null],
  [{ kind: 'battery', number: '12', ah: 45 }, 'Доп. АКБ №12 (45 А·ч)', null],
])('makes a plate of %j', (unit, title, money) => {
  expect(plain(unitPlates([unitOf(unit)]))).toMatchObject([{ title, money }]);
});

// The discount is 5 000 − 4 500 = 500 ₽; equal sums give no second line. The last case leaves
// `totalRub` out, and that silences the paid sum too.
it.each([
  [
    { sumRub: 5000, totalRub: 4500, paidRub: null },
    'Итого по аренде 4 500 ₽',
    'Сумма 5 000 ₽ · скидка 500 ₽',
  ],
  [{ sumRub: 5000, totalRub: 5000, paidRub: 100 }, 'Итого по аренде 5 000 ₽ · внесено 100 ₽', null],
  [{ sumRub: 5000, totalRub: null, paidRub: 2400 }, 'Внесено 2 400 ₽', null],
  [{ sumRub: 5000, paidRub: 2400 }, null, null],
])('totals %j', (sums, total, diff) => {
  expect(plain(rentTotals(sums))).toEqual({ total, diff });
});

it("takes a rent's state from its code before the CRM's words", () => {
  expect(rentStateWord('closed', 'OVERDUE')).toBe('закрыта');
  expect(rentStateWord(undefined, 'WORDS.RENT_STATE_CANCELLED')).toBe('отменена');
  expect(rentStateWord(null)).toBeNull();
});

it('shows the first main rent, and the others that have something to show', () => {
  // Rents without units or sums are dropped. The second main rent, with its total of 1, shows up
  // nowhere, so `total` stays null. For the term, the paid-until day of 12 September wins over the
  // end on the 30th.
  const units = [unitOf()];
  const view = meRentsView([
    rentOf({ main: false }),
    rentOf({ units }),
    rentOf({ totalRub: 1 }),
    rentOf({ main: false, units, state: 'overdue', endsAt: on('09-30'), paidUntil: on('09-12') }),
    rentOf({ main: false, units, state: 'overdue' }),
  ]);
  expect(view).toMatchObject({
    main: { plates: [{ title: 'U5' }], total: null },
    parallel: [{ term: 'До 12 сен · просрочена', overdue: true }, { term: 'Просрочена' }],
  });
  expect(meRentsView([rentOf()])).toEqual({ main: null, parallel: [] });
});

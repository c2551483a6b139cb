/*
 * Checks the words and the flags that the home model gives for fixed days. Each case starts from a
 * shared rider, changes a few of his fields and names the day as month and day. Most comparisons
 * match just the fields they name, so other fields of the model may change without breaking them.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { expect, it } from 'vitest';
import { bikeDue, BUYOUT, on, PAID_OFF, riderOf } from '../rent/rent-testing';
import { bikeSpecs } from './bike-specs';
import { homeModel } from './home-model';

const modelOf = (day: string, more?: Partial<Me>) => homeModel(riderOf(more), on(day));
/**
 * The buyout rider with his end moved to 8 Sep, so that just the first week is covered.
 */
const ONE_WEEK = { ...BUYOUT, rentEndsAt: on('09-08') };

// The columns are the day, the changed fields, the counter, the bar's label and what the bar says
// is left. The last day still counts as in time: 29 Sep gives 0 days, and 30 Sep is the first day
// overdue. Before the start the counter gives the length of the rent, 28 days from 1 to 29 Sep,
// and not the wait for it. For a buyout the days run to the payment, 13 from 9 to 22 Sep.
it.each<[string, Partial<Me>, string, string, string]>([
  ['08-30', {}, '28 дней аренды с 1 сен', 'Аренда 1 сен — 29 сен', 'Начало 1 сен'],
  ['09-27', {}, '2 дня до конца аренды', 'Аренда 1 сен — 29 сен', 'Осталось 2 дн.'],
  [
    '09-29',
    {},
    '0 дней — сегодня последний день',
    'Аренда 1 сен — 29 сен',
    'Сегодня последний день',
  ],
  ['09-30', {}, '1 день просрочки аренды', 'Аренда 1 сен — 29 сен', 'Просрочено на 1 день'],
  ['08-31', ONE_WEEK, '7 дней аренды с 1 сен', 'Неделя 1 сен — 8 сен', 'Начало 1 сен'],
  [
    '09-09',
    BUYOUT,
    '13 дней до оплаты недели',
    'Оплачено вперёд 8 сен — 22 сен',
    'Осталось 13 дн.',
  ],
  [
    '09-22',
    BUYOUT,
    '0 дней — сегодня день оплаты',
    'Неделя 15 сен — 22 сен',
    'Сегодня день оплаты',
  ],
  ['09-24', BUYOUT, '2 дня просрочки оплаты', 'Неделя 15 сен — 22 сен', 'Просрочено на 2 дня'],
])('on %s counter and bar tell the same: %#', (day, more, counter, label, left) => {
  // Without a hero this gives the word undefined three times, so a lost counter fails the
  // comparison too.
  const { hero, rentBar } = modelOf(day, more);
  expect(`${hero?.num} ${hero?.top} ${hero?.bottom}`).toBe(counter);
  expect(rentBar).toMatchObject({ label, left });
});

it('invites nobody whose bookings it does not know', () => {
  const noBike = { bikeId: null, bikeTitle: null, rentStartedAt: null, rentEndsAt: null };
  // The rider and the day are the same both times, so only the flag can change the words.
  const words = (isUnknown: boolean) => {
    const model = homeModel(riderOf(noBike), on('09-12'), isUnknown);
    return [model.titleTop, model.coverLabel];
  };
  expect(words(true)).toEqual(['Ваш байк', 'Пока нет данных парка']);
  expect(words(false)).toEqual(['Выберите', 'Ваш будущий байк']);
});

// The two days lie about two months apart, and on neither does the paid-off bike get a counter or
// a bar, though it still counts as his.
it.each(['09-10', '11-12'])('counts no days for a paid-off bike on %s', (day) => {
  expect(modelOf(day, PAID_OFF)).toMatchObject({ hasBike: true, hero: null, rentBar: null });
});

// All cases look at 12 Sep, so a maintenance due on 15 Sep is three days away. A missed one shows
// the day since which it is overdue. Of two bikes the one due sooner wins, 12 Sep over 20 Sep, and
// its title joins the words to tell which bike is meant.
it.each<[string, Partial<Me>, object]>([
  ['due in three days', {}, { date: '15 сен', sub: 'через 3 дн.' }],
  ['missed', { maintenanceOverdueSince: on('09-10') }, { date: '10 сен', label: 'ТО просрочено' }],
  ['of a week', { rentStartedAt: on('09-10'), rentEndsAt: on('09-17') }, { kind: 'notNeeded' }],
  [
    'without dates',
    { rentStartedAt: null },
    { text: 'Появится, когда менеджер внесёт даты аренды' },
  ],
  [
    'of two bikes',
    { bikeMaintenance: [bikeDue('09-12'), bikeDue('09-20', { bikeTitle: 'аа1' })] },
    { sub: 'сегодня · Байк ТАВО' },
  ],
])('the tile of a maintenance %s', (_case, more, tile) => {
  expect(modelOf('09-12', more).to).toMatchObject(tile);
});

it('a rider without a bike has the cloth, and no battery whatever the profile says', () => {
  // The battery is set to true on purpose: the model must drop it when there is no bike.
  const model = modelOf('09-12', { bikeId: null, rentEndsAt: null, battery: true, rents: [] });
  expect(model).toMatchObject({
    hasBike: false,
    covered: true,
    battery: false,
    hero: null,
    rentUnits: null,
  });
});

it('a bike that the catalog lacks goes by its own title, without specs', () => {
  // The model takes only "аа903" out of this title.
  const more = { bikeId: 'unknown', bikeTitle: 'аренда аа903' };
  expect(modelOf('09-12', more)).toMatchObject({
    titleBottom: 'аа903',
    bikeSub: '',
    modelKey: null,
  });
  // The same rider has no specs either, and this null is what keeps the specs sheet shut.
  expect(bikeSpecs(riderOf(more))).toBeNull();
});

/*
 * Checks the texts and figures that the client list and card derive from server records, along
 * with the placing of the filter menu. The cases call pure functions directly, with no rendering
 * or requests. Two builders supply records with neutral defaults, so a case names only the fields
 * it is about.
 */
import type { ClientRow, MirrorClientCard, MirrorRent } from '@tavo/contract/schemas/staff';
import { DAY_MS } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { clientRowLine, rowBadge } from './client-rows';
import { crmRentLine, crmRows } from './crm-views';
import { filterMenuPlace } from './filter-menu-place';
import { clientPayments } from './payment-views';

/**
 * Months count from zero here, so 9 is October. The time is local, 09:05.
 */
const OCTOBER_5 = new Date(2026, 9, 5, 9, 5).getTime();
/**
 * Replaces non-breaking spaces, so that the expected lines can be typed with ordinary ones.
 */
const plain = (text: string) => text.replaceAll('\u00a0', ' ');

/**
 * The default has an end date but no rent, which lets a later case prove that the date alone
 * doesn't put "до" into the line. The fields come last and so override the defaults.
 */
const row = (fields: Partial<ClientRow>) =>
  ({
    ...{ phone: null, bikeTitle: null, modelId: null, hasApp: true, verified: true },
    ...{ rent: 'none', rentEndsAt: OCTOBER_5, rentDaysLeft: null },
    ...fields,
  }) as ClientRow;

const rent = (fields: Partial<MirrorRent> = {}) =>
  ({
    ...{ orderNumber: null, state: null, stateTitle: null, bikes: '' },
    ...{ startsAt: null, endsAt: OCTOBER_5, factEndAt: null },
    ...{ sumRub: null, paidRub: null, fineRub: null },
    ...fields,
  }) as MirrorRent;

// The first case also lacks the app, yet expects the rent's text: it guards the order of the
// checks in rowBadge.
it.each<[Partial<ClientRow>, string | undefined]>([
  [{ rent: 'ending', rentDaysLeft: 0, hasApp: false }, 'конец сегодня'],
  [{ rent: 'ending', rentDaysLeft: 1 }, 'конец завтра'],
  [{ rent: 'ending', rentDaysLeft: 4 }, 'конец через 4 дн.'],
  [{ rent: 'ending', rentDaysLeft: -2 }, 'срок кончается'],
  [{ hasApp: false }, 'нет приложения'],
  [{}, undefined],
])('marks the row %o with "%s"', (fields, text) => {
  expect(rowBadge(row(fields))?.text).toBe(text);
});

it('dates a row only while its rent runs', () => {
  expect(clientRowLine(row({}))).toBe('без байка');
  expect(clientRowLine(row({ phone: '9000000000', modelId: 'u5-45', rent: 'rent' }))).toBe(
    '+7 900 000-00-00 · ZEVOVO U5 · до 5 окт',
  );
});

// A payment of 0 is written but a fine of 0 is not. In the second case the actual end, one day
// after the planned one, replaces it: 05.10 becomes 06.10.
it.each<[Partial<MirrorRent>, string]>([
  [
    { sumRub: 900, totalRub: 900, paidRub: 0, fineRub: 0 },
    '— → 05.10 09:05 · сумма 900 ₽ · оплачено 0 ₽',
  ],
  [
    {
      orderNumber: '7',
      factEndAt: OCTOBER_5 + DAY_MS,
      bikes: 'аренда U5',
      totalRub: 1400,
      fineRub: 50,
    },
    '№7 · — → 06.10 09:05 · U5 · итого 1 400 ₽ · штрафы 50 ₽',
  ],
])('writes a rent of the CRM in one line', (fields, line) => {
  expect(plain(crmRentLine(rent(fields)))).toBe(line);
});

it("leaves out what the CRM doesn't know, and shows an overpayment only among its rows", () => {
  // The blank address yields no row. The debt of -300 appears among the rows, while clientPayments
  // reports null for it.
  const bike = { title: 'аа903', modelId: null, overdue: true };
  const known = { birthday: '1990-04-07', address: '', debtRub: -300, legalEntity: true, bike };
  const card = { ...known, batteries: [], rents: [] } as unknown as MirrorClientCard;
  expect(crmRows(card).map(({ value }) => value)).toEqual([
    '07.04.1990',
    '-300 ₽',
    'юрлицо',
    'аа903 (—), просрочка',
    'не ставил',
  ]);
  expect(clientPayments(card, 0, false)).toEqual({ debt: null, rows: [], total: 0, toggle: null });
});

it("folds the payments after three rents, and counts overdue days by the park's calendar", () => {
  // 23:30 in the park; an hour later it is the next day there.
  const endsAt = Date.UTC(2026, 2, 9, 16, 30);
  // 25 hours after the end, which is 00:30 two dates later in the park. Elapsed time would give
  // one day, the calendar gives two; the rent that ended a minute before now fell on the same date
  // and gets no overdue text.
  const now = endsAt + DAY_MS + 3_600_000;
  const rents = [
    rent({ state: 'OVERDUE', endsAt }),
    rent({ state: 'OVERDUE', endsAt: now - 60_000 }),
    rent({ state: 'CLOSED', endsAt }),
    rent(),
  ];
  const view = (count: number, expanded = false) =>
    clientPayments({ rents: rents.slice(0, count), debtRub: null }, now, expanded);

  expect(view(4).rows.map(({ overdue }) => overdue)).toEqual(['Просрочено 2 дня', null, null]);
  expect(
    [view(3), view(4), view(4, true)].map(({ rows, toggle }) => [rows.length, toggle]),
  ).toEqual([
    [3, null],
    [3, 'Показать все (4)'],
    [4, 'Свернуть'],
  ]);
});

// The first menu opens downwards: top 150 is the trigger's 144 plus 6, and left 140 is 412 - 16 -
// 256. The second trigger sits low, so its menu opens upwards: bottom 206 is 640 - 440 + 6, and
// the narrow window cuts the width to 260 - 32 = 228.
it.each([
  [{ x: 300, top: 100, bottom: 144 }, 412, { left: 140, width: 256, top: 150, maxHeight: 464 }],
  [{ x: 0, top: 440, bottom: 484 }, 260, { left: 16, width: 228, bottom: 206, maxHeight: 404 }],
])('keeps the menu of a trigger at %o inside the window', (anchor, width, place) => {
  const insets = { top: 24, bottom: 20, left: 0, right: 0 };
  // The heights respect the insets as well: 640 - 150 - 20 - 6 = 464 below the first trigger, and
  // 640 - 206 - 24 - 6 = 404 above the second.
  expect(filterMenuPlace(anchor, { width, height: 640 }, insets)).toMatchObject(place);
});

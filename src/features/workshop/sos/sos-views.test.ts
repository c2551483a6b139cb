/*
 * Pins down the wording and order in which riders and staff see calls for help. The functions
 * under test take plain records and give back strings or lists, so the cases need no store or
 * network. The rider's functions are imported by name and the staff's as `staff`, because both
 * sides have a `sosFailureText` with different answers.
 */
import type { StaffSos } from '@tavo/contract/schemas/sos';
import { expect, test } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { personOf, shareText, sosFailureText, statusText } from './sos-views';
import * as staff from './staff-sos-views';

/**
 * Nullable fields start as null and the cast hides whatever else is left out, so a test must set
 * each field that its function reads.
 */
const call = (fields: Partial<StaffSos>) =>
  ({ lat: null, lon: null, accuracyM: null, rider: null, crm: null, ...fields }) as StaffSos;

test("the rider's copied text has only what is known", () => {
  // With no title and a `bikeId` that leads to no model, the bike line is left out.
  const me = { name: 'Анна', phone: '9130000002', bikeId: 'gone', bikeTitle: null };
  const head = 'SOS ТАВО\nАнна, +7 913 000-00-02\n';
  expect(shareText(personOf(me), { status: 'denied' })).toBe(`${head}Координаты не определены`);
  const here = { status: 'granted', lat: 55.5, lon: 82.25, accuracyM: null } as const;
  expect(shareText(personOf({ ...me, bikeTitle: 'аренда U5 №7' }), here)).toBe(
    `${head}Байк: U5 №7\nКоординаты: 55.50000, 82.25000\nhttps://yandex.ru/maps/?pt=82.250000,55.500000&z=17&l=map`,
  );
});

test('the rider hears nothing of a false alarm, and each side has its own refusal', () => {
  expect(statusText('false_alarm')).toBe('Вызов закрыт');
  expect(sosFailureText(new ApiError(429, 'rate_limited'))).toMatch(/^Слишком много вызовов/);
  expect(staff.sosFailureText(new ApiError(409, 'invalid_transition'))).toMatch(/уже сделан/);
  expect(staff.sosFailureText(new ApiError(409, 'other'))).not.toMatch(/уже сделан/);
});

test('a call that nobody has taken stands first, however old', () => {
  const statuses = ['new', 'accepted', 'resolved', 'on_way', 'false_alarm'] as const;
  // The index serves as `createdAt`, so 'new' is the oldest at 0. It still leads the open calls,
  // while 'on_way' (3) comes before 'accepted' (1).
  const calls = statuses.map((status, createdAt) => call({ status, createdAt }));
  const shown = (segment: staff.SosSegment) =>
    staff.sosOfSegment(staff.sortCalls(calls), segment).map(({ status }) => status);
  expect(shown('open')).toEqual(['new', 'on_way', 'accepted']);
  expect(shown('resolved')).toEqual(['false_alarm', 'resolved']);
});

test('a call keeps its place through its steps, until a new one comes', () => {
  const [older, newer, newest] = ['older', 'newer', 'newest'].map((id, createdAt) =>
    call({ id, createdAt, status: 'new' }),
  ) as [StaffSos, StaffSos, StaffSos];
  const ids = (calls: StaffSos[]) => calls.map(({ id }) => id);
  const shown = staff.reconcileCalls(null, [older, newer]);
  expect(ids(shown)).toEqual(['newer', 'older']);

  const taken: StaffSos = { ...newer, status: 'accepted' };
  // A fresh sort would put 'older' first, as it is the only one still new; the order already shown
  // wins.
  expect(ids(staff.reconcileCalls(shown, [older, taken]))).toEqual(['newer', 'older']);
  // An unseen id brings a full sort: new calls first, the latest leading, then the accepted one.
  expect(ids(staff.reconcileCalls(shown, [older, taken, newest]))).toEqual([
    'newest',
    'older',
    'newer',
  ]);
});

// Zero is a real coordinate and 11.6 m rounds to 12. The card goes by `geoStatus` as well as the
// numbers, so the last row shares coordinates that the card doesn't count as a place.
test.each<[Partial<StaffSos>, string | null, string]>([
  [{ geoStatus: 'granted', lat: 0, lon: 0, accuracyM: 11.6 }, null, '0.000000, 0.000000 (±12 м)'],
  [{ geoStatus: 'granted' }, 'Места нет: неизвестно', 'координаты есть'],
  [
    { geoStatus: 'error', lat: 1, lon: 2 },
    'Места нет: место не определилось',
    '1.000000, 2.000000',
  ],
])('the place %o', (fields, onCard, shared) => {
  expect(staff.sosNoPlaceText(call(fields))).toBe(onCard);
  expect(staff.placeText(call(fields))).toBe(shared);
});

test("the card falls back from the CRM to the rider's account, and on to nothing", () => {
  const values = (fields: Partial<StaffSos>) =>
    staff.sosDetailRows(call(fields)).map(({ value }) => value);
  const rider = { id: 'r', name: 'Анна', phone: '', riderCode: '', bikeId: 'x1' };
  const crm = { fio: null, bikeTitle: null, modelId: '', battery: true };
  // A CRM record without a bike title reads 'нет в CRM'; with no record at all, the last case
  // expects a dash.
  expect(values({ rider, crm })).toEqual(['Анна', 'x1 + доп. АКБ', 'нет в CRM']);
  expect(values({ crm: { ...crm, bikeTitle: 'аренда U5 №7' } })[2]).toBe('U5 №7');
  expect(values({})).toEqual(['—', 'байк не выдан', '—']);
});

/*
 * Tests the fine helpers without rendering: staff rows, amount requests, promise presets and the
 * rider's own view. Times are fixed moments of the park's calendar, so results don't depend on
 * when the tests run.
 */
import { DAY_MS, nskMoment } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { fineAmountFields, fineItemsRequest, promisePresets } from './fine-requests';
import { fine } from './fine-testing';
import { fineRows } from './fine-views';
import { riderFineViews } from './rider-fine-views';

/**
 * Late enough that a promise for noon the same day has passed by the hour but not by the day.
 */
const LATE_EVENING = nskMoment('2026-03-11', 23 * 60 + 30);
const noonIn = (days: number) => nskMoment('2026-03-11', 12 * 60) + days * DAY_MS;

const promised = (days: number) => fine({ status: 'unpaid', promisedAt: noonIn(days) });

it('names the bike without the prefix of the CRM', () => {
  const [row] = fineRows([fine({ unitTitle: 'аренда аа903' })], LATE_EVENING);
  expect(row?.unitText).toBe('Байк аа903');
});

// Two overdue fines check the order inside a bucket: the one promised 5 days ago precedes the one
// from 2 days ago.
it('puts the most urgent fines first, by the days of the park', () => {
  const paid = fine({ status: 'paid', paidAt: noonIn(-9) });
  const rows = fineRows(
    [paid, promised(3), promised(-2), promised(0), fine(), promised(-5)],
    LATE_EVENING,
  );
  expect(rows.map(({ statusText }) => statusText)).toEqual([
    'просрочено на 5 дн. (обещал до 6 марта)',
    'просрочено на 2 дн. (обещал до 9 марта)',
    'ждёт решения',
    'обещал оплатить до 11 марта · срок сегодня',
    'обещал оплатить до 14 марта · осталось 3 дн.',
    'оплачено 2 марта',
  ]);
  expect(rows[0]?.riderText).toBe('Без имени · без приложения');
  expect(promisePresets(LATE_EVENING).map(({ at }) => at)).toEqual([1, 3, 7].map(noonIn));
});

// In the second case '16' replaces the 1499 kopecks shown as '15', and a blank field becomes 0.
it.each([
  [{ b: '500' }, [1499, 50_000]],
  [{ a: '16', b: ' ' }, [1600, 0]],
])('corrects %o and leaves the kopecks of the rest', (typed, amounts) => {
  const request = fineItemsRequest(fine(), { ...fineAmountFields(fine()), ...typed });
  expect(request.ok && request.body.items.map((item) => item.amountKopecks)).toEqual(amounts);
});

// Item b is readable, yet the refusal of a holds it back as well.
it('sends no amounts while one cannot be read', () => {
  expect(fineItemsRequest(fine(), { a: '12,50', b: '1' })).toEqual({ ok: false, bad: ['a'] });
});

// The promised fine has createdAt 0 from the fixture, so it precedes the one created at 2.
it('shows a rider what he still owes, oldest first', () => {
  const fines = [fine({ createdAt: 2 }), fine({ status: 'paid' }), promised(1)];
  expect(riderFineViews(fines).map(({ statusText }) => statusText)).toEqual([
    'обещали оплатить до 12 марта',
    'ожидает оплаты',
  ]);
});

/*
 * Pins the rider texts whose wording depends on their arguments. One group covers how seconds
 * become minutes, with the values around each rounding edge; the other covers phrases that shrink
 * or switch when a part is null, zero or negative. The expected strings are exact, so a change of
 * punctuation fails here too.
 */
import { describe, expect, test } from 'vitest';
import { riderTexts as ru } from './rider';

describe('durations', () => {
  test.each([
    [125, 'Осталось 2:05'],
    [59, 'Осталось 0:59'],
    [600, 'Осталось 10:00'],
  ])('%d s left to call in', (seconds, text) => {
    // Seconds are padded to two digits and minutes are not: 125 s is 2 min 5 s, shown as 2:05.
    expect(ru.auth.callInLeft(seconds)).toBe(text);
  });

  test.each([
    [0, '0 мин'],
    [60, '1 мин'],
    [61, '2 мин'],
  ])('a password locked for %d s opens after %s', (seconds, wait) => {
    // Minutes round up, so 61 s reads as 2 and the rider isn't told to come back while the lock
    // still holds.
    expect(ru.errors.password_locked(seconds)).toBe(
      `Слишком много ошибок. Повторить через ${wait}`,
    );
  });

  test.each([
    [59.4, '59 с'],
    [59.6, '1 мин 0 с'],
    [75, '1 мин 15 с'],
  ])('a test push that took %d s', (seconds, text) => {
    // Rounding comes before the split into minutes: 59.6 becomes 60 and reads as 1 min 0 s, not as
    // 60 s.
    expect(ru.push226.secShort(seconds)).toBe(text);
  });
});

describe('parts that may be missing', () => {
  test('a refused visit to the workshop, with and without a reason', () => {
    expect(ru.workshop.rejected('пн, 5 янв · 10:30', null)).toBe(
      'Техник не сможет принять вас пн, 5 янв · 10:30. Выберите другое время.',
    );
    // The reason brings its own full stop, and the expected text has just one there.
    expect(ru.workshop.rejected('пн, 5 янв · 10:30', 'нет запчастей.')).toBe(
      'Техник не сможет принять вас пн, 5 янв · 10:30. Причина: нет запчастей. Выберите другое время.',
    );
  });

  test('a moved visit whose old or new time is unknown', () => {
    expect(ru.ticketTimeline.rescheduledDetail('10:00', '12:00')).toBe('С 10:00 на 12:00');
    expect(ru.ticketTimeline.rescheduledDetail(null, '12:00')).toBe('На 12:00');
    // A missing old time drops its half of the phrase, while a missing new time becomes a dash.
    expect(ru.ticketTimeline.rescheduledDetail(null, null)).toBe('На —');
  });

  test('batteries', () => {
    expect(ru.battery8.composition(45, null)).toBe('45 А·ч');
    expect(ru.battery8.composition(30, 45)).toBe('30 А·ч + доп. 45 А·ч');
    expect(ru.buyout226.battery('')).toBe('Доп. АКБ');
  });

  test('maintenance that is due or already past reads as today', () => {
    expect(ru.rent.toIn(3, '12.10')).toBe('12.10, через 3 дн.');
    expect(ru.rent.toIn(0, '12.10')).toBe('сегодня, 12.10');
    expect(ru.rent.toIn(-2, '12.10')).toBe('сегодня, 12.10');
  });
});

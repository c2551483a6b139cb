/*
 * Pins how rents and maintenance are counted in days, with most cases repeated under several
 * device time zones. Instants are built from park days, calendar dates from the local clock, and
 * both must give the same answers in every zone. The remaining cases cover missing dates, records
 * that contradict the dates, and broken input.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { addDays, fmtLong } from './calendar';
import { maintenanceDates, maintenancePlan, nextMaintenance } from './maintenance-plan';
import { addDaysKey, nskMoment } from './park-time';
import { crmBikeRentStatus, rentState, rentStatusByDates } from './rent-status';
import { riderRentStatus, rentStatusAt, rentPeriod } from './uncalled/rent-status';
import { extendedEnd } from './rent-terms';

const deviceZone = process.env.TZ;

afterEach(() => {
  // Assigning undefined to an environment variable would store the text 'undefined', so an unset
  // zone has to be deleted.
  if (deviceZone === undefined) delete process.env.TZ;
  else process.env.TZ = deviceZone;
});

/**
 * Day 0 is 2 March 2026, and the default of 720 minutes is noon in the park.
 */
const at = (day: number, minute = 720) => nskMoment(addDaysKey('2026-03-02', day), minute);

// The clocks change within these rents; in Santiago at midnight.
describe.each(['Asia/Novosibirsk', 'Europe/Berlin', 'America/New_York', 'America/Santiago'])(
  'on a phone in %s',
  (zone) => {
    beforeEach(() => {
      process.env.TZ = zone;
    });

    // A month ends the day before the same date: 15 January gives 14 February. From 31 January the
    // month is cut to 28 February, hence the 27th. With one renewal 30 January ends on 27 March,
    // not the 29th, so the cut carries over into later months. A fraction of a renewal counts for
    // nothing.
    it.each([
      [[2026, 0, 15], 0, '14 февраля 2026'],
      [[2026, 0, 15], 2, '14 апреля 2026'],
      [[2026, 0, 31], 0, '27 февраля 2026'],
      [[2026, 0, 30], 1, '27 марта 2026'],
      [[2026, 0, 15], 1.5, '14 февраля 2026'],
    ] as const)(
      'a month from %j with %d renewals ends on %s',
      ([year, month, day], renewals, end) => {
        expect(fmtLong(rentPeriod(new Date(year, month, day, 15), renewals).end)).toBe(end);
      },
    );

    // The percent is rounded: 1 of 8 days is 12.5 and shows 13, 7 of 8 is 87.5 and shows 88.
    it.each([
      [-1, 'upcoming', 0, 8, 0, 0],
      [0, 'active', 0, 8, 0, 0],
      [1, 'active', 1, 7, 13, 0],
      [7, 'active', 7, 1, 88, 0],
      [8, 'lastDay', 8, 0, 100, 0],
      [11, 'overdue', 8, 0, 100, 3],
    ])(
      'day %d of a rent of 8 days is %s',
      (day, status, daysUsed, daysLeft, percent, overdueDays) => {
        // Eight days from 5 March span the clock change in New York, and from 4 September the one
        // in Santiago.
        for (const start of [new Date(2026, 2, 5), new Date(2026, 8, 4)]) {
          const period = { start, end: addDays(start, 8) };
          // Late evening proves that the time of day is ignored. setHours returns milliseconds, so
          // the result is wrapped in a Date again.
          const today = new Date(addDays(start, day).setHours(23, 30));
          expect(rentState(period, today)).toEqual({
            status,
            daysUsed,
            daysLeft,
            progressPercent: percent,
            overdueDays,
          });
        }
      },
    );

    // Visits fall every 14 days. On day 14 itself the next one is already day 28, and three visits
    // done push it to 4 * 14 = 56 even on day 20.
    it.each([
      [13, 0, 14],
      [14, 0, 28],
      [20, 3, 56],
      [-3, 0, 14],
      [20, 0.5, 28],
    ])('on day %d with %d visits done, maintenance is due on day %d', (today, done, due) => {
      const start = new Date(2026, 2, 5);
      expect(nextMaintenance(start, done, addDays(start, today))).toEqual(addDays(start, due));
    });

    it('the status counts park days', () => {
      // The rent starts at 00:10 and ends at 23:50, so counting by elapsed hours would give other
      // numbers than counting by park days.
      const dates = { startedAt: at(0, 10), endsAt: at(7, 1430), maintenanceDueAt: at(14, 0) };
      const statusOn = (now: number) => {
        const view = rentStatusByDates(dates, now);
        return [view.status, view.daysLeft, view.overdueDays, view.maintenanceInDays];
      };
      // One minute before midnight of day 0 is still the day before, so the rent is prepaid and
      // maintenance is 15 days away.
      expect(statusOn(at(0, -1))).toEqual(['prepaid', 7, 0, 15]);
      expect(statusOn(at(5))).toEqual(['active', 2, 0, 9]);
      expect(statusOn(at(6, 0))).toEqual(['ending', 1, 0, 8]);
      // The end passed nine minutes ago, yet the rent is overdue only from the next park day.
      expect(statusOn(at(7, 1439))).toEqual(['ending', 0, 0, 7]);
      expect(statusOn(at(8, 0))).toEqual(['overdue', 0, 1, 6]);
      expect(rentStatusByDates(dates, at(0)).termDays).toBe(8);
    });

    // Two months from 2 March end on 1 May. On day 20 the next visit is day 28, eight days ahead.
    it('a rent known by its renewals ends with them', () => {
      const me = { rentStartedAt: at(0), renewals: 1, maintenanceDone: 0 };
      expect(rentStatusAt(me, at(20))).toMatchObject({
        status: 'active',
        endsAt: nskMoment('2026-05-01', 0),
        maintenanceDueAt: at(28, 0),
        maintenanceInDays: 8,
      });
    });
  },
);

// With no start the known end is dropped as well, while the maintenance is still counted.
it('knows the maintenance even without rent dates', () => {
  const view = rentStatusByDates(
    { startedAt: null, endsAt: at(3), maintenanceDueAt: at(2) },
    at(0),
  );
  expect(view).toEqual({
    status: 'none',
    endsAt: null,
    maintenanceDueAt: at(2),
    daysLeft: null,
    overdueDays: 0,
    termDays: null,
    maintenanceInDays: 2,
  });
});

it('takes the dates of the current rent and the maintenance of the rider', () => {
  const me = { rentStartedAt: at(0), renewals: 0, maintenanceDone: 0 };
  const view = riderRentStatus(me, { startsAt: null, endsAt: at(5) }, at(5));
  // A missing start falls back to the end, which makes a term of one day. Maintenance runs from
  // the rider's own start: 14 - 5 = 9.
  expect(view).toMatchObject({ status: 'ending', termDays: 1, maintenanceInDays: 9 });
  const none = riderRentStatus(me, { startsAt: at(0), endsAt: null }, at(5));
  expect(none).toMatchObject({ status: 'none', maintenanceInDays: 9 });
});

it('believes the records that a rent is overdue', () => {
  const bike = { startsAt: at(0), endsAt: at(7), overdue: true };
  // Only the status is overridden; the days left still follow the dates, 7 - 2 = 5.
  expect(crmBikeRentStatus(bike, at(2))).toMatchObject({ status: 'overdue', daysLeft: 5 });
  expect(crmBikeRentStatus({ ...bike, overdue: false }, at(2)).status).toBe('active');
});

it('says what the next maintenance means for the rent', () => {
  const start = new Date(2026, 2, 1);
  // Takes the length of the rent and the day on which the question is asked, both counted from the
  // start.
  const when = (days: number, today = 0) =>
    maintenancePlan({ start, end: addDays(start, days) }, 0, addDays(start, today)).when;
  expect(when(13)).toBe('notNeeded');
  expect(when(14)).toBe('onPayment');
  expect(when(30)).toBe('during');
  // On day 14 the next visit is day 28: a rent ending that day has it on payment, one ending on
  // day 27 only if extended.
  expect(when(28, 14)).toBe('onPayment');
  expect(when(27, 14)).toBe('ifExtended');
  expect(maintenanceDates(start, 2).map(fmtLong)).toEqual(['15 марта 2026', '29 марта 2026']);
  expect(maintenanceDates(start, -1)).toEqual([]);
});

it('counts a broken start day as the first day of 1970', () => {
  expect(rentPeriod(new Date(NaN), 0).start).toEqual(new Date(1970, 0, 1));
  expect(maintenanceDates(new Date(NaN), 1)).toEqual([new Date(1970, 0, 15)]);
});

// Unlike a rent period, an extension by a month does not step back a day: 31 January gives 28
// February, not the 27th.
it.each([
  ['week', '7 февраля 2026'],
  ['twoWeeks', '14 февраля 2026'],
  ['month', '28 февраля 2026'],
] as const)('extends 31 January by a %s', (term, end) => {
  expect(fmtLong(extendedEnd(new Date(2026, 0, 31), term))).toBe(end);
});

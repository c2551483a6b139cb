/*
 * Drives the ticket and workshop-hours routes of a test park as riders and a technician, and
 * checks the seeds at several moments. Most tests open their own park through openWorkshop, book
 * through the rider's route and act through the staff's. Steps within a test run in order and
 * build on each other, since each changes the same park and some move its clock.
 */
import type { StaffTicket } from '@tavo/contract/schemas/tickets';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { WORKSHOP_HOURS_PATHS, workshopDayPath } from '@tavo/contract/workshop-hours';
import { BOOKING_STATUSES } from '@tavo/domain/booking-machine';
import { nskMoment } from '@tavo/domain/park-time';
import { expect, it } from 'vitest';
import { TECHNICIAN } from '../../cast/staff';
import { createPark } from '../../create-park';
import { unitById } from '../../records/units';
import { seed } from '../../seed';
import { openTestPark } from '../../test-park';
import { allTickets } from './records';

const RENTER = '9130000002';
const WITHOUT_BIKE = '9130000009';

/**
 * The time is passed as minutes of the day: march(12, 11, 30) gives 690 on 2026-03-12. The day
 * goes into the date unpadded, so it needs two digits.
 */
const march = (day: number, hours: number, minutes = 0) =>
  nskMoment(`2026-03-${day}`, hours * 60 + minutes);

/**
 * Bookings and cancellations are made as RENTER unless another phone is given, and steps as the
 * technician. Fields in more come last and override the defaults.
 */
async function openWorkshop() {
  const test = await openTestPark();
  const technician = test.as(TECHNICIAN);
  const book = (slotAt: number, phone = RENTER, more = {}) =>
    test.as(phone)('POST', TICKET_PATHS.mine, { reasons: ['Тормоза'], text: '', slotAt, ...more });
  const step = (id: string, body: object) => technician('POST', TICKET_PATHS.booking(id), body);
  const cancel = (id: string, phone = RENTER) =>
    test.as(phone)('POST', TICKET_PATHS.cancel(id), {});
  return { ...test, technician, book, step, cancel };
}

it('refuses the times and bikes that the form would not offer, and the sixth booking', async () => {
  const { book, cancel } = await openWorkshop();
  // The slot at 11:05 and the rental bike of a rider without one come back as field errors, the
  // other four as plain error codes; the mapping below reads the field first.
  const refusals = [
    await book(march(11, 10, 15)),
    await book(march(14, 11)),
    await book(march(19, 11)),
    await book(march(12, 14)),
    await book(march(12, 11, 5)),
    await book(march(12, 11), WITHOUT_BIKE, { bike: { kind: 'rental' } }),
  ];
  expect(refusals.map(({ body }) => body.fields?.[0].field ?? body.error)).toEqual([
    'slot_past',
    'outside_hours',
    'outside_hours',
    'slot_taken',
    'slotAt',
    'bike',
  ]);
  // Each round books the same slot again, so a cancellation must free it. The cancelled bookings
  // still count towards the limit, while the refused attempts above did not use it up.
  for (let count = 0; count < 5; count++) {
    expect((await cancel((await book(march(12, 11))).body.id)).status).toBe(200);
  }
  expect((await book(march(12, 11))).body.error).toBe('rate_limited');
});

it('finishes only a started repair, and keeps its report from the rider', async () => {
  const { park, as, book, step, cancel, technician } = await openWorkshop();
  const { id } = (await book(march(12, 11))).body;
  const { crmBike } = (await step(id, { type: 'take' })).body;
  const done = { type: 'done', report: 'Сорвана резьба', unitId: crmBike.id, clientNote: 'Готово' };
  // The first take accepted the ticket and confirmed its booking, so the second falls through to
  // accept. Done is refused next because the repair hasn't started.
  expect((await step(id, { type: 'take' })).body.error).toBe('not_new');
  expect((await step(id, done)).body.error).toBe('invalid_transition');
  // Another rider's ticket is answered as if it did not exist.
  expect((await cancel(id, WITHOUT_BIKE)).status).toBe(404);

  // The repair starts a day ahead of its slot, which was 11:00 on the 12th.
  park.clock.set(march(11, 10, 5), true);
  await step(id, { type: 'start', durationMin: 30 });
  const { busy } = (await technician('GET', TICKET_PATHS.staffBusy)).body;
  // From 10:05 to 10:35 the repair touches the quarters at 10:00, 10:15 and 10:30. The window runs
  // on to noon of the 12th, so it also proves that the booked slot is no longer held.
  expect(busy.filter((at: number) => at >= march(11, 10) && at < march(12, 12))).toEqual(
    [0, 15, 30].map((minutes) => march(11, 10, minutes)),
  );
  expect((await cancel(id)).body.error).toBe('invalid_transition');
  expect((await step(id, { ...done, report: ' я ' })).body.fields[0].field).toBe('report');

  await step(id, done);
  const [own] = (await as(RENTER)('GET', TICKET_PATHS.mine)).body.items;
  expect(own.events.at(-1)).toMatchObject({ kind: 'done', text: 'Готово' });
  // Looks through the rider's whole ticket and all the notifications, so the report can't slip out
  // under some other field.
  expect(JSON.stringify([own, park.notifications])).not.toContain(done.report);
  expect(unitById(park, crmBike.id)?.repairs[0]).toMatchObject({ text: done.report, ticketId: id });
  // The newest audit entry comes first. It says from confirmed because a start leaves the status
  // alone.
  expect(park.audit[0]).toMatchObject({
    action: 'booking.done',
    details: { ticketId: id, from: 'confirmed', to: 'done' },
  });
});

it("lets no step run onto another's booking", async () => {
  const { book, step, park } = await openWorkshop();
  const { id } = (await book(march(12, 11))).body;
  await book(march(12, 11, 30), WITHOUT_BIKE);
  // The other booking begins at 11:30. From 11:00, 45 minutes run into it and 30 end exactly
  // there, which is allowed. A move to 11:15 would end at 11:45 and is refused; one to 10:45 ends
  // at 11:15 and passes.
  const answers = [
    await step(id, { type: 'confirm', durationMin: 45 }),
    await step(id, { type: 'confirm', durationMin: 30 }),
    await step(id, { type: 'reschedule', slotAt: march(12, 11, 15) }),
    await step(id, { type: 'reschedule', slotAt: march(12, 10, 45) }),
    await step(id, { type: 'noShow' }),
  ];
  park.clock.set(march(12, 11, 10), true);
  // A start at 11:10 would last until 11:40, past 11:30, even though the booked time itself was
  // free.
  answers.push(await step(id, { type: 'start', durationMin: 30 }));
  expect(answers.map(({ body }) => body.error ?? 'ok').join(' ')).toBe(
    'slot_taken ok slot_taken ok too_early slot_taken',
  );
});

it('lists a ticket among the new ones and those in work only until it is closed', async () => {
  const { book, cancel, step, technician } = await openWorkshop();
  // Answers which of the three lists hold the ticket; the empty query is the list with no filter.
  const listsWith = async (id: string) => {
    const queries = ['status=new', 'status=accepted', ''];
    const pages = await Promise.all(
      queries.map((query) => technician('GET', `${TICKET_PATHS.staff}?${query}`)),
    );
    return queries.filter((_, index) =>
      pages[index]?.body.items.some((ticket: StaffTicket) => ticket.id === id),
    );
  };
  const [dropped, refused] = [await book(march(12, 11)), await book(march(12, 11, 30))];
  const [droppedId, refusedId] = [dropped.body.id, refused.body.id];
  expect(await listsWith(droppedId)).toEqual(['status=new', '']);
  // The cancelled ticket still has the status new, so only the check for open tickets takes it off
  // that list.
  await cancel(droppedId);
  expect(await listsWith(droppedId)).toEqual(['']);

  await step(refusedId, { type: 'take' });
  expect(await listsWith(refusedId)).toEqual(['status=accepted', '']);
  // Rejecting the booking leaves the ticket accepted but closed, so it drops out of the list of
  // work.
  await step(refusedId, { type: 'reject', reason: 'Нет деталей' });
  expect(await listsWith(refusedId)).toEqual(['']);
});

it('changes only the weekdays sent, and no day in the past', async () => {
  const { technician } = await openWorkshop();
  // Minutes of the day: from 10:00 to 12:00.
  const hours = { isOpen: true, openMin: 600, closeMin: 720 };
  await technician('PUT', WORKSHOP_HOURS_PATHS.week, { week: [{ weekday: 6, ...hours }] });
  const { body } = await technician('PUT', WORKSHOP_HOURS_PATHS.week, {
    week: [{ weekday: 7, ...hours }],
  });
  // The slice starts at weekday 5, which keeps its opening at 540, or 9:00. Weekday 6 must keep
  // the hours of the first request though the second sent only weekday 7.
  expect(body.week.slice(4)).toMatchObject([{ openMin: 540 }, hours, hours]);
  const past = await technician('PUT', workshopDayPath('2026-03-10'), { ...hours, note: null });
  expect(past.body.fields[0].field).toBe('day');
});

it.each([march(14, 3, 7), march(16, 9, 50), march(13, 23, 59)])(
  'seeds every state of a booking at any hour (%i)',
  (now) => {
    const park = createPark();
    // The clock is set before seeding, so the seeds are laid out around the moment under test:
    // deep night, morning, or a minute before midnight.
    park.clock.set(now, true);
    seed(park);
    const statuses = allTickets(park).map(({ booking }) => booking.status);
    // Comparing sets asks for each status at least once and for no unknown one, however many
    // tickets share it.
    expect(new Set(statuses)).toEqual(new Set(BOOKING_STATUSES));
  },
);

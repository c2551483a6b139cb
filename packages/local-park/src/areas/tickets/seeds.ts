/*
 * Builds the workshop's example tickets by replaying real steps at earlier times instead of
 * writing finished records. `visit` books under a clock that is set back and returns `step` and
 * `after`, which run later actions at hours counted from that booking. The seeds therefore pass
 * the same checks as live requests: a slot has to be on the grid, within working hours and free,
 * and the steps have to come in a valid order. Slots are counted in working days from now, so they
 * follow the schedule on whatever day the park opens.
 */
import type { BookingActionRequest, NewTicketRequest } from '@tavo/contract/schemas/tickets';
import { addDaysKey, MINUTE_MS, nskDayKey, nskMoment } from '@tavo/domain/park-time';
import { HOURS_STEP_MIN, isWithinWorkingHours, resolveDay } from '@tavo/domain/workshop-hours';
import { seedRent, seedRider } from '../../cast/histories';
import { TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { openClient } from '../../records/clients';
import { schedule } from '../workshop-hours/records';
import { CELL_MS } from './calendar';
import { bookVisit, cancelVisit } from './rider-steps';
import { staffSteps } from './staff-steps';

const HOUR_MS = 60 * MINUTE_MS;

/**
 * The text may be left out here; `visit` fills in an empty one.
 */
type Request = Pick<NewTicketRequest, 'reasons' | 'slotAt'> & Partial<NewTicketRequest>;

/** A ticket in every state that the workshop has to show. Every forenoon ahead stays free. */
export function seedTickets(park: Park) {
  seedRentingRider(park);
  seedClosed(park);
  seedUnderRepair(park);
  seedAhead(park);
}

function seedRentingRider(park: Park) {
  const rider = park.accounts.rider('9130000002');
  const text = 'Скрипит передний тормоз, ручка проваливается';
  const repaired = visit(park, rider, {
    reasons: ['Тормоза'],
    text,
    slotAt: workday(park, -4, 12),
  });
  repaired.step(1, { type: 'take' });
  // Booked 24 hours before its slot, so hour 24 is the slot itself: the repair starts at 12:00
  // and, at hour 24.5, is done at 12:30.
  repaired.step(24, { type: 'start', durationMin: 30 });
  repaired.step(24.5, {
    type: 'done',
    report: 'Заменил передние колодки, прокачал гидролинию',
    unitId: repaired.ticket.crmBike?.id,
    clientNote: 'Поставили новые колодки спереди',
  });

  const dropped = visit(park, rider, {
    reasons: ['Сдувает колёса'],
    slotAt: workday(park, -2, 15),
  });
  dropped.step(1, { type: 'take' });
  // Cancelling is the rider's own step, so it goes through `cancelVisit` and not the technician's
  // steps. It happens 19 hours before the slot.
  dropped.after(5, () => cancelVisit(park, rider, dropped.ticket.id));
}

function seedClosed(park: Park) {
  const missed = visit(park, renter(park, 0, 'Громов Денис Олегович'), {
    reasons: ['Цепь и привод'],
    slotAt: workday(park, -3, 10),
  });
  missed.step(2, { type: 'take' });
  // Hour 25 is one hour after the slot, so the rider is marked as missing at 11:00 for a visit at
  // 10:00.
  missed.step(25, { type: 'noShow' });

  const refused = visit(park, renter(park, 1, 'Юсупова Алина Ринатовна'), {
    reasons: ['Не заряжается АКБ'],
    slotAt: workday(park, -2, 11),
  });
  // The ticket is accepted an hour before its booking is rejected, which shows the two as separate
  // steps.
  refused.after(1, ({ accept }) => accept());
  refused.step(2, { type: 'reject', reason: 'Ждём зарядные разъёмы, приходите после выходных' });
}

/** It takes longer than planned, so the workshop's time is free from now on. */
function seedUnderRepair(park: Park) {
  const startedAt = park.clock.now() - HOUR_MS;
  // Rounded down to the grid, as a slot between two cells would be refused.
  let slotAt = startedAt - (startedAt % CELL_MS);
  // If the park is opened at night or on a day off, this goes back cell by cell to the nearest
  // working time.
  while (!isWithinWorkingHours(schedule(park), slotAt, HOURS_STEP_MIN)) slotAt -= CELL_MS;

  const { ticket, step } = visit(park, renter(park, 2, 'Лапин Егор Андреевич'), {
    reasons: ['Не работает электроника', 'Проблемы с приборкой'],
    text: 'После дождя гаснет дисплей и пропадает тяга',
    slotAt,
  });
  step(1, { type: 'take' });
  // The slot may lie well before the start, so the hours are worked out from the booking: a slot
  // at 11:00 and a start at 11:20 give 24 hours and 20 minutes. The 45 planned minutes ran out a
  // quarter of an hour ago.
  step((startedAt - ticket.createdAt) / HOUR_MS, { type: 'start', durationMin: 45 });
}

function seedAhead(park: Park) {
  const moved = visit(park, renter(park, 3, 'Назаров Артём Ильич'), {
    reasons: ['Тормоза', 'Цепь и привод'],
    slotAt: workday(park, 1, 15),
  });
  moved.step(1, { type: 'take' });
  // The slot is still ahead, so hours count from a booking made 24 hours ago, and this move
  // happened 21 hours ago.
  moved.step(3, { type: 'reschedule', slotAt: workday(park, 2, 14) });

  const early = visit(park, renter(park, 4, 'Фомина Дарья Сергеевна'), {
    reasons: ['Другое'],
    text: 'Люфтит руль',
    slotAt: workday(park, 3, 16),
  });
  // Stripped after booking to stand for an older ticket: it has no events to add to, and its
  // booking may be finished without a start. The reply below then runs on a ticket of that shape.
  delete early.ticket.events;
  delete early.ticket.booking.requiresRepairStart;
  delete early.ticket.booking.repairStartedAt;
  delete early.ticket.booking.repairEndsAt;
  early.after(2, ({ reply }) => reply('Похоже на рулевую колонку. Приезжайте, подтянем.'));

  const owner = seedRider(park, '9130000225', 'Власов Пётр Николаевич', { since: 6 });
  const ownBike: Request = {
    bike: { kind: 'personal', model: 'Minako F10', humanConfirmed: true },
    reasons: ['Сдувает колёса'],
    text: 'Заднее колесо спускает за ночь',
    slotAt: workday(park, 1, 14),
  };
  // Booked two hours ago and given no further step, so this one stays new and pending.
  visit(park, owner, ownBike, 2);
}

function renter(park: Park, index: number, name: string): Rider {
  // The index is the last digit of the phone, so it must be a single digit and differ for each
  // renter: 0 to 4 are in use, and the number ending in 225 belongs to the owner of a personal
  // bike.
  const rider = seedRider(park, `913000022${index}`, name, { since: 30, verified: true });
  seedRent(park, openClient(park, rider), { modelId: 'u5-45', term: 'month', began: 11 + index });
  return rider;
}

/** That hour of the working day so many ahead, or back. */
function workday(park: Park, count: number, hour: number): number {
  let day = nskDayKey(park.clock.now());
  // Closed days are passed over without being counted. With the weekend closed, 2 from a Friday
  // gives Tuesday, and -2 from a Monday gives Thursday. A count of 0 returns today, open or not.
  for (let left = Math.abs(count); left > 0;) {
    day = addDaysKey(day, Math.sign(count));
    if (resolveDay(schedule(park), day).isOpen) left -= 1;
  }
  // The moment is asked for in minutes of the day, so hour 15 is passed as 900.
  return nskMoment(day, hour * 60);
}

/** Booked so many hours before its time, or before now. Its steps count hours from the booking. */
function visit(park: Park, rider: Rider, request: Request, hoursBefore = 24) {
  // Takes the earlier of slot and now, so that even a slot ahead is booked in the past. At 10:00
  // today, a slot for tomorrow at 15:00 is booked yesterday at 10:00.
  const bookedAt = Math.min(request.slotAt, park.clock.now()) - hoursBefore * HOUR_MS;
  // `bookVisit` reads the clock, so under `asOf` a slot that has passed by now was still ahead
  // when booked, and `createdAt` equals `bookedAt`.
  const ticket = park.clock.asOf(bookedAt, () => bookVisit(park, rider, { text: '', ...request }));
  const technician = park.accounts.staff(TECHNICIAN);

  // The steps are made inside `asOf`, so all that they read from the clock is of that hour.
  // Rounding keeps a fraction of an hour to whole milliseconds.
  const after = (hours: number, work: (steps: ReturnType<typeof staffSteps>) => unknown) =>
    park.clock.asOf(bookedAt + Math.round(hours * HOUR_MS), () =>
      work(staffSteps(park, technician, ticket)),
    );
  const step = (hours: number, action: BookingActionRequest) =>
    after(hours, ({ booking }) => booking(action));
  return { ticket, after, step };
}

/*
 * Builds the lists behind the staff's summary: clients picked by kind, recorded repairs, and the
 * fleet split into bikes and batteries. All of it is worked out from the park's records on each
 * call and nothing is stored. The tiles take the lengths of these same lists, so a change to a
 * filter here changes the figures too.
 */
import type {
  FleetBattery,
  FleetBike,
  SummaryClient,
  SummaryListKind,
} from '@tavo/contract/schemas/staff-metrics';
import { weekdayIndex } from '@tavo/domain/calendar';
import { MAINTENANCE_SOON_DAYS } from '@tavo/domain/maintenance-marks';
import { DAY_MS, nskDaysBetween, nskDayStart } from '@tavo/domain/park-time';
import { nskCalendarDay } from '@tavo/domain/rent-terms';
import type { Park } from '../../park';
import { crmState, rentedBikes } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { runningRentOf, type Unit, unitState } from '../../records/units';

export function summaryClients(park: Park, kind: SummaryListKind): SummaryClient[] {
  const now = park.clock.now();
  // Steps back from the start of today to the start of this week's Monday: on a Wednesday
  // weekdayIndex gives 2, so two days are taken off.
  const monday = nskDayStart(now) - weekdayIndex(nskCalendarDay(now)) * DAY_MS;
  // A rider without clientSince gets 0 as createdAt and so never counts as new this week. For the
  // other kind, riders with no due date drop out.
  return park.accounts
    .riders()
    .map((account) => {
      const { name, verified, clientSince } = account.rider;
      const dates = rentedBikes(rentsOf(park, account), now).map(({ at }) => at.dueAt);
      // With several bikes on rent the earliest due date counts. Math.min of nothing is Infinity,
      // so an empty list has to be caught and given as null.
      const maintenanceDueAt = dates.length > 0 ? Math.min(...dates) : null;
      return {
        riderId: account.id,
        name,
        phone: account.phone,
        verified,
        createdAt: clientSince ?? 0,
        maintenanceDueAt,
      };
    })
    .filter(({ createdAt, maintenanceDueAt: dueAt }) =>
      kind === 'newWeek'
        ? createdAt >= monday
        : dueAt !== null && nskDaysBetween(now, dueAt) <= MAINTENANCE_SOON_DAYS,
    );
}

export const allRepairs = (park: Park) => park.units.flatMap(({ repairs }) => repairs);

/**
 * Does no branch filtering itself: the caller passes the units that are to count.
 */
export function fleetOf(park: Park, units: readonly Unit[]) {
  // Outside the workshop the spread of null adds nothing, so workshopStage is missing from the
  // bike and not null.
  const bikeView = (unit: Unit): FleetBike => ({
    ...unitView(park, unit),
    modelId: unit.modelId,
    inRepair: unit.workshop !== null,
    ...(unit.workshop && { workshopStage: unit.workshop.stage }),
  });
  return {
    bikes: units.filter(({ kind }) => kind === 'bike').map(bikeView),
    batteries: units.filter(({ kind }) => kind === 'battery').map((unit) => unitView(park, unit)),
  };
}

function unitView(park: Park, unit: Unit): FleetBattery {
  const rent = runningRentOf(park, unit);
  // Whether a rent is overdue is judged against the current clock, so the same rent can change its
  // answer between two calls without any write.
  return {
    id: unit.id,
    title: unit.title,
    state: unitState(park, unit),
    rent: rent
      ? {
          startsAt: rent.startsAt,
          endsAt: rent.endsAt,
          clientName: rent.client.name,
          overdue: crmState(rent, park.clock.now()) === 'OVERDUE',
        }
      : null,
  };
}

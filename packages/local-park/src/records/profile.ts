/*
 * Builds a rider's card from his account and the rents he has running. One reading of the clock is
 * handed down to the helpers, so the dates and states on a card agree. The main rent fills the
 * single bike fields, while the lists cover his other running rents too. Overrides set on the
 * account are spread last, so they win over whatever was worked out.
 */
import type { Me, MeBattery, MeRent, RentWeekly } from '@tavo/contract/schemas/me';
import type { OrderRider } from '@tavo/contract/schemas/orders';
import { parseBatteryName } from '@tavo/domain/battery-names';
import { rentStateCode } from '@tavo/domain/crm-rent';
import { earliestBikeMaintenance } from '@tavo/domain/maintenance-marks';
import { nskDaysBetween } from '@tavo/domain/park-time';
import type { WeeklyPlan } from '@tavo/domain/weekly-rent';
import type { Park } from '../park';
import { isRider, type Rider } from './accounts';
import {
  batteriesOf,
  bikesOf,
  crmState,
  mainRent,
  paidUntil,
  rentedBikes,
  rentSums,
  rentUnitView,
  weeklyPlanOf,
} from './rent-figures';
import { type Rent, rentsOf } from './rents';

/** The most that the profile's lists hold. */
const LIST_MAX = 10;
const MONTH_DAYS = 30;

/** The rider's card, with the rent fields worked out from the CRM as it stands now. */
export function profileOf(park: Park, account: Rider): Me {
  const now = park.clock.now();
  const running = rentsOf(park, account).filter(({ ended }) => !ended);
  const main = mainRent(running);
  // The rents come newest first and the main one is the oldest with a bike, so left in place it
  // could be cut by `LIST_MAX`: with eleven running, it may well be the eleventh.
  const rents = main ? [main, ...running.filter((rent) => rent !== main)] : running;
  const batteries = rents.flatMap((rent) => batteryViews(rent, rent === main, now));
  return {
    ...account.rider,
    phone: account.phone,
    ...mainRentFields(main, now),
    ...maintenanceFields(rents, now),
    rents: rents.slice(0, LIST_MAX).map((rent) => rentView(rent, rent === main, now)),
    batteries: batteries.slice(0, LIST_MAX),
    ...account.profileOverrides,
  };
}

/** How orders, tickets and SOS calls name their rider to staff; null once he is deleted. */
export function riderBrief(park: Park, id: string): OrderRider | null {
  const account = park.accounts.byId(id);
  if (!isRider(account)) return null;
  // Goes through the full card, because `bikeId` comes from the main rent and overrides may change
  // the rest.
  const { name, phone, riderCode, bikeId } = profileOf(park, account);
  return { id, name, phone, riderCode, bikeId };
}

/**
 * Its keys also type the result of `mainRentFields`, so a field added here has to be filled there
 * too.
 */
const NO_RENT = {
  bikeId: null,
  bikeTitle: null,
  battery: false,
  rentStartedAt: null,
  rentEndsAt: null,
  rentTerm: null,
  rentWeekly: null,
  renewals: 0,
  maintenanceDone: 0,
};

function mainRentFields(rent: Rent | undefined, now: number): Pick<Me, keyof typeof NO_RENT> {
  const [bike] = rent ? bikesOf(rent) : [];
  if (!rent || !bike) return NO_RENT;
  const plan = weeklyPlanOf(rent, now);
  const rentEndsAt = paidUntil(rent, now);
  // 91 paid days round to 3 months, which makes 2 renewals below; 14 days round to 0, and only the
  // `Math.max` keeps that from becoming -1.
  const months = Math.round(nskDaysBetween(rent.startsAt, rentEndsAt) / MONTH_DAYS);
  return {
    bikeId: bike.modelId,
    bikeTitle: bike.title,
    battery: batteriesOf(rent).length > 0,
    rentStartedAt: rent.startsAt,
    rentEndsAt,
    rentTerm: plan ? 'week' : rent.term,
    rentWeekly: plan && weeklyView(plan),
    renewals: Math.max(0, months - 1),
    maintenanceDone: bike.marks.length,
  };
}

/**
 * Leaves out two fields of the plan; its `paidUntil` already reaches the card as `rentEndsAt`.
 */
const weeklyView = ({ paidUntil, overdueRub, ...shown }: WeeklyPlan): RentWeekly => shown;

function maintenanceFields(rents: readonly Rent[], now: number) {
  // Kept whole here, so that the earliest overdue date is sought among all the bikes and not just
  // the listed ones.
  const bikes = rentedBikes(rents, now);
  return {
    maintenanceOverdueSince: earliestBikeMaintenance(bikes)?.at.overdueSince ?? null,
    bikeMaintenance: bikes.slice(0, LIST_MAX).map(({ rent, bike, at }) => ({
      unitId: bike.unitId,
      bikeTitle: bike.title,
      ...at,
      rentEndsAt: rent.endsAt,
    })),
  };
}

function rentView(rent: Rent, main: boolean, now: number): MeRent {
  return {
    main,
    startsAt: rent.startsAt,
    endsAt: rent.endsAt,
    paidUntil: paidUntil(rent, now),
    ...rentSums(rent),
    state: rentStateCode(crmState(rent, now)),
    units: rent.items.map(rentUnitView),
  };
}

/** A battery outside the main rent is not extended with it, so it carries its own dates. */
function batteryViews(rent: Rent, main: boolean, now: number): MeBattery[] {
  const { startsAt, endsAt } = rent;
  const { totalRub: sumRub, paidRub } = rentSums(rent);
  const own = main ? null : { startsAt, endsAt, sumRub, paidRub, paidUntil: paidUntil(rent, now) };
  return batteriesOf(rent).map(({ title }) => ({ ...parseBatteryName(title), rent: own }));
}

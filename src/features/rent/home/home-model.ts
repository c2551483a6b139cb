/*
 * Turns the rider's profile and a given time into the texts, numbers and flags that the home tab
 * draws. The bike is looked up first, and the rent model is built only for a rider with a bike and
 * a start date. The big counter, the maintenance tile and the rent bar all read that one rent
 * model, so they agree with each other. Where there is no rent model, the counter and the bar are
 * null and the tile falls back to its pending text.
 */
import type { Me } from '@tavo/contract/schemas/me';
import { daysBetween, fmtShort, plural } from '@tavo/domain/calendar';
import { bikeById, bikeSubline } from '@tavo/domain/model-cards';
import { PROMOS } from '@tavo/domain/promotions';
import { findBikeTariff } from '@tavo/domain/tariffs';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { promoWord } from '@/features/account/bonuses/promo-views';
import { own3dKey } from '@/features/content/look/bike-media';
import { ru } from '@/i18n';
import { leftText, type RentModel, rentModel } from '../rent/rent-model';
import { meRentsView } from '../rent/rents-views';

export type HomeModel = ReturnType<typeof homeModel>;

/**
 * Only 'shown' carries a date; a reader must check kind before touching the other fields.
 */
export type MaintenanceTile =
  | { kind: 'pending'; text: string }
  | { kind: 'notNeeded' }
  | { kind: 'shown'; date: string; label: string; sub: string };

const texts = ru.home;
const weeklyTexts = ru.weekly221;

/**
 * All that the home tab says about the rider's situation. While nobody can tell whether he has booked,
 * it invites him to nothing.
 */
export function homeModel(me: Me, now: number, areOrdersUnknown = false) {
  const tariff = findBikeTariff(me.bikeId);
  const bike = tariff && bikeById(tariff.id);
  // An end of rent is enough: a rider whose bikeId matches no tariff still has a bike here, and
  // its name then comes from bikeTitle or the "unknown" text.
  const hasBike = bike !== null || me.rentEndsAt !== null;
  const bikeName =
    bike?.name ?? (me.bikeTitle ? unitDisplayTitle(me.bikeTitle) : texts.rentBikeUnknown);
  const rent = hasBike && me.rentStartedAt !== null ? rentModel(me, now) : null;
  // A paid-off weekly rent has nothing left to count, so the hero and the bar get null. The
  // maintenance tile reads `rent` instead and stays.
  const counted = rent?.weekly?.isPaidOff ? null : rent;
  const rents = meRentsView(me.rents);
  const pending: MaintenanceTile = {
    kind: 'pending',
    text: hasBike ? texts.toPendingRented : texts.toPendingNoBike,
  };
  // Used only when hasBike is false. With the orders unknown it keeps the top line of a rented
  // bike, so the title does not claim that there is none.
  const withoutBike = areOrdersUnknown
    ? {
        titleTop: texts.titleRentedTop,
        titleBottom: texts.titleUnknownBottom,
        coverLabel: texts.coverUnknown,
      }
    : {
        titleTop: texts.titleNoBikeTop,
        titleBottom: texts.titleNoBikeBottom,
        coverLabel: texts.coverFuture,
      };
  // `covered` is true without a bike even for a verified rider, and with a bike until he is
  // verified. `rentUnits` becomes null when there is neither a main rent nor a parallel one, so an
  // empty list is not passed on.
  return {
    hasBike,
    ...(hasBike
      ? { titleTop: texts.titleRentedTop, titleBottom: bikeName, coverLabel: texts.coverWaiting }
      : withoutBike),
    bikeSub: bike ? bikeSubline(bike) : '',
    verified: me.verified,
    covered: !hasBike || !me.verified,
    modelKey: own3dKey(tariff?.id ?? null),
    battery: hasBike && me.battery,
    hero: counted && heroCounter(counted),
    to: rent ? maintenanceTile(rent) : pending,
    rentBar: counted && rentBar(counted),
    promoCount: PROMOS.length,
    promoWord: promoWord(PROMOS.length),
    rentUnits: rents && (rents.main || rents.parallel.length > 0) ? rents : null,
  };
}

const word = (days: number) => plural(days, ...ru.home.dayWords);

/** The big number with its two lines. */
function countdown({ state, period, weekly }: RentModel) {
  const { daysLeft, overdueDays } = state;
  // Weekly rents have their own wording for the last day, the active state and the lower line of
  // an overdue rent. The upcoming state and the upper overdue line are common to both.
  const own = weekly ? weeklyTexts : texts;
  switch (state.status) {
    case 'overdue':
      return {
        num: overdueDays,
        top: texts.heroOverdueTop(word(overdueDays)),
        bottom: own.heroOverdueBottom,
      };
    case 'lastDay':
      return {
        num: 0,
        top: own.heroLastDayTop,
        bottom: own.heroLastDayBottom,
      };
    case 'upcoming':
      return {
        num: daysLeft,
        top: texts.heroUpcomingTop(word(daysLeft)),
        bottom: texts.heroUpcomingBottom(fmtShort(period.start)),
      };
    case 'active':
      return {
        num: daysLeft,
        top: own.heroActiveTop(word(daysLeft)),
        bottom: own.heroActiveBottom,
      };
  }
}

function heroCounter(rent: RentModel) {
  const { num, top, bottom } = countdown(rent);
  const untilLabel = rent.weekly ? weeklyTexts.untilLabel : texts.rentUntilLabel;
  return { num, top, bottom, endShort: fmtShort(rent.period.end), untilLabel };
}

function rentBar(rent: RentModel) {
  const { period, state, weekly } = rent;
  // A weekly rent draws its range from the start of the current week, others from the start of the
  // period.
  const from = weekly?.weekStart ?? period.start;
  const range = `${fmtShort(from)} — ${fmtShort(period.end)}`;
  // A span of exactly 7 days still takes barRange; from 8 days on it is barRangeAhead. The choice
  // matters only for weekly rents.
  const weeklyLabel =
    daysBetween(from, period.end) > 7 ? weeklyTexts.barRangeAhead : weeklyTexts.barRange;
  return {
    label: weekly ? weeklyLabel(range) : texts.barRange(range),
    range,
    pct: state.progressPercent,
    used: state.daysUsed,
    left: leftText(rent),
    overdue: state.status === 'overdue',
  };
}

function maintenanceTile({ maintenanceOverdue, plan, today, bikes }: RentModel): MaintenanceTile {
  // With two bikes or more the lower line also names the first one, or a stock title if it has
  // none. For a single bike or no list this stays null and the line is left as it is.
  const firstOfSeveral =
    bikes && bikes.length > 1 ? (bikes[0]?.title ?? ru.r2210.bikeNoTitle) : null;
  const shown = (day: Date, label: string, sub: string): MaintenanceTile => ({
    kind: 'shown',
    date: fmtShort(day),
    label,
    sub: firstOfSeveral === null ? sub : ru.r2210.toHomeBike(sub, firstOfSeveral),
  });

  // Overdue maintenance goes first, whatever the plan says; the next two checks then leave only a
  // plan with a firm date.
  if (maintenanceOverdue)
    return shown(maintenanceOverdue, texts.toOverdueLabel, texts.toOverdueSub);
  if (plan.when === 'notNeeded') return { kind: 'notNeeded' };
  if (plan.when === 'ifExtended')
    return shown(plan.date, texts.toIfExtendedLabel, texts.toIfExtendedSub);
  // Zero days, or a date already behind, reads as today; a count is shown from 1 day on.
  const days = daysBetween(today, plan.date);
  return shown(plan.date, texts.toLabel, days > 0 ? texts.toIn(days) : ru.r2210.toToday);
}

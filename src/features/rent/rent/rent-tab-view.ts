/*
 * Turns the rider's profile and the current moment into the texts and flags of the rent tab.
 * `rentTab` first sorts out riders without a rent or without usable dates, then builds one
 * `RentModel`, from which the extension, the maintenance cards and the calendar lines are all
 * derived, so they agree on the same day. Rents and batteries come from the profile directly, and
 * listed rents take the place of the separate battery lines. The small functions below return null
 * for a line that has nothing to tell.
 */
import type { Me, MeBattery } from '@tavo/contract/schemas/me';
import { fmtDayMonth, fmtLong, fmtShort, plural } from '@tavo/domain/calendar';
import { rubText } from '@tavo/domain/money';
import { nskShortDayText } from '@tavo/domain/park-time';
import { findBikeTariff } from '@tavo/domain/tariffs';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';
import { extendLabel, type ExtendSheetView, extendSheetView } from './extend-views';
import { type MaintenanceBlockView, toBlocks } from './maintenance-views';
import { leftText, periodEndPhrase, type RentModel, rentModel } from './rent-model';
import {
  batteryTitle,
  meRentsView,
  type ParallelRent,
  partlyPaidDue,
  type RentComposition,
} from './rents-views';

const { rent, weekly221, buyout226 } = ru;

export interface BatteryRentCard {
  key: string;
  title: string;
  line: string;
}

export interface KnownRentView {
  kind: 'known';
  model: RentModel;
  range: string;
  extendNote: string;
  used: string;
  left: string;
  pct: number;
  overdue: boolean;
  /** Null when nothing is left to pay. */
  extendLabel: string | null;
  toBikes: MaintenanceBlockView[];
  calTitle: string;
  /**
   * Opens with the same words as `left`, followed by the state of the next maintenance visit.
   */
  calSub: string;
  extend: ExtendSheetView;
  buyout: string | null;
  paidLine: string | null;
  /**
   * Null unless both the paid and the total number of weeks are known.
   */
  weeksLine: string | null;
  batteryLine: string | null;
  batteryRents: BatteryRentCard[];
  units: RentComposition | null;
  parallelRents: ParallelRent[];
}

/** `unknown`: the rider has a bike, but the park hasn't told both dates of its rent. */
export type RentTabView = { kind: 'none' } | { kind: 'unknown' } | KnownRentView;

/**
 * The order of the checks matters: `none` needs both a missing tariff and a missing end date, so a
 * rider with either one goes on to the model and gets `unknown` if that can't be built.
 * `arePricesKnown` affects just the extension.
 */
export function rentTab(me: Me, now: number, arePricesKnown = true): RentTabView {
  if (!findBikeTariff(me.bikeId) && me.rentEndsAt === null) return { kind: 'none' };
  const model = rentModel(me, now);
  if (!model) return { kind: 'unknown' };

  const { period, state, weekly } = model;
  const left = leftText(model);
  const extend = extendSheetView(me, model, arePricesKnown);
  // Null just when the profile has no `rents` field. An empty list gives an object, which is
  // truthy, so the batteries below are hidden then too.
  const rents = meRentsView(me.rents);
  // Where the rents are listed, their units show the batteries.
  const batteries = rents ? [] : (me.batteries ?? []);
  // These share one line of text; the batteries with a rent of their own get a card each from
  // `batteryRentCards`, which skips the ones kept here. No battery appears in both places.
  const ownBatteries = batteries.filter((battery) => battery.rent === null);
  // A weekly rent's range starts at `weekStart`, the paid stretch around today, and other rents
  // show the whole period. For a buyout paid to 22 September, that gives 8 to 22 September when
  // today is the 10th.
  return {
    kind: 'known',
    model,
    range: `${fmtShort(weekly?.weekStart ?? period.start)} — ${fmtShort(period.end)}`,
    extendNote: weekly ? weekly221.eyebrow : rent.firstPeriod,
    used: rent.used(state.daysUsed),
    left,
    pct: state.progressPercent,
    overdue: state.status === 'overdue',
    extendLabel: extendLabel(extend, model),
    toBikes: toBlocks(model),
    calTitle: periodEndPhrase(model),
    calSub: calendarSubtitle(model, left),
    extend,
    buyout: weekly?.buyoutEndsAt ? weekly221.buyoutUntil(fmtLong(weekly.buyoutEndsAt)) : null,
    paidLine: paidLine(model),
    weeksLine: weeksLine(model),
    batteryLine: ownBatteries.map(batteryTitle).join(', ') || null,
    batteryRents: batteryRentCards(batteries),
    units: rents?.main ?? null,
    parallelRents: rents?.parallel ?? [],
  };
}

/**
 * A missed visit comes first, whatever the plan says. Otherwise a plan that isn't needed has no
 * date to show, and the remaining cases differ just in whether the date holds as it is or after an
 * extension.
 */
function calendarSubtitle({ maintenanceOverdue, plan }: RentModel, left: string): string {
  if (maintenanceOverdue) return rent.calSubToOverdue(left, fmtDayMonth(maintenanceOverdue));
  if (plan.when === 'notNeeded') return rent.calSubNoTo(left);
  const text = plan.when === 'ifExtended' ? rent.calSubToIfExtended : rent.calSubTo;
  return text(left, fmtDayMonth(plan.date));
}

/**
 * Needs a weekly contract, so a plain rent has no such line. With no next payment, the line may
 * close with the note that all is paid; with one, it names the day and, where the weekly price is
 * known, the sum.
 */
function paidLine({ weekly, period }: RentModel): string | null {
  if (!weekly?.contract) return null;
  const { nextPayment } = weekly.contract;
  const paidUntil = buyout226.paidUntil(fmtShort(period.end));
  if (!nextPayment) return joinFacts(paidUntil, weekly.isPaidOff && buyout226.allPaid);
  return joinFacts(
    paidUntil,
    buyout226.nextPayment(fmtShort(nextPayment)),
    weekly.weekRub !== null && rubText(weekly.weekRub),
  );
}

function weeksLine({ weekly }: RentModel): string | null {
  if (!weekly || weekly.paidWeeks === null || weekly.totalWeeks === null) return null;
  // The noun follows the total and not the paid count: in "3 из 10 недель" its form is chosen for
  // 10.
  const word = plural(weekly.totalWeeks, ...buyout226.weekWords);
  return buyout226.weeksPaid(weekly.paidWeeks, weekly.totalWeeks, word);
}

/** The batteries that are rented on their own. */
export function batteryRentCards(batteries: readonly MeBattery[] = []): BatteryRentCard[] {
  return batteries.flatMap((battery, index) => {
    if (!battery.rent) return [];
    // The day the battery is paid to wins over the planned end of its rent; with neither, the line
    // holds the payment alone.
    const until = battery.rent.paidUntil ?? battery.rent.endsAt;
    return {
      key: `${battery.number ?? battery.short}:${index}`,
      title: batteryTitle(battery),
      line: joinFacts(
        until !== null && buyout226.batteryUntil(nskShortDayText(until)),
        batteryPaidText(battery.rent),
      ),
    };
  });
}

/**
 * With 600 paid of 1 200 the text names both sums. Once the payment reaches the sum, or the sum
 * isn't known, just the paid amount is told; an unknown payment gives no text.
 */
function batteryPaidText(sums: NonNullable<MeBattery['rent']>): string | null {
  if (sums.paidRub === null) return null;
  const paid = rubText(sums.paidRub);
  const due = partlyPaidDue(sums);
  return due === null ? buyout226.batteryPaid(paid) : buyout226.batteryPaidOf(paid, rubText(due));
}

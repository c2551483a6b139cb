/*
 * Turns the rents of a profile into titles and money lines for display. `meRentsView` picks the
 * main rent, treats the others as parallel and drops those with nothing to show; each rent passes
 * through `unitPlates` for its units and `rentTotals` for its sums. Null stands for "no text"
 * throughout, which lets the views skip a line with a simple check. `batteryTitle` and
 * `partlyPaidDue` also serve the battery cards of the rent tab.
 */
import type { MeRent, RentStateCode, RentUnit } from '@tavo/contract/schemas/me';
import { batteryShortLabel, type ParsedBattery } from '@tavo/domain/battery-names';
import { rentStateCode } from '@tavo/domain/crm-rent';
import { rubText } from '@tavo/domain/money';
import { nskShortDayText } from '@tavo/domain/park-time';
import { capitalize, collapseSpaces, joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';

const { batch227 } = ru;

export interface UnitPlate {
  key: string;
  kind: RentUnit['kind'];
  title: string;
  money: string | null;
}

export interface RentTotals {
  total: string | null;
  diff: string | null;
}

export interface RentComposition extends RentTotals {
  plates: UnitPlate[];
}

export interface ParallelRent extends RentComposition {
  key: string;
  term: string | null;
  overdue: boolean;
}

export interface MeRentsView {
  main: RentComposition | null;
  parallel: ParallelRent[];
}

interface RentSums {
  sumRub: number | null;
  /** After discounts. Absent where the server doesn't send it; null where the CRM has none. */
  totalRub?: number | null;
  paidRub: number | null;
}

/**
 * Facts that are null or false drop out, and when none is left the empty text becomes null.
 * Capitalizing comes after joining, so the same fact can open a line or follow another: "Внесено 2
 * 400 ₽", but "4 800 ₽ · внесено 0 ₽".
 */
const sentence = (...facts: Parameters<typeof joinFacts>) =>
  capitalize(joinFacts(...facts)) || null;

export function batteryTitle(battery: ParsedBattery): string {
  return ru.buyout226.battery(batteryShortLabel(battery));
}

export function unitTitle(unit: RentUnit): string {
  // Collapsing first makes a name of nothing but spaces empty, so that `||` can replace it with
  // the stock title. A battery gets the cleaned name too, but its label is built from number and
  // capacity where those are known.
  const short = collapseSpaces(unit.short);
  const title =
    unit.kind === 'battery' ? batteryTitle({ ...unit, short }) : short || batch227.unitNoTitle;
  return unit.count > 1 ? batch227.unitCount(title, unit.count) : title;
}

export function unitPlates(units: readonly RentUnit[] = []): UnitPlate[] {
  return units.map((unit, index) => ({
    key: `${unit.kind}:${unit.number ?? unit.short}:${index}`,
    kind: unit.kind,
    title: unitTitle(unit),
    money: sentence(unit.sumRub !== null && rubText(unit.sumRub), paidFact(unit.paidRub)),
  }));
}

/** A record without the field `totalRub` has no summary lines. */
export function rentTotals({ sumRub, totalRub, paidRub }: RentSums): RentTotals {
  // Undefined and null differ here: an absent field ends the summary, while null leaves out the
  // total and still tells what was paid.
  if (totalRub === undefined) return { total: null, diff: null };
  // Both sums must be known, and a total equal to or above the sum isn't a discount. With 5 000
  // and 4 500 the second line shows the sum and the 500 ₽ between them.
  const isDiscounted = sumRub !== null && totalRub !== null && sumRub > totalRub;
  return {
    total: sentence(totalRub !== null && batch227.total(rubText(totalRub)), paidFact(paidRub)),
    diff: isDiscounted
      ? sentence(batch227.sum(rubText(sumRub)), batch227.discount(rubText(sumRub - totalRub)))
      : null,
  };
}

function paidFact(paidRub: number | null): string | null {
  return paidRub === null ? null : batch227.paid(rubText(paidRub));
}

/** The sum due of a rent that is paid in part; null when it is paid up or its sums aren't known. */
export function partlyPaidDue({ sumRub, totalRub = sumRub, paidRub }: RentSums): number | null {
  // The default replaces an absent `totalRub` with `sumRub`, but not a null one, which gives null.
  // For example, 600 paid of 1 200 returns 1 200, the full sum and not the remaining 600.
  return totalRub !== null && paidRub !== null && totalRub > paidRub ? totalRub : null;
}

const STATE_WORDS: Record<RentStateCode, string | null> = {
  in_progress: batch227.stateInProgress,
  overdue: batch227.stateOverdue,
  closed: batch227.stateClosed,
  canceled: batch227.stateCanceled,
  other: null,
};

export function rentStateWord(
  code: RentStateCode | null | undefined,
  raw: string | null = null,
): string | null {
  // The raw CRM text is parsed just when there is no code. The last `?? null` also covers a code
  // at run time that the table has no entry for.
  return STATE_WORDS[code ?? rentStateCode(raw)] ?? null;
}

export function isEmptyComposition({ plates, total, diff }: RentComposition): boolean {
  return plates.length === 0 && total === null && diff === null;
}

/** Null when the profile lists no rents at all, which is not the same as an empty list. */
export function meRentsView(rents: readonly MeRent[] | undefined): MeRentsView | null {
  // Callers rely on this difference: with null the rent tab falls back to its battery lines, with
  // an empty list it doesn't.
  if (!rents) return null;
  // The first main rent wins. Any further one is left out altogether, since the filter below keeps
  // only rents that aren't main.
  const mainRent = rents.find(({ main }) => main);
  const main = mainRent && compositionOf(mainRent);
  return {
    main: main && !isEmptyComposition(main) ? main : null,
    parallel: rents
      .filter((rent) => !rent.main)
      .map(parallelRent)
      .filter((rent) => !isEmptyComposition(rent)),
  };
}

function compositionOf(rent: MeRent): RentComposition {
  return { plates: unitPlates(rent.units), ...rentTotals(rent) };
}

function parallelRent(rent: MeRent, index: number): ParallelRent {
  // The day it is paid to comes before the planned end, as in "До 12 сен" for a rent that ends on
  // the 30th.
  const until = rent.paidUntil ?? rent.endsAt;
  const overdue = rent.state === 'overdue';
  return {
    ...compositionOf(rent),
    key: `rent:${rent.startsAt ?? 'none'}:${index}`,
    term: sentence(
      until !== null && batch227.until(nskShortDayText(until)),
      overdue && batch227.stateOverdue,
    ),
    overdue,
  };
}

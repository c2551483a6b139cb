/*
 * Turns the fleet response into what the sheet draws: filtered bikes, groups by model, the
 * workshop sum, and rows of a title with a line of facts. Bikes pass through filterFleet,
 * fleetGroups and then bikeRow, while batteries go straight through batteryRows. Both kinds of row
 * get their facts from metaLine. The arrays passed in are left unchanged.
 */
import type { FleetBike, FleetResponse } from '@tavo/contract/schemas/staff-metrics';
import { compareRussian } from '@tavo/domain/alphabet';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { findBikeTariff } from '@tavo/domain/tariffs';
import { joinFacts } from '@tavo/domain/text';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { workshopLine, workshopStageWord, workshopTotals } from '@tavo/domain/workshop-totals';
import { ru } from '@/i18n';
import { modelName } from '../panel/model-name';

const texts = ru.fleet221;

/**
 * This order is also the order of the sheet's tabs. A new view needs a label and an empty text
 * under the same key, and its own branch in filterFleet, or it will list the whole fleet.
 */
export const FLEET_VIEWS = ['rented', 'free', 'repair', 'battery', 'all'] as const;
export type FleetView = (typeof FLEET_VIEWS)[number];

export interface FleetGroup {
  /** The model's id; empty for the bikes without one. */
  key: string;
  title: string;
  count: number;
  bikes: FleetBike[];
}

export interface FleetSheetRow {
  id: string;
  title: string;
  overdue: boolean;
  meta: string;
}

/**
 * Repair is judged by `inRepair` and not by `state`: a rented bike in repair is listed under both
 * repair and rented, while a free one in repair is left out of free. `battery` and `all` fall
 * through to a copy of the whole list.
 */
export function filterFleet(bikes: readonly FleetBike[], view: FleetView): FleetBike[] {
  if (view === 'repair') return bikes.filter(({ inRepair }) => inRepair);
  if (view === 'rented') return bikes.filter(({ state }) => state === 'rented');
  if (view === 'free') return bikes.filter(({ state, inRepair }) => state === 'free' && !inRepair);
  return [...bikes];
}

/** Null unless every bike in the workshop has a stage: the sum would not add up. */
export function fleetWorkshopLine(bikes: readonly FleetBike[]): string | null {
  const stages = filterFleet(bikes, 'repair').map(({ workshopStage }) => workshopStage);
  if (stages.length === 0 || stages.some((stage) => !stage)) return null;
  return workshopLine(workshopTotals(stages), texts.workshopHead);
}

/**
 * The tariff's name without its leading brand word, or the bare id when no tariff matches: `u9-52`
 * gives `U9 52ah`, `x` stays `x`.
 */
const groupName = (key: string) =>
  key === '' ? texts.otherModel : (findBikeTariff(key)?.name ?? key).replace(/^ZEVOVO\s+/i, '');

/** The largest group first, the bikes without a model last. */
export function fleetGroups(bikes: readonly FleetBike[]): FleetGroup[] {
  const keyOf = ({ modelId }: FleetBike) => modelId ?? '';
  // Groups are ordered by the modelless flag, then by size, then by name. With two bikes of `x`,
  // one of `u9-52` and three without a model, the result is `x`, `u9-52`, modelless.
  return [...new Set(bikes.map(keyOf))]
    .map((key) => {
      // filter makes a new array, so the in-place sort does not reorder the caller's list.
      const own = bikes
        .filter((bike) => keyOf(bike) === key)
        .sort((a, b) => compareRussian(a.title, b.title));
      const count = own.length;
      return { key, title: texts.modelCount(groupName(key), count), count, bikes: own };
    })
    .sort(
      (a, b) =>
        Number(a.key === '') - Number(b.key === '') ||
        b.count - a.count ||
        compareRussian(groupName(a.key), groupName(b.key)),
    );
}

/**
 * A missing time gives false, which joinFacts leaves out. The typeof test, unlike a truthiness
 * test, lets a timestamp of 0 through.
 */
const timePart = (at: number | null | undefined, text: (when: string) => string) =>
  typeof at === 'number' && text(fmtDayMonthTime(new Date(at)));

/**
 * Serves bikes and batteries alike, hence the type without `modelId`: the caller passes the first
 * fact as `what`. The word for free appears only when there is no rent, and the stage only for a
 * unit in repair that has one.
 */
function metaLine(
  what: string | null,
  { state, rent, inRepair, workshopStage }: Omit<FleetBike, 'modelId'>,
) {
  return joinFacts(
    what,
    inRepair && workshopStage && ru.workshop5.stageLine(workshopStageWord(workshopStage)),
    rent?.clientName,
    timePart(rent?.startsAt, texts.issued),
    timePart(rent?.endsAt, ru.staff.until),
    !rent && state === 'free' && ru.fleetUnit.state.free,
  );
}

export const fleetBikeMeta = (bike: FleetBike) =>
  metaLine(bike.modelId === null ? null : modelName(bike.modelId), bike);

export function bikeRow(bike: FleetBike): FleetSheetRow {
  const overdue = bike.rent?.overdue ?? false;
  return { id: bike.id, title: unitDisplayTitle(bike.title), overdue, meta: fleetBikeMeta(bike) };
}

/**
 * Null batteries become an empty list. These rows never carry the overdue mark, though a battery's
 * rent still shows in its facts.
 */
export function batteryRows({ batteries }: FleetResponse): FleetSheetRow[] {
  return (batteries ?? []).map((battery) => ({
    id: battery.id,
    title: unitDisplayTitle(battery.title),
    overdue: false,
    meta: metaLine(texts.extraBattery, battery),
  }));
}

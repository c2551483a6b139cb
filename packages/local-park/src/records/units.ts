import { randomUUID } from 'node:crypto';
import type { RentUnit } from '@tavo/contract/schemas/me';
import type { RepairRecord, UnitItem } from '@tavo/contract/schemas/staff-metrics';
import type { WorkshopStage } from '@tavo/contract/schemas/workshop';
import {
  type BATTERY_SERIES,
  batteryStockKey,
  isCountedLine,
  U2_PRO_UNIT_NUMBERS,
} from '@tavo/domain/bike-stock';
import { findBikeVariant } from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import type { Park } from '../park';
import { signatureOf } from '../telling/audit';
import { toStaff } from '../telling/events';
import type { Staff } from './accounts';
import { DEFAULT_BRANCH_ID } from './branches';
import { addNewestFirst } from './newest-first';

export type BatterySeries = (typeof BATTERY_SERIES)[number];

/** A bike, a battery or another thing that the park rents out. */
export interface Unit {
  /** Digits only. */
  id: string;
  kind: RentUnit['kind'];
  /** As the CRM writes it: "аренда ZEVOVO U5 аа104", "АКБ №12 (45 А·ч)". */
  title: string;
  modelId: string | null;
  /** What the showroom counts it under. */
  stockKey: string | null;
  branchId: string;
  /** Neither free nor rented: written off, or kept for the staff. */
  withdrawn: boolean;
  /** `stageAt` is null while the unit is in the stage that it came in with. */
  workshop: { stage: WorkshopStage; since: number; stageAt: number | null } | null;
  /** Newest first. */
  repairs: RepairRecord[];
}

export type UnitCard = Pick<Unit, 'kind' | 'title'> & Partial<Omit<Unit, 'id' | 'repairs'>>;

export function bikeCard(park: Park, modelId: string): UnitCard {
  const bikes = park.units.filter(({ kind }) => kind === 'bike');
  const ofModel = bikes.filter((bike) => bike.modelId === modelId);
  const listedNumber = isCountedLine(modelId) ? U2_PRO_UNIT_NUMBERS[ofModel.length] : undefined;
  const name = shortModelName(findBikeVariant(modelId)?.name ?? modelId);
  const title = `аренда ${name} ${listedNumber ?? `аа${101 + bikes.length}`}`;
  return { kind: 'bike', title, modelId, stockKey: modelId };
}

export function batteryCard(park: Park, series: BatterySeries): UnitCard {
  const number = park.units.filter(({ kind }) => kind === 'battery').length + 1;
  const title = `АКБ №${number} (${Number.parseInt(series)} А·ч)`;
  return { kind: 'battery', title, stockKey: batteryStockKey(series) };
}

/** One that can be handed out now. */
export const freeUnit = (park: Park, stockKey: string) =>
  park.units.find((unit) => unit.stockKey === stockKey && isBookable(park, unit));

/** A unit new to the park: `addUnit(park, bikeCard(park, 'u5-45'))`. If free, it can be booked. */
export function addUnit(park: Park, card: UnitCard): Unit {
  const unit: Unit = {
    id: String(1001 + park.units.length),
    modelId: null,
    stockKey: null,
    branchId: DEFAULT_BRANCH_ID,
    withdrawn: false,
    workshop: null,
    repairs: [],
    ...card,
  };
  park.units.push(unit);
  return unit;
}

export const unitById = (park: Park, id: string | null) =>
  park.units.find((unit) => unit.id === id);

/** Newest first; only the first may be running. */
export const rentsOfUnit = (park: Park, { id }: Unit) =>
  park.rents.filter(({ items }) => items.some(({ unitId }) => unitId === id));

export const runningRentOf = (park: Park, unit: Unit) =>
  rentsOfUnit(park, unit).find(({ ended }) => !ended);

/** As the CRM sees it: a unit in the workshop is free or rented all the same. */
export function unitState(park: Park, unit: Unit): UnitItem['state'] {
  if (runningRentOf(park, unit)) return 'rented';
  return unit.withdrawn ? 'other' : 'free';
}

const isBookable = (park: Park, unit: Unit) => !unit.workshop && unitState(park, unit) === 'free';

/** Into the workshop, on to another stage, or out with null. It leaves the unit's rent running. */
export function setStage(park: Park, unit: Unit, stage: WorkshopStage | null) {
  const now = park.clock.now();
  const { workshop } = unit;
  unit.workshop = stage && { stage, since: workshop?.since ?? now, stageAt: workshop && now };
  park.events.send(toStaff, 'workshop.updated', { id: unit.id });
}

export function logRepair(
  park: Park,
  member: Staff,
  unit: Unit,
  text: string,
  { ticketId = null, riderId = null }: Partial<Pick<RepairRecord, 'ticketId' | 'riderId'>> = {},
): RepairRecord {
  const record: RepairRecord = {
    id: randomUUID(),
    unitId: unit.id,
    unitTitle: unit.title,
    ticketId,
    riderId,
    riderName: park.accounts.byId(riderId)?.rider?.name ?? null,
    text,
    ...signatureOf(member),
    createdAt: park.clock.now(),
  };
  addNewestFirst(unit.repairs, record, ({ createdAt }) => createdAt);
  park.events.send(toStaff, 'workshop.updated', { id: unit.id });
  return record;
}

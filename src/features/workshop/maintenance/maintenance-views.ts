import type { MaintenanceItem, MaintenanceScope } from '@tavo/contract/schemas/maintenance';
import { compareRussian } from '@tavo/domain/alphabet';
import { MAINTENANCE_SOON_DAYS } from '@tavo/domain/maintenance-marks';
import { nskDayText } from '@tavo/domain/park-time';
import { joinFacts } from '@tavo/domain/text';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { modelName } from '@/features/staff/panel/model-name';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';

const texts = ru.staffBatchMaintenance;
const extras = ru.maintenance220;

export const MAINTENANCE_FILTERS = [
  { key: 'due', label: extras.filterDue },
  { key: 'soon', label: extras.filterSoon },
  { key: 'all', label: extras.filterAll },
] as const;

export const maintenanceEmptyText = (scope: MaintenanceScope) =>
  ({ due: texts.empty, soon: extras.emptySoon, all: extras.emptyAll })[scope];

/** An older server says only by how many days a maintenance is overdue. */
type Item = Omit<MaintenanceItem, 'inDays'> & { inDays?: number };

const offsetOf = ({ inDays, overdueDays }: Item) => inDays ?? -overdueDays;

function maintenanceWhenText(item: Item): string {
  const days = offsetOf(item);
  const day = nskDayText(item.dueAt);
  if (days < 0) return texts.overdue(-days, day);
  if (days === 0) return texts.today(day);
  return days === 1 ? extras.tomorrow(day) : extras.inDays(days, day);
}

function maintenanceBikeLine({ bikeTitle, modelId }: Item): string {
  return (
    joinFacts(bikeTitle && unitDisplayTitle(bikeTitle).trim(), modelId && modelName(modelId)) ||
    texts.noBike
  );
}

export type MaintenanceRow = ReturnType<typeof rowOf>;

/** The most overdue first. */
export function maintenanceRows(items: readonly Item[]): MaintenanceRow[] {
  return [...items]
    .sort((a, b) => offsetOf(a) - offsetOf(b) || compareRussian(a.name, b.name))
    .map(rowOf);
}

function rowOf(item: Item) {
  const { unitId = null, riderId, name, phone, note } = item;
  const digits = phone.replace(/\D/g, '').slice(-10);
  return {
    key: `${unitId ?? 'rider'}:${riderId}`,
    unitId,
    riderId,
    title: name.trim() === '' ? ru.staff.noName : name,
    phone: digits.length === 10 ? digits : null,
    bikeLine: maintenanceBikeLine(item),
    whenText: maintenanceWhenText(item),
    overdue: offsetOf(item) < 0,
    canMark: offsetOf(item) <= MAINTENANCE_SOON_DAYS,
    note,
  };
}

/** Not from the server: the bike of the checklist is no longer the client's. */
export const BIKE_GONE = 'bike_gone';

export const isWithoutRent = (error: unknown) =>
  error instanceof ApiError && error.status === 409 && error.code === 'no_rental';

export const checklistTitle = ({ title, bikeLine }: MaintenanceRow) => joinFacts(title, bikeLine);

const REFUSALS = wireMap({
  [BIKE_GONE]: ru.checklist222.bikeGone,
  no_rental: texts.noRental,
  limit_reached: texts.limit,
  not_due: extras.notDue,
  already_done: extras.alreadyDone,
  checklist_incomplete: ru.checklist222.errIncomplete,
  checklist_text: ru.checklist222.errText,
  checklist_timer: ru.checklist222.errTimer,
  checklist_unit_missing: ru.checklist222.needBike,
});

export function doneFailureText(error: unknown): string {
  const refusal = error instanceof ApiError && error.status === 409 ? REFUSALS[error.code] : null;
  return refusal ?? messageFor(error);
}

/*
 * Names the parts of a unit that an inspection or a note can point at, and picks the batteries
 * that need the workshop. Notes draw on two lists, the inspection points here and the maintenance
 * checks, so labels are looked up in both.
 */
import type { UnitNoteStatus } from './unit-notes';
import { MAINTENANCE_CHECK_KEYS, MAINTENANCE_CHECKS } from './maintenance-checklist';

export const INSPECTION_POINTS = [
  { key: 'frame', label: 'Рама и вилка' },
  { key: 'wheels', label: 'Колёса и шины' },
  { key: 'brakes', label: 'Тормоза' },
  { key: 'lights', label: 'Свет и сигналы' },
  { key: 'handlebar', label: 'Руль, зеркала, ручки' },
  { key: 'body', label: 'Пластик и корпус' },
  { key: 'seat', label: 'Сиденье' },
  { key: 'battery', label: 'АКБ' },
  { key: 'charger', label: 'Зарядное' },
  { key: 'keys', label: 'Ключи и замок' },
  { key: 'helmet', label: 'Шлем' },
  { key: 'couplings', label: 'Муфты' },
  { key: 'cleanliness', label: 'Чистота' },
  { key: 'other', label: 'Другое' },
] as const;

export type InspectionPointKey = (typeof INSPECTION_POINTS)[number]['key'];

/**
 * Derived from the list above, so a new point is also allowed in notes at once.
 */
export const INSPECTION_POINT_KEYS = INSPECTION_POINTS.map((point) => point.key);

/** What a note on a unit may refer to. */
export const NOTE_POINT_KEYS = [...INSPECTION_POINT_KEYS, ...MAINTENANCE_CHECK_KEYS];

/** The most items of one intake inspection. */
export const INSPECTION_ITEMS_MAX = 40;

/**
 * A null key means a note on no particular point. An unknown key is shown as it is, so the note
 * still has a heading.
 */
export function inspectionPointLabel(key: string | null): string {
  if (key === null) return 'Пометка';
  // Inspection points come first and would win if both lists had the same key.
  const points = [...INSPECTION_POINTS, ...MAINTENANCE_CHECKS];
  return points.find((point) => point.key === key)?.label ?? key;
}

/** Of the batteries handed in, those with something left to do go to the workshop. */
export function batteriesToWorkshop(
  batteryIds: readonly string[],
  notes: readonly { unitId: string; status: UnitNoteStatus }[],
): string[] {
  // One open note is enough, whatever the unit's other notes say; partial counts as open.
  const faulty = new Set(notes.filter((note) => note.status !== 'done').map((note) => note.unitId));
  // The set drops repeats and keeps the order of first appearance: b3, b1, b2, b3 with b1 done
  // gives b3, b2.
  return [...new Set(batteryIds)].filter((id) => faulty.has(id));
}

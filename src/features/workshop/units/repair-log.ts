/*
 * Sets the length rules for a repair text and builds the line of facts shown above a saved entry.
 */
import type { RepairRecord } from '@tavo/contract/schemas/staff-metrics';
import { joinFacts } from '@tavo/domain/text';
import { ru } from '@/i18n';
import { nskStamp } from '../sos/stamps';

export const REPAIR_TEXT_MAX = 4000;

/**
 * Outer spaces don't count: " a " trims to one character and is refused, " ok " trims to two and
 * passes. The upper limit isn't checked here; the form's field applies it.
 */
export const canSaveRepair = (text: string): boolean => text.trim().length >= 2;

/**
 * A role without a translation shows its raw value, and the booking note appears only when there
 * is a ticket id.
 */
export function repairMetaLine(record: RepairRecord): string {
  const { createdAt, adminTitle, riderName, ticketId } = record;
  return joinFacts(
    nskStamp(createdAt),
    ru.roles[adminTitle] ?? adminTitle,
    riderName && ru.staffCards1.repairClient(riderName),
    ticketId === null ? null : ru.staffMore.byBooking,
  );
}

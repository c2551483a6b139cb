/*
 * Lists the bikes that riders have out and records a maintenance mark on one of them. The list is
 * worked out anew on each call from accounts, rents and the clock. Its entries either go through
 * itemOf into an answer or into markDone, which checks everything first and then writes the mark,
 * the repair, the notes and the audit entry before it tells the listeners.
 */
import type { MaintenanceDoneBody, MaintenanceItem } from '@tavo/contract/schemas/maintenance';
import {
  type CheckResult,
  MAINTENANCE_CHECKS,
  maintenanceChecklistProblem,
  maintenanceHistoryText,
} from '@tavo/domain/maintenance-checklist';
import { bikeMaintenanceRefusal, maintenanceMarkText } from '@tavo/domain/maintenance-marks';
import { isWorkDateInWindow, nskDateTimeText } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { rentedBikes } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { logRepair, unitById } from '../../records/units';
import { Refusal } from '../../server/refusal';
import { signatureOf, writeAudit } from '../../telling/audit';
import { tellOfRider, toStaff } from '../../telling/events';
import { addNote } from '../workshop/notes';

/** Every bike that a rider of the app has out, with the date of its maintenance. */
export const ridersBikes = (park: Park) =>
  park.accounts
    .riders()
    .flatMap((rider) =>
      rentedBikes(rentsOf(park, rider), park.clock.now()).map((rented) => ({ ...rented, rider })),
    );

export type RidersBike = ReturnType<typeof ridersBikes>[number];

/**
 * A date that passed three days ago has inDays -3 and so overdueDays 3; one that is four days
 * ahead gives 0. The note is that of the latest mark, or null without marks.
 */
export const itemOf = ({ rider, bike, at }: RidersBike): MaintenanceItem => ({
  unitId: bike.unitId,
  riderId: rider.id,
  name: rider.rider.name,
  phone: rider.phone,
  bikeTitle: bike.unitId === null ? null : bike.title,
  modelId: bike.modelId,
  dueAt: at.dueAt,
  overdueDays: Math.max(0, -at.inDays),
  inDays: at.inDays,
  note: bike.marks.at(-1)?.note ?? null,
});

/**
 * Every refusal here is a 409 thrown before the first write, so a refused mark changes nothing.
 */
export function markDone(
  park: Park,
  member: Staff,
  rented: RidersBike | null | undefined,
  body: MaintenanceDoneBody,
) {
  if (!rented) throw new Refusal(409, 'no_rental');
  const now = park.clock.now();
  const { rider, bike } = rented;
  const { checklist } = body;
  // A body without a version is read as version 1.
  const version = 'checklistVersion' in body ? body.checklistVersion : 1;
  const unit = unitById(park, bike.unitId);
  // The bike's own date is judged before the checklist, so a mark that isn't due is refused as
  // such whatever the checklist says.
  const refusal =
    bikeMaintenanceRefusal(rented, now) ??
    (checklist && checklistRefusal(checklist, version, unit !== undefined, now));
  if (refusal) throw new Refusal(409, refusal);

  // A note of spaces alone becomes null.
  const note = body.note?.trim() || null;
  // The spread in ridersBikes copies one level only, so this is the same bike object that
  // rentedBikes gave, and the mark stays after the request.
  bike.marks.push({ at: now, ...signatureOf(member), note });
  if (unit) {
    const summary = checklist
      ? maintenanceHistoryText(checklist, nskDateTimeText, version)
      : maintenanceMarkText(note);
    logRepair(park, member, unit, summary, { riderId: rider.id });
    // Each remark becomes a note on the unit; one without text takes the label of its point.
    for (const { key, text, remindAt = null } of remarksOf(checklist ?? [])) {
      addNote(park, member, unit, { point: key, text: text?.trim() || labelOf(key), remindAt });
    }
  }
  writeAudit(park, member, 'rider.markMaintenance', { riderId: rider.id });
  tellOfRider(park, rider.id);
  // Without a unit neither logRepair nor addNote runs, so the staff are told from here.
  if (!unit) park.events.send(toStaff, 'workshop.updated');
  return { riderId: rider.id, doneAt: now, unitId: bike.unitId };
}

const remarksOf = (checklist: readonly CheckResult[]) =>
  checklist.filter(({ state }) => state === 'note');

const labelOf = (key: string) =>
  MAINTENANCE_CHECKS.find((check) => check.key === key)?.label ?? key;

/**
 * Gives the code of the first problem, or null. A problem 'incomplete' comes out as
 * 'checklist_incomplete'.
 */
function checklistRefusal(
  checklist: readonly CheckResult[],
  version: number,
  hasUnit: boolean,
  now: number,
) {
  const problem = maintenanceChecklistProblem(checklist, version);
  if (problem) return `checklist_${problem}`;
  const remarks = remarksOf(checklist);
  if (remarks.some(({ remindAt }) => remindAt != null && !isWorkDateInWindow(remindAt, now)))
    return 'checklist_timer';
  // Remarks are stored as notes on a unit, so without one they would be lost.
  return remarks.length > 0 && !hasUnit ? 'checklist_unit_missing' : null;
}

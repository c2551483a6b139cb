/*
 * Keeps a park's SOS calls in one list and holds the steps that add a call, move it to another
 * status and drop it with its rider's account. Adding tells nobody, so that is left to the caller.
 * Moving asks the domain's state machine first, then changes the call in place and tells staff,
 * rider and audit.
 */
import { randomUUID } from 'node:crypto';
import type { NewSosRequest, SosStatus, StaffSos } from '@tavo/contract/schemas/sos';
import { applySosStatus, sosStatusNotification } from '@tavo/domain/sos-machine';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Account, Rider, Staff } from '../../records/accounts';
import { addNewestFirst } from '../../records/newest-first';
import { Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { toRider, toStaff } from '../../telling/events';
import { notifyRider } from '../../telling/notifications';

export type SosCall = Omit<StaffSos, 'rider' | 'crm'>;

/** Newest first. */
export const sosCalls = ownRecords<SosCall[]>(() => []);

export function addCall(park: Park, rider: Rider, place: NewSosRequest): SosCall {
  const { geoStatus, lat = null, lon = null, accuracyM = null } = place;
  const call: SosCall = {
    id: randomUUID(),
    riderId: rider.id,
    geoStatus,
    lat,
    lon,
    accuracyM,
    createdAt: park.clock.now(),
    status: 'new',
    statusUpdatedAt: null,
    firstHandledAt: null,
    handledBy: null,
  };
  // The seeds add calls that are older and older, so putting each new one at the front would break
  // the order; its place has to follow createdAt.
  return addNewestFirst(sosCalls(park), call, ({ createdAt }) => createdAt);
}

export function moveCall(park: Park, member: Staff, call: SosCall, to: SosStatus) {
  const { id, riderId, status: from } = call;
  const step = applySosStatus(from, to);
  // Thrown before the first write, so a refused step leaves the call, the events and the audit as
  // they were.
  if (!step.ok) throw new Refusal(409, step.reason);
  call.status = to;
  call.statusUpdatedAt = park.clock.now();
  // Set once: a call accepted at 10:00 and resolved at 10:01 keeps 10:00 here, while
  // statusUpdatedAt moves on to 10:01.
  call.firstHandledAt ??= call.statusUpdatedAt;
  call.handledBy = member.phone;

  park.events.send(toStaff, 'sos.updated', { id });
  park.events.send(toRider(riderId), 'sos.updated', { id });
  const notice = sosStatusNotification(to);
  // A status that has no notice still reaches the rider through the event above.
  if (notice) notifyRider(park, riderId, { ...notice, ref: { kind: 'sos', id } });
  writeAudit(park, member, 'sos.status', { riderId, details: { sosId: id, from, to } });
}

export function forgetCalls(park: Park, { id }: Account) {
  const calls = sosCalls(park);
  // filter gives a new array, so splicing the shared list inside the loop skips no call.
  for (const call of calls.filter(({ riderId }) => riderId === id)) {
    calls.splice(calls.indexOf(call), 1);
    park.events.send(toStaff, 'sos.updated', { id: call.id });
  }
}

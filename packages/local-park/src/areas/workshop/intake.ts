/*
 * Works out who last rented a unit and turns an inspection into notes, repair stages and at most
 * one fine. `takeIn` computes the suggestion afresh and holds the request against it, because the
 * rent may have changed since the staff member saw it. Notes are written before the fine, whose
 * items point to them by id.
 */
import { randomUUID } from 'node:crypto';
import { FINE_NOTIFICATION } from '@tavo/contract/intake';
import type {
  InspectionRequest,
  InspectionResult,
  IntakeSuggestion,
} from '@tavo/contract/schemas/intake';
import { fineTotal, fineWithinLimit, hasChargeableItems } from '@tavo/domain/fines';
import { batteriesToWorkshop } from '@tavo/domain/intake-points';
import type { Park } from '../../park';
import type { Staff } from '../../records/accounts';
import { clientById, riderOfClient } from '../../records/clients';
import { addFine } from '../../records/fines';
import { batteriesOf } from '../../records/rent-figures';
import { rentsOfUnit, setStage, type Unit, unitById } from '../../records/units';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { notifyRider } from '../../telling/notifications';
import { workshopRider } from '../fines/staff-fine';
import { addNote, type Note } from './notes';

/** Who brings the unit back, by its last rent; nobody, if it was never rented. */
export function suggestionFor(park: Park, unit: Unit): IntakeSuggestion {
  // Takes the first rent that was not canceled, which relies on the order of `rentsOfUnit`. A
  // running rent has no `ended` and passes too.
  const rent = rentsOfUnit(park, unit).find(({ ended }) => ended?.state !== 'CANCELED');
  const rider = rent && riderOfClient(park, rent.client);
  // A battery comes alone: a remark on it must not land on another one of its rent.
  const batteries = rent && unit.kind === 'bike' ? batteriesOf(rent) : [];
  // The client and the app's rider are separate: a client without an account gives a null `rider`
  // but still has `crmClientId`, and can be fined.
  return {
    unitId: unit.id,
    unitTitle: unit.title,
    rider: rider ? workshopRider(rider) : null,
    crmClientName: rent?.client.name ?? null,
    crmClientId: rent?.client.id ?? null,
    rentStartedAt: rent?.startsAt ?? null,
    batteries: batteries.flatMap(({ unitId, title }) => (unitId ? { id: unitId, title } : [])),
  };
}

/** The unit goes into repair with the remarks as its notes; those that are charged make one fine. */
export function takeIn(park: Park, member: Staff, body: InspectionRequest): InspectionResult {
  const unit = found(unitById(park, body.unitId));
  if (unit.workshop) throw new Refusal(409, 'already_in_workshop');
  // Read before anything is written; both checks below must also stay ahead of the first note, or
  // a refusal would leave a half-made intake.
  const last = suggestionFor(park, unit);
  checkPayer(body, last);
  checkItems(body, last);

  const { riderId, items, batteryIds } = body;
  const inspectionId = randomUUID();
  // A remark without `unitId` falls to the unit itself, one with a battery's id to that battery.
  // The shared `inspectionId` ties them together.
  const notes = items.map(({ unitId = unit.id, ...remark }) =>
    addNote(park, member, found(unitById(park, unitId)), { ...remark, inspectionId }),
  );
  // A comment of blanks makes no note. A real one is kept out of `notes`, so it affects neither
  // the batteries nor the fine.
  const comment = body.comment?.trim();
  if (comment) addNote(park, member, unit, { text: comment, inspectionId });

  const faulty = batteriesToWorkshop(batteryIds, notes);
  for (const one of [unit, ...faulty.map((id) => found(unitById(park, id)))]) {
    // A battery that is already in the workshop keeps its stage; a `cosmetic` one is not sent back
    // to repair.
    if (!one.workshop) setStage(park, one, 'repair');
  }
  // Remarks without a charge leave `fineId` null.
  const fine = hasChargeableItems(items) ? raiseFine(park, body, last, notes) : null;
  writeAudit(park, member, 'workshop.intake', {
    riderId,
    details: { unitId: unit.id, to: 'repair' },
  });
  return {
    id: inspectionId,
    unitId: unit.id,
    riderId,
    fineId: fine?.id ?? null,
    totalKopecks: fineTotal(items),
    batteriesToWorkshop: faulty,
    createdAt: park.clock.now(),
  };
}

/** Nobody but the client of the last rent can be named, and a fine needs him. */
function checkPayer({ riderId, crmClientId, items }: InspectionRequest, last: IntakeSuggestion) {
  // Remarks alone need no payer, so the rules about a missing one apply only when something is
  // charged.
  const isCharged = hasChargeableItems(items);
  if (isCharged && last.crmClientId === null) throw fieldRefusal('riderId', 'no_rent_client');
  // A null `riderId` or an omitted `crmClientId` is no conflict, only a different value is. Naming
  // rider A when the last rent is now B's answers 409.
  const isOtherRider = riderId !== null && riderId !== last.rider?.id;
  const isOtherClient = crmClientId !== undefined && crmClientId !== last.crmClientId;
  if (isOtherRider || isOtherClient) throw new Refusal(409, 'crm_client_changed');
  // Past this line something is charged and no rider is named. If the client has an account, the
  // rider must be named; if not, `crmClientId` must be given.
  if (!isCharged || riderId !== null) return;
  if (last.rider) throw fieldRefusal('riderId', 'rider_in_app');
  if (crmClientId === undefined) throw fieldRefusal('riderId', 'required');
}

function checkItems({ items, batteryIds }: InspectionRequest, { batteries }: IntakeSuggestion) {
  if (!fineWithinLimit(items)) throw fieldRefusal('items', 'total_too_big');
  // Batteries must come from the last rent. For a unit that is not a bike the suggestion has none,
  // so any id is refused.
  if (!batteryIds.every((id) => batteries.some((battery) => battery.id === id))) {
    throw fieldRefusal('batteryIds', 'invalid');
  }
  // A remark may name a unit only at the point `battery` and only if that battery is in
  // `batteryIds`. With `['b1']`, a battery remark on `b2` is stray, and so is a remark on `b1` at
  // another point.
  const isStray = ({ unitId, point }: (typeof items)[number]) =>
    unitId !== undefined && (point !== 'battery' || !batteryIds.includes(unitId));
  if (items.some(isStray)) throw fieldRefusal('items', 'invalid');
}

function raiseFine(
  park: Park,
  { unitId, riderId }: InspectionRequest,
  { crmClientId }: IntakeSuggestion,
  notes: Note[],
) {
  // `checkPayer` has already refused a charge without a client, so the id is not null here.
  const client = found(clientById(park, crmClientId));
  // Only charged notes become items, each with its note's id, so the fine can be traced back to
  // the remark.
  const items = notes
    .filter(({ charge }) => charge)
    .map(({ id, text, amountKopecks }) => ({ noteId: id, text, amountKopecks }));
  const fine = addFine(park, { unitId, items, client });
  // A client without an account is fined but has nobody to notify in the app.
  if (riderId) notifyRider(park, riderId, { ...FINE_NOTIFICATION, ref: null }, { route: 'wallet' });
  return fine;
}

/*
 * Serves the staff list of fines, the correction of their amounts and the decision on a fine. Each
 * handler first asks for the 'manageFines' right. The two that write then fetch the fine through
 * openFine, change it, write an audit entry and answer with a fresh view.
 */
import {
  FineDecisionRequest,
  FineItemsRequest,
  FineListQuery,
  StaffFine,
  StaffFineList,
} from '@tavo/contract/schemas/intake';
import { IdParams } from '@tavo/contract/schemas/workshop';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { fineWithinLimit } from '@tavo/domain/fines';
import { nskDayStart } from '@tavo/domain/park-time';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { riderOfClient } from '../../records/clients';
import { decideFine, type Fine, tellOfFine } from '../../records/fines';
import { staffOf } from '../../server/guard';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { changeNote, unitNotes } from '../workshop/notes';
import { refuseTooBig } from './amounts';
import { staffFine } from './staff-fine';

export const staffFineRoutes: Routes = (app, park) => {
  // Both changes come through here, so a paid fine is final: it gets 409 'closed' before anything
  // is touched.
  function openFine({ id }: IdParams): Fine {
    const fine = found(park.fines.find((one) => one.id === id));
    if (fine.status === 'paid') throw new Refusal(409, 'closed');
    return fine;
  }

  app.get(
    WORKSHOP_PATHS.fines,
    { schema: { querystring: FineListQuery, response: { 200: StaffFineList } } },
    async (request) => {
      staffOf(park, request, 'manageFines');
      const { bucket } = request.query;
      const all = park.fines.map((fine) => staffFine(park, fine));
      // The bucket is worked out from the clock, not stored, so the filter has to run on finished
      // views. Without a bucket in the query the whole list goes out.
      return { items: all.filter((fine) => !bucket || fine.bucket === bucket) };
    },
  );

  app.patch(
    WORKSHOP_PATHS.fineItems(':id'),
    {
      preValidation: refuseTooBig,
      schema: { params: IdParams, body: FineItemsRequest, response: { 200: StaffFine } },
    },
    async (request) => {
      const member = staffOf(park, request, 'manageFines');
      const fine = openFine(request.params);
      // This throws before its first write, so a refused correction leaves no audit entry.
      correctAmounts(park, fine, request.body);
      writeAudit(park, member, 'fine.items', {
        riderId: riderOfClient(park, fine.client)?.id ?? null,
        details: { fineId: fine.id },
      });
      return staffFine(park, fine);
    },
  );

  app.post(
    WORKSHOP_PATHS.fineDecision(':id'),
    { schema: { params: IdParams, body: FineDecisionRequest, response: { 200: StaffFine } } },
    async (request) => {
      const member = staffOf(park, request, 'manageFines');
      const fine = openFine(request.params);
      const step = request.body;
      // The promise is compared with the start of the day, not with the present moment, so a time
      // earlier today still passes.
      if (step.decision === 'unpaid' && step.promisedAt < nskDayStart(park.clock.now())) {
        throw fieldRefusal('promisedAt', 'invalid');
      }
      decideFine(park, fine, step);
      const details = { fineId: fine.id, decision: step.decision };
      writeAudit(park, member, 'fine.decision', {
        riderId: riderOfClient(park, fine.client)?.id ?? null,
        details,
      });
      return staffFine(park, fine);
    },
  );
};

/**
 * Replaces the amounts of the items named in the body and keeps the rest: with items a = 100 and b
 * = 200, a body that names b = 150 leaves 100 and 150. All checks come before the first write.
 */
function correctAmounts(park: Park, fine: Fine, body: FineItemsRequest) {
  // If a note is named twice, the last amount wins.
  const amounts = new Map(body.items.map(({ noteId, amountKopecks }) => [noteId, amountKopecks]));
  // One id that the fine doesn't hold refuses the whole request.
  if (![...amounts.keys()].every((id) => fine.items.some(({ noteId }) => noteId === id))) {
    throw fieldRefusal('items', 'invalid');
  }
  const items = fine.items.map((item) => ({
    ...item,
    amountKopecks: amounts.get(item.noteId) ?? item.amountKopecks,
  }));
  // The limit is checked on the new total. The charge flag is put on copies, so it doesn't get
  // into the stored items.
  if (!fineWithinLimit(items.map((item) => ({ ...item, charge: true })))) {
    throw fieldRefusal('items', 'total_too_big');
  }

  fine.items = items;
  // The notes carry amounts of their own and have to follow the fine. A note that the body doesn't
  // name falls back to its own amount, compares equal and is skipped.
  for (const note of unitNotes(park)) {
    const amountKopecks = amounts.get(note.id) ?? note.amountKopecks;
    if (amountKopecks !== note.amountKopecks) changeNote(park, note, { amountKopecks });
  }
  tellOfFine(park, fine);
}

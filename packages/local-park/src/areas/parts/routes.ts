/*
 * Serves spare parts over HTTP: the list, one part, its moves, and the parts on one bike. Reading
 * needs `viewParts` and writing needs `manageParts`; setting a price needs `viewFinance` as well.
 * Writes go to the records first and then through `tell`, so a refused one leaves no audit entry
 * and sends no event. Parts are shown through partSeenBy, which decides about the price for each
 * member.
 */
import { PARTS_PATHS } from '@tavo/contract/parts';
import {
  NewPartRequest,
  Part,
  PartDetail,
  PartIdParams,
  PartList,
  PartMove,
  PartMoveRequest,
  UnitPartList,
  UpdatePartRequest,
} from '@tavo/contract/schemas/parts';
import { CrmIdParams } from '@tavo/contract/schemas/workshop';
import { compareRussian } from '@tavo/domain/alphabet';
import type { FastifyRequest } from 'fastify';
import type { Routes } from '../../area';
import type { Staff } from '../../records/accounts';
import { mayDo, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { toStaff } from '../../telling/events';
import {
  addPart,
  movePart,
  partSeenBy,
  partsOf,
  piecesOn,
  placementsOf,
  type StoredPart,
} from './records';

/**
 * Shared by reading and updating, which differ only in the HTTP method.
 */
const ONE = pattern(PARTS_PATHS.part(':id'));

export const partRoutes: Routes = (app, park) => {
  // `found` refuses when no part has this id, so callers get a real part.
  const byId = (id: string) => found(partsOf(park).find((part) => part.id === id));

  function editorOf(request: FastifyRequest, { priceKopecks }: UpdatePartRequest): Staff {
    const member = staffOf(park, request, 'manageParts');
    // Null counts as a price here, so clearing it takes the same right as setting it. Only a
    // request that leaves the field out passes without `viewFinance`.
    if (priceKopecks !== undefined && !mayDo(member, 'viewFinance'))
      throw new Refusal(403, 'forbidden');
    return member;
  }

  // The audit keeps the name, but the event carries only the id, so no price reaches staff who may
  // not see it.
  function tell(member: Staff, action: string, { id, name }: StoredPart) {
    writeAudit(park, member, action, { details: { partId: id, name } });
    park.events.send(toStaff, 'parts.updated', { id });
  }

  app.get(PARTS_PATHS.list, { schema: { response: { 200: PartList } } }, async (request) => {
    const member = staffOf(park, request, 'viewParts');
    // `map` makes a new array, so sorting does not reorder the stored list.
    const items = partsOf(park)
      .map((part) => partSeenBy(member, part))
      .sort((a, b) => compareRussian(a.name, b.name));
    // `canManage` tells the client whether this member may write; the write routes still check the
    // right themselves.
    return { items, canManage: mayDo(member, 'manageParts') };
  });

  app.post(
    PARTS_PATHS.list,
    { schema: { body: NewPartRequest, response: { 200: Part } } },
    async (request) => {
      const member = editorOf(request, request.body);
      const part = addPart(park, request.body);
      tell(member, 'parts.create', part);
      return partSeenBy(member, part);
    },
  );

  app.get(
    ONE,
    { schema: { params: PartIdParams, response: { 200: PartDetail } } },
    async (request) => {
      const member = staffOf(park, request, 'viewParts');
      const part = byId(request.params.id);
      // Only the part itself goes through partSeenBy. The moves are sent as stored, newest first,
      // and hold quantities and titles but no price.
      return {
        part: partSeenBy(member, part),
        placements: placementsOf(part),
        moves: part.moves,
        canManage: mayDo(member, 'manageParts'),
      };
    },
  );

  app.patch(
    ONE,
    { schema: { params: PartIdParams, body: UpdatePartRequest, response: { 200: Part } } },
    async (request) => {
      const member = editorOf(request, request.body);
      // Writes into the stored part, so fields missing from the body keep their values.
      // `updatedAt` comes last and is taken from the park's clock. The rights were checked above,
      // before the part is even looked up.
      const part = Object.assign(byId(request.params.id), request.body, {
        updatedAt: park.clock.now(),
      });
      tell(member, 'parts.update', part);
      return partSeenBy(member, part);
    },
  );

  app.post(
    pattern(PARTS_PATHS.moves(':id')),
    { schema: { params: PartIdParams, body: PartMoveRequest, response: { 200: PartMove } } },
    async (request) => {
      const member = staffOf(park, request, 'manageParts');
      const part = byId(request.params.id);
      // Throws when the move is not possible, for example with `not_installed`, and then `tell` is
      // not reached.
      const move = movePart(park, member, part, request.body);
      tell(member, 'parts.move', part);
      return move;
    },
  );

  app.get(
    pattern(PARTS_PATHS.unit(':crmId')),
    { schema: { params: CrmIdParams, response: { 200: UnitPartList } } },
    async (request) => {
      staffOf(park, request, 'viewParts');
      // Goes through all parts and counts the pieces on this one bike. A part put on and taken off
      // again gives 1 - 1 = 0 and is filtered out below. A bike that no move mentions gives an
      // empty list, not a refusal.
      const items = partsOf(park).map((part) => ({
        partId: part.id,
        name: part.name,
        sku: part.sku,
        qty: piecesOn(part, request.params.crmId),
      }));
      return { items: items.filter(({ qty }) => qty > 0) };
    },
  );
};

/*
 * Lets a rider see, join and leave the waitlist. The rider comes from the request itself, so these
 * routes reach only that rider's own open waits. Joining and leaving can be repeated without harm:
 * a second join answers the wait already there, and leaving a line not waited for answers the same
 * empty record.
 */
import {
  JoinWaitlist,
  MyWaitlist,
  WaitlistItem,
  type WaitlistModelId,
  WaitlistModelParams,
} from '@tavo/contract/schemas/waitlist';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { waitlistAvailability } from '@tavo/domain/waitlist';
import type { Park } from '../../park';
import { stockOf } from '../../records/stock';
import { riderOf } from '../../server/guard';
import { Refusal } from '../../server/refusal';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';
import { addWait, type Wait, waitsOf, endWait } from './records';

export const riderWaitlistRoutes: Routes = (app, park) => {
  app.get(WAITLIST_PATHS.mine, { schema: { response: { 200: MyWaitlist } } }, async (request) => ({
    items: waitsOf(park, riderOf(park, request).id).map(itemOf),
  }));

  app.post(
    WAITLIST_PATHS.mine,
    { schema: { body: JoinWaitlist, response: { 200: WaitlistItem } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const { modelId } = request.body;
      // Looked up before the stock is checked, so a rider already waiting gets that wait back and
      // not a refusal, even if the line has since become available.
      const known = waitsOf(park, riderId).find((wait) => wait.modelId === modelId);
      if (known) return itemOf(known);
      refuseAvailable(park, modelId);
      return itemOf(addWait(park, riderId, modelId));
    },
  );

  app.delete(
    pattern(WAITLIST_PATHS.model(':modelId')),
    { schema: { params: WaitlistModelParams, response: { 200: EmptyRecord } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const wait = waitsOf(park, riderId).find(({ modelId }) => modelId === request.params.modelId);
      if (wait) endWait(park, wait);
      return {};
    },
  );
};

/**
 * Leaves out riderId and isOver, which are for the park's own use.
 */
const itemOf = ({ modelId, createdAt }: Wait): WaitlistItem => ({ modelId, createdAt });

/** Riders wait only for what they can't book now. */
function refuseAvailable(park: Park, line: WaitlistModelId) {
  // Unknown availability is refused as well, under its own code, so a wait begins only when the
  // line is known to have nothing free.
  const availability = waitlistAvailability(line, stockOf(park));
  if (availability === 'available') throw new Refusal(409, 'already_available');
  if (availability === 'unknown') throw new Refusal(409, 'availability_unknown');
}

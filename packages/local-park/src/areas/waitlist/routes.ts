/*
 * Serves a rider's own waits over the park's shared list: read them, add one, take one away.
 * Adding and removing change the list first and then tell staff and the rider, so whoever reloads
 * on the event finds the new state. A request that changes nothing sends no event.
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
import { riderOf } from '../../server/guard';
import { toRider, toStaff } from '../../telling/events';
import type { Park } from '../../park';
import { Refusal } from '../../server/refusal';
import { pattern } from '../../server/pattern';
import type { Routes } from '../../area';
import { type Wait, waits } from './records';

export const waitlistRoutes: Routes = (app, park) => {
  // The filter copies the array but not the waits, so a wait found here is the same object that
  // the shared list holds.
  const waitsOf = (riderId: string) => waits(park).filter((wait) => wait.riderId === riderId);

  function tell(riderId: string) {
    park.events.send(toStaff, 'waitlist.updated');
    park.events.send(toRider(riderId), 'waitlist.updated');
  }

  app.get(WAITLIST_PATHS.mine, { schema: { response: { 200: MyWaitlist } } }, async (request) => ({
    items: waitsOf(riderOf(park, request).id).map(itemOf),
  }));

  app.post(
    WAITLIST_PATHS.mine,
    { schema: { body: JoinWaitlist, response: { 200: WaitlistItem } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const { modelId } = request.body;
      const known = waitsOf(riderId).find((wait) => wait.modelId === modelId);
      // A repeated join answers the existing wait with its first createdAt, and the stock isn't
      // asked again.
      if (known) return itemOf(known);
      refuseAvailable(park, modelId);
      const wait: Wait = { riderId, modelId, createdAt: park.clock.now() };
      waits(park).push(wait);
      tell(riderId);
      return itemOf(wait);
    },
  );

  app.delete(
    pattern(WAITLIST_PATHS.model(':modelId')),
    { schema: { params: WaitlistModelParams, response: { 200: EmptyRecord } } },
    async (request) => {
      const { id: riderId } = riderOf(park, request);
      const wait = waitsOf(riderId).find(({ modelId }) => modelId === request.params.modelId);
      if (wait) {
        // The search by identity works because wait came out of this same list. It is removed from
        // the shared array in place, as a filtered copy would leave the park's list unchanged.
        waits(park).splice(waits(park).indexOf(wait), 1);
        tell(riderId);
      }
      return {};
    },
  );
};

/**
 * The rider's id stays out of the answer.
 */
const itemOf = ({ modelId, createdAt }: Wait): WaitlistItem => ({ modelId, createdAt });

/** Riders wait only for what they can't book now. */
function refuseAvailable(park: Park, line: WaitlistModelId) {
  // Judged by the showroom's stock. Both available and unknown are refused, each with its own
  // code, so only a line known to be out can be waited for.
  const availability = waitlistAvailability(line, park.showroom.stock);
  if (availability === 'available') throw new Refusal(409, 'already_available');
  if (availability === 'unknown') throw new Refusal(409, 'availability_unknown');
}

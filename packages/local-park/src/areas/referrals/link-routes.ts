/*
 * Shows who brought a rider and whom the rider brought, links a friend to an inviter by code, and
 * marks the gifts as given. Links are kept under the friend's id, so a rider has one inviter at
 * most but may have brought many friends. Reading asks for the viewRiders right and changing for
 * manageReferrals.
 */
import { REFERRAL_PATHS } from '@tavo/contract/blacklist';
import {
  CrmReferrals,
  ReferralLinkRequest,
  ReferralMarkRequest,
  ReferralRecord,
  RiderReferrals,
} from '@tavo/contract/schemas/blacklist';
import { CrmIdParams } from '@tavo/contract/schemas/staff';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import type { Routes } from '../../area';
import { clientById } from '../../records/clients';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, found, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { tellStaffOfRider } from '../../telling/events';
import { broughtBy, inviterByCode, isSamePerson, linkFriend, links, recordOf } from './records';

/**
 * Turns the request's word into the field to stamp: bonus sets bonusPaidAt and leaves
 * discountUsedAt alone.
 */
const MARKED_AT = { discount: 'discountUsedAt', bonus: 'bonusPaidAt' } as const;

export const linkRoutes: Routes = (app, park) => {
  app.get(
    pattern(REFERRAL_PATHS.of(':id')),
    { schema: { params: IdParams, response: { 200: RiderReferrals } } },
    async (request) => {
      staffOf(park, request, 'viewRiders');
      const rider = riderById(park, request.params.id);
      const own = links(park).get(rider.id);
      return { referredBy: own ? recordOf(park, own) : null, invited: broughtBy(park, rider) };
    },
  );

  app.get(
    pattern(REFERRAL_PATHS.ofCrm(':crmId')),
    { schema: { params: CrmIdParams, response: { 200: CrmReferrals } } },
    async (request) => {
      staffOf(park, request, 'viewRiders');
      // A client in the CRM may have brought friends without having a rider account, so this route
      // looks the person up by the client's id.
      return { invited: broughtBy(park, found(clientById(park, request.params.crmId))) };
    },
  );

  app.post(
    pattern(REFERRAL_PATHS.link(':id')),
    { schema: { params: IdParams, body: ReferralLinkRequest, response: { 200: ReferralRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'manageReferrals');
      const friend = riderById(park, request.params.id);
      // linkFriend overwrites whatever is under the friend's id, gift marks included, so an
      // existing link has to be refused here.
      if (links(park).has(friend.id)) throw new Refusal(409, 'already_linked');
      const inviter = inviterByCode(park, request.body.code);
      if (!inviter) throw new Refusal(404, 'unknown_code');
      // Compares people, not codes, so the friend's own code from the CRM card is refused as well
      // as the rider code.
      if (isSamePerson(park, inviter, friend)) throw fieldRefusal('code', 'self');

      writeAudit(park, member, 'referral.link', { riderId: friend.id });
      return recordOf(park, linkFriend(park, friend, inviter));
    },
  );

  app.post(
    pattern(REFERRAL_PATHS.mark(':id')),
    { schema: { params: IdParams, body: ReferralMarkRequest, response: { 200: ReferralRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'manageReferrals');
      const { what } = request.body;
      // The id in the path is the friend's, not the inviter's, since links are kept by friend.
      const link = found(links(park).get(request.params.id));
      // Each gift is marked once: a second bonus request is refused and the first time stays,
      // while the discount can still be marked.
      if (link[MARKED_AT[what]] !== null) throw new Refusal(409, 'no_change');

      link[MARKED_AT[what]] = park.clock.now();
      writeAudit(park, member, `referral.${what}`, { riderId: link.friend.id });
      tellStaffOfRider(park, link.friend.id);
      return recordOf(park, link);
    },
  );
};

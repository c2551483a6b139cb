/*
 * Lets staff invite a phone number on a rider's behalf, withdraw the invite, or register the
 * newcomer at the desk. Invites are kept by phone in one map for the whole park, so a number waits
 * for one inviter at a time. Inviting and registering put the number through the same checks in
 * newcomersPhone. Changes are audited under the staff member who made them.
 */
import { ReferralRecord } from '@tavo/contract/schemas/blacklist';
import { EmptyRecord } from '@tavo/contract/schemas/common';
import {
  ReferralClientRequest,
  ReferralInviteList,
  ReferralInviteRemoveRequest,
  ReferralInviteRequest,
  ReferralInviteRow,
} from '@tavo/contract/schemas/staff-metrics';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import { REFERRAL_INVITE_PATHS } from '@tavo/contract/staff-metrics';
import type { Routes } from '../../area';
import type { Park } from '../../park';
import { clientPhone } from '../../records/blacklist';
import { passportName, registerRider } from '../../records/register-rider';
import { CURRENT_CONSENTS } from '../../records/rider-card';
import { riderById, staffOf } from '../../server/guard';
import { pattern } from '../../server/pattern';
import { fieldRefusal, Refusal } from '../../server/refusal';
import { writeAudit } from '../../telling/audit';
import { tellStaffOfRider } from '../../telling/events';
import { invites, linkFriend, recordOf } from './records';

/** Nobody agrees to advertising on the paper form. */
const PAPER_CONSENTS = { pdn: CURRENT_CONSENTS.pdn, offer: CURRENT_CONSENTS.offer };

export const inviteRoutes: Routes = (app, park) => {
  const params = IdParams;

  app.get(
    pattern(REFERRAL_INVITE_PATHS.invites(':id')),
    { schema: { params, response: { 200: ReferralInviteList } } },
    async (request) => {
      staffOf(park, request, 'viewRiders');
      const rider = riderById(park, request.params.id);
      // The map is keyed by phone, so a rider's own invites are found by going through them all.
      // Inviters are compared as account objects, not by id.
      const own = [...invites(park)].filter(([, { inviter }]) => inviter === rider);
      // A Map keeps the order of insertion, so reversing it puts the latest invite first.
      return { items: own.map(([phone, { createdAt }]) => ({ phone, createdAt })).reverse() };
    },
  );

  app.post(
    pattern(REFERRAL_INVITE_PATHS.invites(':id')),
    { schema: { params, body: ReferralInviteRequest, response: { 200: ReferralInviteRow } } },
    async (request) => {
      const member = staffOf(park, request, 'manageReferrals');
      const inviter = riderById(park, request.params.id);
      const phone = newcomersPhone(park, request.body.phone);
      // An invite from any rider blocks a new one, this rider's own included. Without the check,
      // set would silently pass the number to the new inviter.
      if (invites(park).has(phone)) throw new Refusal(409, 'exists');

      const createdAt = park.clock.now();
      invites(park).set(phone, { inviter, createdAt });
      writeAudit(park, member, 'referral.invite', { riderId: inviter.id });
      tellStaffOfRider(park, inviter.id);
      return { phone, createdAt };
    },
  );

  app.post(
    pattern(REFERRAL_INVITE_PATHS.inviteRemove(':id')),
    { schema: { params, body: ReferralInviteRemoveRequest, response: { 200: EmptyRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'manageReferrals');
      const inviter = riderById(park, request.params.id);
      const { phone } = request.body;
      // A number that waits for another rider is refused just like one that nobody invited, so an
      // invite can be withdrawn only through its own inviter.
      if (invites(park).get(phone)?.inviter !== inviter) throw new Refusal(404, 'not_found');

      invites(park).delete(phone);
      writeAudit(park, member, 'referral.inviteCancel', { riderId: inviter.id });
      tellStaffOfRider(park, inviter.id);
      return {};
    },
  );

  app.post(
    pattern(REFERRAL_INVITE_PATHS.client(':id')),
    { schema: { params, body: ReferralClientRequest, response: { 200: ReferralRecord } } },
    async (request) => {
      const member = staffOf(park, request, 'manageReferrals');
      const inviter = riderById(park, request.params.id);
      // Consent, name and number are all checked before anything changes, so a refused request
      // leaves an earlier invite in place.
      if (!request.body.paperConsent) throw fieldRefusal('paperConsent', 'required');
      const name = passportName(request.body.name);
      const phone = newcomersPhone(park, request.body.phone);

      // Who comes to the desk with the friend outranks whoever invited the number before.
      invites(park).delete(phone);
      // The old invite has to be gone by now: linkInvited, if it found one, would link the friend
      // to the earlier inviter.
      const friend = registerRider(park, phone, { name, consents: PAPER_CONSENTS });
      writeAudit(park, member, 'referral.client', { riderId: friend.id });
      // linkFriend tells the staff itself, so there is no separate call here as in the invite
      // routes.
      return recordOf(park, linkFriend(park, friend, inviter));
    },
  );
};

/**
 * Returns the number in the form that clientPhone gives it, which then serves as the key for
 * invites and for the new account.
 */
function newcomersPhone(park: Park, text: string): string {
  const phone = clientPhone(park, text);
  // Only a rider card counts as registered; an account without one passes this check. A registered
  // number that is also blacklisted is reported as registered.
  if (park.accounts.byPhone(phone)?.rider) throw new Refusal(409, 'registered');
  if (park.blacklist.has(phone)) throw new Refusal(409, 'blacklisted');
  return phone;
}

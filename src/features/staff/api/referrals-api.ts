/*
 * Builds the calls for referrals: who invited whom, linking by code, marks, and invitations by
 * phone. Reads exist for an app rider and for a CRM client, with separate ids and paths. The
 * linking call and the reads name the fields of their answer; the other writes don't.
 */
import { REFERRAL_PATHS } from '@tavo/contract/blacklist';
import type {
  CrmReferrals,
  ReferralMarkRequest,
  ReferralRecord,
  RiderReferrals,
} from '@tavo/contract/schemas/blacklist';
import type {
  ReferralClientRequest,
  ReferralInviteList,
} from '@tavo/contract/schemas/staff-metrics';
import { REFERRAL_INVITE_PATHS } from '@tavo/contract/staff-metrics';
import type { Request } from '@/core/http/api-client';

export function createReferralsApi(request: Request) {
  return {
    referrals: (accessToken: string, riderId: string) =>
      request<RiderReferrals>(REFERRAL_PATHS.of(riderId), {
        accessToken,
        keys: ['referredBy', 'invited'],
      }),

    // Asks for `invited` only, while the rider's read also has `referredBy`.
    crmReferrals: (accessToken: string, crmId: string) =>
      request<CrmReferrals>(REFERRAL_PATHS.ofCrm(crmId), { accessToken, keys: ['invited'] }),

    // `riderId` is the rider being linked, and `code` leads to the referrer whose name comes back.
    linkReferral: (accessToken: string, riderId: string, code: string) =>
      request<ReferralRecord>(REFERRAL_PATHS.link(riderId), {
        accessToken,
        body: { code },
        keys: ['referrerName'],
      }),

    // Takes the id of the invited person, not of the one who invited.
    markReferral: (accessToken: string, refereeId: string, what: ReferralMarkRequest['what']) =>
      request(REFERRAL_PATHS.mark(refereeId), { accessToken, body: { what } }),

    referralInvites: (accessToken: string, riderId: string) =>
      request<ReferralInviteList>(REFERRAL_INVITE_PATHS.invites(riderId), {
        accessToken,
        keys: ['items'],
      }),

    // Posts to the path that `referralInvites` reads; the phone in the body sets the two apart.
    referralInvite: (accessToken: string, riderId: string, phone: string) =>
      request(REFERRAL_INVITE_PATHS.invites(riderId), { accessToken, body: { phone } }),

    // An invitation is found by rider and phone, as there is no id for it here.
    referralInviteCancel: (accessToken: string, riderId: string, phone: string) =>
      request(REFERRAL_INVITE_PATHS.inviteRemove(riderId), { accessToken, body: { phone } }),

    referralClient: (accessToken: string, riderId: string, body: ReferralClientRequest) =>
      request(REFERRAL_INVITE_PATHS.client(riderId), { accessToken, body }),
  };
}

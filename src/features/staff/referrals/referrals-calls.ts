/*
 * Binds the referral requests to the access token and to the texts that staff read afterwards. The
 * three fetches load data for the screens. The changes go through `attempt`, each with its
 * request, a success text and a function that words the failure, and are meant to be run by the
 * block's `act`.
 */
import type { ReferralMarkRequest } from '@tavo/contract/schemas/blacklist';
import type { ReferralClientRequest } from '@tavo/contract/schemas/staff-metrics';
import { ru } from '@/i18n';
import { attempt, staffApi, withToken } from '../api/staff-call';
import { clientFailureText, inviteFailureText, referralFailureText } from './referral-failures';
import { linkedText } from './referral-views';

export const fetchReferrals = withToken(staffApi.referrals);
export const fetchCrmReferrals = withToken(staffApi.crmReferrals);
export const fetchReferralInvites = withToken(staffApi.referralInvites);

/**
 * Trims the code, as the form only checks that something besides spaces was typed. The success
 * text is made from the returned record, so it can name the referrer.
 */
export const linkReferral = (riderId: string, code: string) =>
  attempt(
    (token) => staffApi.linkReferral(token, riderId, code.trim()),
    linkedText,
    referralFailureText,
  );

/**
 * Takes the invited person's id, not the inviter's, for a discount and a bonus alike; `what` tells
 * them apart.
 */
export const markReferral = (refereeId: string, what: ReferralMarkRequest['what']) =>
  attempt(
    (token) => staffApi.markReferral(token, refereeId, what),
    () => ru.referrals.marked,
    referralFailureText,
  );

/**
 * Only trims the number: the form has checked that it can be normalized, but sends it as typed.
 */
export const inviteReferral = (riderId: string, phone: string) =>
  attempt(
    (token) => staffApi.referralInvite(token, riderId, phone.trim()),
    () => ru.staffBatchRiders.invited,
    inviteFailureText,
  );

/**
 * Expects the phone just as the invitation list gave it, so it is passed on unchanged.
 */
export const cancelReferralInvite = (riderId: string, phone: string) =>
  attempt(
    (token) => staffApi.referralInviteCancel(token, riderId, phone),
    () => ru.staffBatchRiders.inviteCancelled,
    inviteFailureText,
  );

/**
 * Expects the body from clientProblems, with the name and phone already cleaned.
 */
export const createReferralClient = (riderId: string, body: ReferralClientRequest) =>
  attempt(
    (token) => staffApi.referralClient(token, riderId, body),
    () => ru.staffBatchRiders.clientCreated,
    clientFailureText,
  );

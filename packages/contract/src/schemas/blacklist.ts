/*
 * Describes the blacklist, the removal of a rider and the records of who invited whom. Each schema
 * is exported with a type of the same name derived from it. Adding, removing and setting the
 * contact each have their own request, with different rules for the phone, and the two referral
 * answers share `ReferralRecord`.
 */
import Type, { type Static } from 'typebox';
import { StaffTitle } from './auth';
import { closed, Instant, nullable } from './common';
import { AdminRole } from './staff';

export const BlacklistEntry = closed({
  phone: Type.String(),
  /** For staff's eyes only. */
  reason: nullable(Type.String()),
  adminRole: AdminRole,
  adminTitle: StaffTitle,
  createdAt: Instant,
});
export type BlacklistEntry = Static<typeof BlacklistEntry>;

export const BlacklistList = closed({
  items: Type.Array(BlacklistEntry),
  /** The park's number that a blacklisted person is shown. */
  contact: nullable(Type.String()),
});
export type BlacklistList = Static<typeof BlacklistList>;

/**
 * The phone is free text here, limited in length only, whereas a removal demands exactly ten
 * digits. A number therefore has to be brought to that form before the two can match. The reason
 * may be left out or empty.
 */
export const BlacklistAddRequest = closed({
  phone: Type.String({ minLength: 1, maxLength: 32 }),
  reason: Type.Optional(Type.String({ maxLength: 300 })),
});
export type BlacklistAddRequest = Static<typeof BlacklistAddRequest>;

/** The national number, without +7. */
export const BlacklistRemoveRequest = closed({ phone: Type.String({ pattern: '^[0-9]{10}$' }) });
export type BlacklistRemoveRequest = Static<typeof BlacklistRemoveRequest>;

/** An empty text clears the number. */
export const BlacklistContactRequest = closed({ phone: Type.String({ maxLength: 32 }) });
export type BlacklistContactRequest = Static<typeof BlacklistContactRequest>;

/**
 * Null is possible here, as in `BlacklistList`, while the request takes only text and clears the
 * number with an empty one.
 */
export const BlacklistContact = closed({ contact: nullable(Type.String()) });
export type BlacklistContact = Static<typeof BlacklistContact>;

/**
 * A query carries text, so the flag is `1` or `0` and not a boolean. Note that the text `0` is
 * truthy in JavaScript: compare it with `1` instead of testing it directly. It may also be
 * missing.
 */
export const DeleteRiderQuery = closed({ blacklist: Type.Optional(Type.Enum(['1', '0'])) });
export type DeleteRiderQuery = Static<typeof DeleteRiderQuery>;

/**
 * Says whether the number was blacklisted, so the caller need not infer it from the flag it sent.
 */
export const DeleteRiderResult = closed({ blacklisted: Type.Boolean() });
export type DeleteRiderResult = Static<typeof DeleteRiderResult>;

/**
 * The inviter's name and code are present even when `referrerId` is null, so a list can show him
 * without a link to a rider. The discount and the bonus have separate dates, and either may be
 * null while the other is set.
 */
export const ReferralRecord = closed({
  refereeId: Type.String(),
  refereeName: Type.String(),
  /** Null when the inviter doesn't use the app. */
  referrerId: nullable(Type.String()),
  referrerName: Type.String(),
  referrerCode: Type.String(),
  createdAt: Instant,
  /** When the invited rider got the discount on his first payment. */
  discountUsedAt: nullable(Instant),
  bonusPaidAt: nullable(Instant),
});
export type ReferralRecord = Static<typeof ReferralRecord>;

export const CrmReferrals = closed({ invited: Type.Array(ReferralRecord) });
export type CrmReferrals = Static<typeof CrmReferrals>;

/**
 * Spreads the field schemas of `CrmReferrals`, so `invited` has the same form in both answers.
 * Spreading the schema itself would mix its own keywords, such as `type`, in among the fields.
 * `referredBy` is null for a rider without an inviter.
 */
export const RiderReferrals = closed({
  referredBy: nullable(ReferralRecord),
  ...CrmReferrals.properties,
});
export type RiderReferrals = Static<typeof RiderReferrals>;

/**
 * Only the length is checked, 1 to 20 characters, so a code that passes may still belong to
 * nobody.
 */
export const ReferralLinkRequest = closed({ code: Type.String({ minLength: 1, maxLength: 20 }) });
export type ReferralLinkRequest = Static<typeof ReferralLinkRequest>;

/**
 * One request marks one thing, the discount or the bonus, which `ReferralRecord` dates separately.
 */
export const ReferralMarkRequest = closed({ what: Type.Enum(['discount', 'bonus']) });
export type ReferralMarkRequest = Static<typeof ReferralMarkRequest>;

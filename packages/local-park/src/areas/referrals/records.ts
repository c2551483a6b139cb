/*
 * Keeps who brought whom, and which invited numbers still wait for their owner to register. Links
 * are made by linkFriend, either directly or through linkInvited when an invited number registers.
 * An inviter may be a rider or a client in the CRM, so codes, names and comparisons go through
 * helpers that take both. Links hold the account objects themselves, so a forgotten account has to
 * be taken out of both maps.
 */
import type { ReferralRecord } from '@tavo/contract/schemas/blacklist';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Account, Rider } from '../../records/accounts';
import { type Client, clientOf, riderOfClient } from '../../records/clients';
import { tellStaffOfRider } from '../../telling/events';
import { addFeedItem } from '../../telling/staff-feed';

/** Whose code a friend came with. A rider with a card in the CRM has two codes. */
export type Inviter = Rider | Client;

export interface Link extends Pick<ReferralRecord, 'createdAt' | 'discountUsedAt' | 'bonusPaidAt'> {
  friend: Rider;
  inviter: Inviter;
}

/** Who brought whom, by the friend's id. */
export const links = ownRecords(() => new Map<string, Link>());

/** The numbers that are linked when they register. */
export const invites = ownRecords(() => new Map<string, { inviter: Rider; createdAt: number }>());

/**
 * A client has inviteCode on the object itself, while a rider's code sits inside rider.
 */
const isClient = (inviter: Inviter): inviter is Client => 'inviteCode' in inviter;
const codeOf = (inviter: Inviter) =>
  isClient(inviter) ? inviter.inviteCode : inviter.rider.riderCode;
/**
 * Gives undefined for a client who has no rider account.
 */
const accountOf = (park: Park, inviter: Inviter) =>
  isClient(inviter) ? riderOfClient(park, inviter) : inviter;

/**
 * Each side is replaced by its rider account where there is one, so a rider matches his own card
 * in the CRM. A client without an account is compared as himself.
 */
export const isSamePerson = (park: Park, one: Inviter, other: Inviter) =>
  (accountOf(park, one) ?? one) === (accountOf(park, other) ?? other);

/**
 * Only the typed code is trimmed and put in upper case, so " ab12 " finds a stored AB12. Riders
 * are searched before clients.
 */
export const inviterByCode = (park: Park, code: string): Inviter | undefined =>
  [...park.accounts.riders(), ...park.clients].find(
    (inviter) => codeOf(inviter) === code.trim().toUpperCase(),
  );

/**
 * The account's id and name come first. A client without an account gives a null id and the name
 * on the card.
 */
export function recordOf(park: Park, { friend, inviter, ...times }: Link): ReferralRecord {
  const account = accountOf(park, inviter);
  const crmName = isClient(inviter) ? inviter.name : null;
  return {
    refereeId: friend.id,
    refereeName: friend.rider.name,
    referrerId: account?.id ?? null,
    referrerName: account?.rider.name ?? crmName ?? 'Клиент CRM',
    referrerCode: codeOf(inviter),
    ...times,
  };
}

/** Newest first, by either of the person's codes. */
export const broughtBy = (park: Park, person: Inviter): ReferralRecord[] =>
  [...links(park).values()]
    .filter(({ inviter }) => isSamePerson(park, inviter, person))
    .map((link) => recordOf(park, link))
    .reverse();

/**
 * Replaces any link the friend already has, so a caller that must keep the old one checks
 * beforehand. The date is the park's clock, which lets a seed link friends in the past.
 */
export function linkFriend(park: Park, friend: Rider, inviter: Inviter): Link {
  const createdAt = park.clock.now();
  const link: Link = { friend, inviter, createdAt, discountUsedAt: null, bonusPaidAt: null };
  links(park).set(friend.id, link);
  addFeedItem(park, {
    kind: 'referral_new',
    title: 'Пришёл по коду друга',
    text: `${friend.rider.name} · код ${codeOf(inviter)}`,
    ref: { kind: 'rider', id: friend.id },
    riderId: friend.id,
  });
  tellStaffOfRider(park, friend.id);
  return link;
}

export function linkInvited(park: Park, friend: Rider) {
  const invite = invites(park).get(friend.phone);
  if (!invite) return;
  // The invite is used up here, so the number can't be linked through it a second time.
  invites(park).delete(friend.phone);
  linkFriend(park, friend, invite.inviter);
}

/** Those whom the rider brought stay with his card in the CRM, if he has one. */
export function forgetReferrals(park: Park, account: Account) {
  // Decides what becomes of the friends: with a card the links move to it, without one they are
  // deleted.
  const client = clientOf(park, account);
  links(park).delete(account.id);
  for (const [friendId, link] of links(park)) {
    // Links made with the CRM code already have the client as inviter, so they are passed over and
    // stay as they are.
    if (link.inviter !== account) continue;
    if (client) link.inviter = client;
    else links(park).delete(friendId);
  }
  for (const [phone, { inviter }] of invites(park)) {
    if (inviter === account) invites(park).delete(phone);
  }
}

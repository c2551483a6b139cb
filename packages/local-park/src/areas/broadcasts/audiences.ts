/*
 * Picks the riders that a broadcast addresses at this moment. recipientsOf drops those without
 * consent to ads if the message is advertising, then belongs() tests each remaining rider against
 * the audience. Nothing is remembered, so the same addressing can reach other riders once the
 * clock or the rents move.
 */
import type { BroadcastInputV2 } from '@tavo/domain/broadcasts';
import { nskDayKey, nskDaysBetween } from '@tavo/domain/park-time';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { clientOf } from '../../records/clients';
import { bikesOf, debtOf, isBoughtOut, paidUntil } from '../../records/rent-figures';
import { rentsOf } from '../../records/rents';
import { links } from '../referrals/records';

export type Addressing = Pick<
  BroadcastInputV2,
  'audience' | 'advertising' | 'riderIds' | 'modelId' | 'inactiveDays'
>;

/** Whom a broadcast would reach now: the preview counts whom the sending writes to. */
export function recipientsOf(park: Park, addressing: Addressing): Rider[] {
  return park.accounts
    .riders()
    .filter(({ rider }) => !addressing.advertising || rider.consents.ads)
    .filter((rider) => belongs(park, rider, addressing));
}

/**
 * The month of a day key: "1990-03-19" gives "03". A missing birthday gives no month and so
 * matches none.
 */
const monthOf = (dayKey?: string | null) => dayKey?.slice(5, 7);

function belongs(park: Park, account: Rider, { audience, ...chosen }: Addressing): boolean {
  const now = park.clock.now();
  // Cancelled rents don't count: a rider with no others is "never_rented", not "inactive".
  const rents = rentsOf(park, account).filter(({ ended }) => ended?.state !== 'CANCELED');
  const riding = rents.filter((rent) => !rent.ended && bikesOf(rent).length > 0);
  switch (audience) {
    case 'all':
      return true;
    case 'active_rent':
      return riding.length > 0;
    // 0 means paid until today and 1 until tomorrow; an overdue rent is negative and falls out.
    case 'rent_ending':
      return riding
        .filter((rent) => !isBoughtOut(rent))
        .some((rent) => [0, 1].includes(nskDaysBetween(now, paidUntil(rent, now))));
    case 'debtors':
      return debtOf(rents, now) > 0;
    case 'unverified':
      return !account.rider.verified;
    case 'riders':
      return chosen.riderIds.includes(account.id);
    case 'model':
      return riding.flatMap(bikesOf).some(({ modelId }) => modelId === chosen.modelId);
    // every() is true of an empty list, hence the length check. One rent still open rules the
    // rider out.
    case 'inactive':
      return (
        rents.length > 0 &&
        rents.every(
          ({ ended }) => ended && nskDaysBetween(ended.at, now) >= (chosen.inactiveDays ?? 0),
        )
      );
    case 'never_rented':
      return rents.length === 0;
    case 'birthday_month':
      return monthOf(clientOf(park, account)?.birthday) === monthOf(nskDayKey(now));
    case 'referred':
      return links(park).has(account.id);
  }
}

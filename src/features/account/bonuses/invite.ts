import { PROMO } from '@tavo/domain/tariffs';
import { INVITE_LANDING_URL } from '@/config';
import { withQuery } from '@/core/http/query';

/** What a friend saves on the first rent. */
export const REFERRAL_FRIEND_RUB = 500;
export const REFERRAL_INVITER_RUB = PROMO.referralKopecks / 100;

export const inviteLink = (code: string) => withQuery(INVITE_LANDING_URL, { ref: code });

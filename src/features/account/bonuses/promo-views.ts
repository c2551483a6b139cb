/*
 * Turns the promotions and the public look into what the bonuses tab draws: rows, the sheet of one
 * promotion, and the text of an invitation. Rows may take their text from a story; the sheet is
 * built on such a row and adds the details written for its id.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { plural } from '@tavo/domain/calendar';
import { unbrokenRubText } from '@tavo/domain/money';
import { FIRST_RENT_DISCOUNT_RUB } from '@tavo/domain/order-quote';
import { PROMOS, type Promotion } from '@tavo/domain/promotions';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';
import { inviteLink, REFERRAL_FRIEND_RUB, REFERRAL_INVITER_RUB } from './invite';

interface PromoDetails {
  lead: string;
  points: readonly string[];
}

export interface PromoSheetView extends Promotion, PromoDetails {
  /** The sheet carries the rider's invitation. */
  invite: boolean;
}

/**
 * Shared by the friend's details and the invitation's message, so both name the same sum.
 */
const FRIEND_SUM = unbrokenRubText(REFERRAL_FRIEND_RUB);

const PROMO_DETAILS = wireMap<PromoDetails>({
  week4: ru.bonuses.week4,
  friend: ru.bonuses.friend(unbrokenRubText(REFERRAL_INVITER_RUB), FRIEND_SUM),
  firstRent: ru.bonuses.firstRent(unbrokenRubText(FIRST_RENT_DISCOUNT_RUB)),
});

/** The stories whose text, once staff have changed it, also stands in the promotion's row. */
const STORY_OF = wireMap<keyof PublicLook['stories']>({
  week4: 'offer-week4',
  firstRent: 'offer-first-rent',
});

export function promoRows(look: PublicLook): Promotion[] {
  return PROMOS.map((promo) => {
    // The friend's promotion has no entry here, so its row keeps its own text whatever the story
    // says.
    const story = STORY_OF[promo.id];
    const text = story && look.stories[story]?.text;
    // Trimming only decides whether the text is blank. "  Своими словами" goes into the row with
    // both its spaces, while "   " leaves the promotion as it is.
    return text?.trim() ? { ...promo, text } : promo;
  });
}

export function promoSheet(look: PublicLook, id: string | null): PromoSheetView | null {
  const row = promoRows(look).find((promo) => promo.id === id);
  if (!row) return null;
  // A promotion without details still opens: its row's text becomes the lead, with no points
  // below.
  const details = PROMO_DETAILS[row.id] ?? { lead: row.text, points: [] };
  return { ...row, ...details, invite: row.id === 'friend' };
}

export const promoWord = (count: number) => plural(count, ...ru.bonuses.promoWords);

export const inviteShareText = (code: string) =>
  ru.bonuses.shareText(FRIEND_SUM, code, inviteLink(code));

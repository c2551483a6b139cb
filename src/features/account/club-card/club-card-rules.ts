import type {
  ClubCardFields,
  ClubCardPreview,
  MyClubCard,
  PublicClubCard,
} from '@tavo/contract/schemas/club-card';
import { RIDER_CARD_DOMAIN } from '@/config';
import { isUnanswered } from '@/core/http/api-error';
import { recordOf } from '@/core/records';

const LINK_START = `${RIDER_CARD_DOMAIN}/c/`;
const TOKEN = /^[\w-]{43}$/;

/** A server that knows badges shows and hides the card apart from the details on it. */
const hasBadge = (card: MyClubCard) =>
  card.badgeVisible !== undefined || card.badgeUrl !== undefined;

function offeredLink(card: MyClubCard) {
  if (hasBadge(card)) return card.badgeVisible === true ? card.badgeUrl : null;
  return card.published && card.publicationAvailable !== false ? card.url : null;
}

/** The public card's link. It goes into a QR code, so it must lead to the park's own site. */
export function sharedClubUrl(card: MyClubCard | null): string | null {
  const link = card && offeredLink(card);
  if (typeof link !== 'string' || !link.startsWith(LINK_START)) return null;
  return TOKEN.test(link.slice(LINK_START.length)) ? link : null;
}

export const clubQrValue = (riderCode: string, card: MyClubCard | null) =>
  sharedClubUrl(card) ?? riderCode;

export const isConfigurable = (card: MyClubCard) =>
  card.badgeVisible !== false && card.publicationAvailable !== false;

export const editableClubFields = ({ fields, preview }: MyClubCard): ClubCardFields => ({
  surname: fields.surname && preview.surname !== null,
  name: fields.name && preview.name !== null,
  code: fields.code,
  bike: fields.bike && preview.bike !== null,
});

export const selectedClubData = (
  preview: ClubCardPreview,
  fields: ClubCardFields,
): PublicClubCard => ({
  surname: fields.surname ? preview.surname : null,
  name: fields.name ? preview.name : null,
  code: fields.code ? preview.code : null,
  bike: fields.bike ? preview.bike : null,
  conditions: '',
});

export const unpublished = (card: MyClubCard): MyClubCard => ({
  ...card,
  published: false,
  url: null,
  publicData: null,
  fields: { surname: false, name: false, code: false, bike: false },
  conditions: '',
  acceptedAt: null,
});

export const isClubCardUnavailable = (failure: unknown) => recordOf(failure).code === 'unavailable';

/** A publication uses its draft up: that the park misses it can mean that an earlier try went through. */
export const mayBeMade = (failure: unknown) =>
  isUnanswered(failure) || recordOf(failure).code === 'preview_required';

/** The card that the app holds can't be built on any more. */
export function isClubCardStale(failure: unknown): boolean {
  const { code } = recordOf(failure);
  return code === 'unavailable' || code === 'consent_changed' || code === 'preview_changed';
}

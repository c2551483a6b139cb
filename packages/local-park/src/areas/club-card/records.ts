/*
 * Keeps the riders' club cards and works out what a card would say from the rider's profile. A
 * card is stored under the rider's id with a random token, and can also be found by that token.
 * The preview is read afresh from the profile at each call and the proofs are hashes of that
 * preview, so both follow a profile edit, while a stored publication stays as it was.
 */
import { createHash, randomBytes } from 'node:crypto';
import { CLUB_FIELDS, type ClubField } from '@tavo/contract/club-card';
import type {
  ClubCardFields,
  ClubCardPreview,
  ClubCardPreviewProofs,
  PreparedClubCard,
  PublicClubCard,
} from '@tavo/contract/schemas/club-card';
import { findBikeVariant } from '@tavo/domain/bikes';
import { ownRecords } from '../../area';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { profileOf } from '../../records/profile';

export const byField = <Value>(valueOf: (field: ClubField) => Value) =>
  Object.fromEntries(CLUB_FIELDS.map((field) => [field, valueOf(field)])) as Record<
    ClubField,
    Value
  >;

/** A card that the site shows; a hidden one has no record. */
export interface ShownCard {
  token: string;
  /** The details as the rider consented to them: they don't follow the profile. */
  publication: { fields: ClubCardFields; publicData: PublicClubCard; acceptedAt: number } | null;
  draft: { prepared: PreparedClubCard; token: string; proofs: ClubCardPreviewProofs } | null;
}

/** By the rider's id. */
export const clubCards = ownRecords(() => new Map<string, ShownCard>());

export const newToken = () => randomBytes(32).toString('base64url');

/**
 * Showing a card that is already shown keeps its token and publication, so links given out earlier
 * go on working.
 */
export function showCard(park: Park, { id }: Rider) {
  if (clubCards(park).has(id)) return;
  clubCards(park).set(id, { token: newToken(), publication: null, draft: null });
}

/**
 * The map is keyed by rider, so a token takes a scan; an unknown one gives undefined.
 */
export const cardByToken = (park: Park, token: string) =>
  [...clubCards(park).values()].find((card) => card.token === token);

export function previewOf(park: Park, rider: Rider): ClubCardPreview {
  const { name: fullName, riderCode, bikeId } = profileOf(park, rider);
  // Three words "A B C" give surname A and name B, and C is dropped; a single word leaves the name
  // null.
  const [surname = null, name = null] = fullName.split(' ');
  const bike = (bikeId && findBikeVariant(bikeId)?.name) || null;
  // One word alone could be either.
  return { surname: name && surname, name, code: riderCode, bike };
}

export function proofsOf(park: Park, rider: Rider): ClubCardPreviewProofs {
  const preview = previewOf(park, rider);
  // The rider's id and the field's name go into each hash, so the same value gives different
  // proofs for two riders or two fields.
  return byField((field) =>
    createHash('sha256')
      .update(JSON.stringify([rider.id, field, preview[field]]))
      .digest('base64url'),
  );
}

/*
 * Takes a club card from choice to publication in two steps. `prepareCard` checks the wish, writes
 * the consent text, hashes it and keeps the result as the card's draft; `publishCard` accepts only
 * that draft, by id and hash, and makes it the public version. Both compare the rider's present
 * details with the proofs first seen, through `refuseChangedPreview`. The card must already be in
 * `clubCards`, and a refusal leaves it as it was.
 */
import { createHash, randomUUID } from 'node:crypto';
import { CLUB_FIELDS } from '@tavo/contract/club-card';
import type {
  ClubCardPreviewProofs,
  PrepareClubCard,
  PreparedClubCard,
  PublicClubCard,
  PublishClubCard,
} from '@tavo/contract/schemas/club-card';
import { MINUTE_MS } from '@tavo/domain/park-time';
import { formatRussianMobile } from '@tavo/domain/phones';
import type { Park } from '../../park';
import type { Rider } from '../../records/accounts';
import { Refusal } from '../../server/refusal';
import { byField, clubCards, newToken, previewOf, proofsOf } from './records';

/**
 * The wish must name this very version; after a change here, one made with the old value is
 * refused as `consent_changed`.
 */
export const CONSENT_VERSION = '2026-11-08';
export const CONSENT_TEXT =
  'Выбранные сведения увидит каждый, у кого есть ссылка или QR-код карты. Согласие действует, пока вы не скроете карту.';

const DRAFT_LIFE_MS = 15 * MINUTE_MS;
const FIELD_NAMES = { surname: 'фамилия', name: 'имя', code: 'личный код', bike: 'модель байка' };

export const cardLink = (site: string, token: string) => `${site}/c/${token}`;

/** Writes the consent for exactly the chosen details; the draft before it is void. */
export function prepareCard(park: Park, rider: Rider, site: string, wish: PrepareClubCard) {
  const { consentVersion, fields, previewProofs, conditions, rotate } = wish;
  const card = clubCards(park).get(rider.id);
  if (!card) throw new Refusal(409, 'unavailable');
  if (consentVersion !== CONSENT_VERSION) throw new Refusal(409, 'consent_changed');
  // Comes before the choice is looked at, so changed details are reported as such and not as an
  // unavailable field.
  refuseChangedPreview(park, rider, previewProofs);
  const preview = previewOf(park, rider);
  const chosen = CLUB_FIELDS.filter((field) => fields[field]);
  if (chosen.length === 0) throw new Refusal(400, 'nothing_selected');
  if (chosen.some((field) => preview[field] === null)) throw new Refusal(409, 'unavailable_field');
  if (conditions.trim() !== '') throw new Refusal(409, 'conditions_need_review');

  // A rotated token lives only in the draft until publication, so preparing alone doesn't replace
  // the card's present token.
  const token = rotate ? newToken() : card.token;
  const url = cardLink(site, token);
  const publicData = {
    ...byField((field) => (fields[field] ? preview[field] : null)),
    conditions: '',
  };
  // The link is part of the text, so a rotated token changes the hash as well.
  const documentText = documentOf(rider, publicData, url);
  const preparedAt = park.clock.now();
  const prepared: PreparedClubCard = {
    draftId: randomUUID(),
    documentHash: createHash('sha256').update(documentText).digest('hex'),
    consentVersion,
    url,
    documentText,
    fields,
    publicData,
    preparedAt,
    expiresAt: preparedAt + DRAFT_LIFE_MS,
    rotate,
  };
  // Overwrites any earlier draft. The proofs are kept for `publishCard` to compare again.
  card.draft = { prepared, token, proofs: previewProofs };
  return prepared;
}

export function publishCard(park: Park, rider: Rider, { draftId, documentHash }: PublishClubCard) {
  const card = clubCards(park).get(rider.id);
  const now = park.clock.now();
  // Also refuses when there is no card or no draft: the chain then gives undefined, which matches
  // no id.
  if (card?.draft?.prepared.draftId !== draftId) throw new Refusal(409, 'preview_required');
  const { prepared, token, proofs } = card.draft;
  // Exactly 15 minutes after preparing still passes; a millisecond later doesn't.
  if (prepared.documentHash !== documentHash || prepared.expiresAt < now) {
    throw new Refusal(409, 'preview_required');
  }
  refuseChangedPreview(park, rider, proofs);
  const { fields, publicData } = prepared;
  // Replaces the whole record: the draft's token becomes the card's own, and with the draft
  // cleared the same one can't be published twice.
  clubCards(park).set(rider.id, {
    token,
    publication: { fields, publicData, acceptedAt: now },
    draft: null,
  });
}

function refuseChangedPreview(park: Park, rider: Rider, seen: ClubCardPreviewProofs) {
  const proofs = proofsOf(park, rider);
  if (CLUB_FIELDS.some((field) => proofs[field] !== seen[field])) {
    throw new Refusal(409, 'preview_changed');
  }
}

function documentOf({ rider, phone }: Rider, data: PublicClubCard, url: string): string {
  // Fields not chosen are null and drop out; a choice of the name alone gives «имя — Анна».
  const details = CLUB_FIELDS.filter((field) => data[field] !== null).map(
    (field) => `${FIELD_NAMES[field]} — ${data[field]}`,
  );
  return [
    `1. Я, ${rider.name}, телефон ${formatRussianMobile(phone)}, даю ТАВО согласие на распространение моих персональных данных.`,
    `2. Сведения: ${details.join('; ')}.`,
    `3. Адрес страницы: ${url}`,
    '4. Дополнительных условий и запретов не устанавливаю. Согласие действует до его отзыва.',
  ].join('\n\n');
}

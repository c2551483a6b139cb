/*
 * Turns the state of the club card store into what the screens show: link, hint, error text, which
 * buttons apply and the title of a preview. A state first passes through settledCard, so the link
 * and the button flags come from a card that has finished loading; during a load they fall back to
 * nothing. Nothing here keeps state or calls the server.
 */
import type { PublicClubCard } from '@tavo/contract/schemas/club-card';
import { ApiError } from '@/core/http/api-error';
import { messageFor } from '@/core/messages';
import { ru } from '@/i18n';
import { wireMap } from '@/i18n/wire-map';
import { isClubCardUnavailable, isConfigurable, sharedClubUrl } from './club-card-rules';
import type { ClubCardState } from './club-card-store';

const texts = ru.clubCard;

const REFUSALS = wireMap({
  unavailable: texts.unavailable,
  consent_changed: texts.consentChanged,
  preview_changed: texts.previewChanged,
  preview_required: texts.previewRequired,
  nothing_selected: texts.selectFields,
  unavailable_field: texts.missingField,
  conditions_need_review: texts.special,
});

/**
 * A failure that isn't an ApiError, or whose code has no entry in REFUSALS, falls through to the
 * general messageFor.
 */
export const clubCardError = (failure: unknown): string =>
  (failure instanceof ApiError ? REFUSALS[failure.code] : undefined) ?? messageFor(failure);

/** While it loads anew, nobody can tell whether the link that the app holds still works. */
export const settledCard = ({ status, data }: ClubCardState) => (status === 'ready' ? data : null);

export function managementView(state: ClubCardState) {
  const { status, busy, error } = state;
  const card = settledCard(state);
  const link = sharedClubUrl(card);
  // Undefined without a settled card or when the card lacks the field, so false must be told apart
  // from undefined below.
  const badge = card?.badgeVisible;
  const configurable = card !== null && isConfigurable(card);
  const published = configurable && card.published;

  function hint() {
    if (!card) return status === 'error' ? null : texts.loading;
    if (badge === false) return texts.badgeHidden;
    if (published) return null;
    if (badge) return link ? texts.badgeVisible : texts.unavailable;
    return configurable ? texts.unpublished : null;
  }

  // hideable prefers the badge to the published mark: badge false with published true gives false,
  // badge undefined with published true gives true.
  return {
    link,
    badge,
    configurable,
    published,
    hint: hint(),
    publicData: link && published ? card.publicData : null,
    errorText: error === null ? null : clubCardError(error),
    canRetry: status === 'error' && !isClubCardUnavailable(error),
    hideable: badge ?? published,
    blocked: busy || status === 'loading',
  };
}

export function previewTitle({ surname, name, code, bike }: PublicClubCard): string {
  const fullName = [surname, name].filter(Boolean).join(' ');
  return fullName || (code === null && bike === null ? texts.noFields : texts.member);
}

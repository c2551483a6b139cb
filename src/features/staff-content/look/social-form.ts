/*
 * Converts social links between the stored look, the text fields and the save body, with an entry
 * for each kind in `SOCIAL_KINDS_ALL` at every stage.
 */
import type { AppLook, LookSocialBody } from '@tavo/contract/schemas/look';
import { normalizeSocialUrl, type SocialKind, SOCIAL_KINDS_ALL } from '@tavo/domain/social-links';
import { socialExample, socialName } from '@/features/content/look/social-buttons';
import { ru } from '@/i18n';

export type SocialValues = Record<SocialKind, string>;
export type SocialProblems = Record<SocialKind, string | null>;

function byKind<Value>(valueOf: (kind: SocialKind) => Value) {
  // `Object.fromEntries` loses the key type, so the cast relies on the list naming every
  // `SocialKind`.
  return Object.fromEntries(SOCIAL_KINDS_ALL.map((kind) => [kind, valueOf(kind)])) as Record<
    SocialKind,
    Value
  >;
}

/**
 * A missing look or link becomes an empty string, so each field has a text to show.
 */
export const socialDraft = (look: AppLook | null): SocialValues =>
  byKind((kind) => look?.social[kind] ?? '');

/**
 * A blank field is no problem: it means no link, and `socialBody` sends null for it.
 */
export const socialProblems = (values: SocialValues): SocialProblems =>
  byKind((kind) =>
    values[kind].trim() !== '' && normalizeSocialUrl(kind, values[kind]) === null
      ? ru.staffSettings1.socialBad(socialName(kind), socialExample(kind))
      : null,
  );

/** A wrong link goes as it is, for the park to refuse. */
export const socialBody = (values: SocialValues): LookSocialBody =>
  byKind((kind) => normalizeSocialUrl(kind, values[kind]) ?? (values[kind].trim() || null));

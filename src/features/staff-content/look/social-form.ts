import type { AppLook, LookSocialBody } from '@tavo/contract/schemas/look';
import { normalizeSocialUrl, type SocialKind, SOCIAL_KINDS_ALL } from '@tavo/domain/social-links';
import { socialExample, socialName } from '@/features/content/look/social-buttons';
import { ru } from '@/i18n';

export type SocialValues = Record<SocialKind, string>;
export type SocialProblems = Record<SocialKind, string | null>;

function byKind<Value>(valueOf: (kind: SocialKind) => Value) {
  return Object.fromEntries(SOCIAL_KINDS_ALL.map((kind) => [kind, valueOf(kind)])) as Record<
    SocialKind,
    Value
  >;
}

const isWrong = (values: SocialValues, kind: SocialKind) =>
  values[kind].trim() !== '' && normalizeSocialUrl(kind, values[kind]) === null;

export const socialDraft = (look: AppLook): SocialValues =>
  byKind((kind) => look.social[kind] ?? '');

export const socialProblems = (values: SocialValues): SocialProblems =>
  byKind((kind) =>
    isWrong(values, kind)
      ? ru.staffSettings1.socialBad(socialName(kind), socialExample(kind))
      : null,
  );

/** Null while any link is wrong. */
export function socialBody(values: SocialValues): LookSocialBody | null {
  if (SOCIAL_KINDS_ALL.some((kind) => isWrong(values, kind))) return null;
  return byKind((kind) => normalizeSocialUrl(kind, values[kind]));
}

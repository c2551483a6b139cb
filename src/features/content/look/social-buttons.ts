/*
 * Turns the links in a park's look into buttons, in the fixed order of the known kinds, and
 * supplies the names and sample links for them.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { normalizeSocialUrl, type SocialKind, SOCIAL_KINDS_ALL } from '@tavo/domain/social-links';
import { ru } from '@/i18n';

export interface SocialButton {
  kind: SocialKind;
  url: string;
}

/** The park's pages that riders may open. */
export function socialButtons(look: PublicLook): SocialButton[] {
  return SOCIAL_KINDS_ALL.flatMap((kind) => {
    const link = look.social?.[kind];
    // A missing link, or one that the normalizer answers with null, gives no button.
    const url = typeof link === 'string' ? normalizeSocialUrl(kind, link) : null;
    return url === null ? [] : [{ kind, url }];
  });
}

/**
 * On a shared key the later spread wins; a kind without a name shows its own key.
 */
const NAMES: Partial<Record<SocialKind, string>> = {
  ...ru.social.names,
  ...ru.content208.socialNames,
};
const EXAMPLES: Readonly<Record<SocialKind, string>> = {
  ...ru.staffSettings1.socialExample,
  ...ru.content208.socialExample,
};

export const socialName = (kind: SocialKind): string => NAMES[kind] ?? kind;
export const socialExample = (kind: SocialKind): string => EXAMPLES[kind];

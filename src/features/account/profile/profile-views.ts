/*
 * Turns profile and park data into what the profile page shows: initials, a short date and one
 * slot per social network.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { fmtNumericDate } from '@tavo/domain/calendar';
import { SOCIAL_KINDS_ALL, type SocialKind } from '@tavo/domain/social-links';
import { socialButtons } from '@/features/content/look/social-buttons';

/**
 * Takes the first letters of at most two words: "anna maria lee" gives "AM". A blank name splits
 * into one empty word, whose missing letter defaults to '', so the result is ''.
 */
export function initialsOf(name: string): string {
  const words = name.trim().split(/\s+/).slice(0, 2);
  return words
    .map(([first = '']) => first)
    .join('')
    .toUpperCase();
}

/** 01.01.25 */
export const sinceShort = (ms: number) => fmtNumericDate(new Date(ms)).replace(/\d\d(\d\d)$/, '$1');

export interface SocialSlot {
  kind: SocialKind;
  /** Null while the park has no page there. */
  url: string | null;
}

export function socialSlots(look: PublicLook): SocialSlot[] {
  const buttons = socialButtons(look);
  // Follows the order of SOCIAL_KINDS_ALL, not that of the buttons.
  return SOCIAL_KINDS_ALL.map(
    (kind) => buttons.find((button) => button.kind === kind) ?? { kind, url: null },
  );
}

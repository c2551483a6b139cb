/*
 * Picks the first banner in list order that hasn't ended; one ending exactly now is over.
 */
import type { PublicContent } from '@tavo/contract/schemas/content';

export function bannerOf(items: readonly PublicContent[], now: number): PublicContent | null {
  const isShown = ({ kind, endsAt }: PublicContent) =>
    kind === 'banner' && (endsAt === null || endsAt > now);
  return items.find(isShown) ?? null;
}

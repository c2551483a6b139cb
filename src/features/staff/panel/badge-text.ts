/** What a badge says of a count; null when there is nothing to count. */
export function badgeText(count: number): string | null {
  if (!Number.isFinite(count) || count <= 0) return null;
  return count > 99 ? '99+' : String(Math.floor(count));
}

/** The same for a tab, whose options take no null. */
export const badgeOf = (count: number): string | undefined => badgeText(count) ?? undefined;

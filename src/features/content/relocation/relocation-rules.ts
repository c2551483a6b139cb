import type { PublicContent } from '@tavo/contract/schemas/content';
import { RELOCATION_LIMITS, safeRelocationMapUrl } from '@tavo/domain/content';
import { fmtMinutes, nskDayKey, nskMinuteOfDay, nskMoment } from '@tavo/domain/park-time';
import { contentKey } from '../publications/content-store';

const INPUT = /^(\d{4}-\d{2}-\d{2}) (\d{2}):(\d{2})$/;

/** The first news of a move that this user hasn't closed yet. */
export function pendingRelocation(
  items: readonly PublicContent[],
  seen: readonly string[],
): PublicContent | null {
  const isPending = ({ id, relocation, viewed }: PublicContent) =>
    relocation && !viewed && !seen.includes(contentKey(id));
  return items.find(isPending) ?? null;
}

/** The link, if it leads to a map that we trust. */
export function relocationMapUrl(url: string | null): string | null {
  return url !== null && url.length <= RELOCATION_LIMITS.mapUrlMax && safeRelocationMapUrl(url)
    ? url
    : null;
}

/** "2026-06-01 10:00" in the park's time; empty for what can't be written so. */
export function novosibirskInput(ms: number): string {
  if (!Number.isInteger(ms) || ms < 0) return '';
  const text = `${nskDayKey(ms)} ${fmtMinutes(nskMinuteOfDay(ms))}`;
  return INPUT.test(text) ? text : '';
}

export function parseNovosibirskDate(text: string): number | null {
  const [, day = '', hours, minutes] = INPUT.exec(text) ?? [];
  const at = nskMoment(day, Number(hours) * 60 + Number(minutes));
  // The 30th of February and 24:00 roll over, and read back as another text.
  return text !== '' && novosibirskInput(at) === text ? at : null;
}

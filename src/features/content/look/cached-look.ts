import type { PublicLook } from '@tavo/contract/schemas/look';
import { isRecord } from '@/core/records';

/** Whether a look kept by an earlier version of the app still has what the screens read. */
export function isCachedLook(value: unknown): value is PublicLook {
  if (!isRecord(value) || !isRecord(value.social) || !isRecord(value.stories)) return false;
  const { parkPhone = null } = value;
  return parkPhone === null || typeof parkPhone === 'string';
}

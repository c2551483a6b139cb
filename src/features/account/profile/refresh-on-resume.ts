import type { Role } from '@tavo/domain/roles';

const RESUME_REFRESH_GAP_MS = 30_000;

/** A glance at another app is no reason to load anew. */
export function refreshOnResume(appStatus: string, role: Role | null, lastAt: number, now: number) {
  return appStatus === 'active' && role === 'rider' && now - lastAt >= RESUME_REFRESH_GAP_MS;
}

import type { Role } from '@tavo/domain/roles';

const RESUME_REFRESH_GAP_MS = 30_000;

/** A glance at another app is no reason to load anew. */
export function refreshOnResume(appStatus: string, role: Role | null, sinceLastMs: number) {
  return appStatus === 'active' && role === 'rider' && sinceLastMs >= RESUME_REFRESH_GAP_MS;
}

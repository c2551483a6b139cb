import type { Role } from '@tavo/contract/schemas/auth';
import { RIDER_TABS } from '../rider-tabs';
import { staffTabsFor } from '../staff-tabs';

export const RESUME_WINDOW_MS = 180_000;

const RIDER_PATHS = [...RIDER_TABS, 'catalog'].map((name) => `/${name}`);

/** Where the user was when the app left the foreground. */
export interface ResumeRecord {
  path: string;
  role: string;
  at: number;
  /** The unfinished booking of the catalog. */
  draft: unknown;
}

export function serializeResume(path: string, role: Role, at: number, draft: unknown): string {
  return JSON.stringify({ path, role, at, draft } satisfies ResumeRecord);
}

export function parseResume(text: string | null): ResumeRecord | null {
  try {
    const { path, role, at, draft = null } = JSON.parse(text ?? 'null') as Partial<ResumeRecord>;
    if (typeof path !== 'string' || typeof role !== 'string' || !Number.isFinite(at)) return null;
    return { path, role, at: at as number, draft };
  } catch {
    return null;
  }
}

/** The screen to open at start, if the same role comes back to one of its tabs soon enough. */
export function resumePath(
  record: ResumeRecord | null,
  role: Role | null,
  now: number,
): string | null {
  if (!record || !role || record.role !== role) return null;
  const age = now - record.at;
  if (age < 0 || age > RESUME_WINDOW_MS) return null;
  const paths = role === 'rider' ? RIDER_PATHS : staffTabsFor(role).map((tab) => `/${tab}`);
  return paths.find((path) => path === record.path) ?? null;
}

export function resumeDraft(record: ResumeRecord | null, role: Role | null, now: number): unknown {
  return resumePath(record, role, now) === '/catalog' ? (record?.draft ?? null) : null;
}

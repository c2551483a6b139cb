import type { Role } from '@tavo/contract/schemas/auth';
import { createStore } from 'zustand/vanilla';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { quietly } from '../quietly';
import {
  parseResume,
  resumeDraft,
  resumePath,
  type ResumeRecord,
  serializeResume,
} from './resume-record';

const KEY = 'tavo.resume';

export interface ResumeState {
  status: 'loading' | 'ready';
  record: ResumeRecord | null;
}

/** Brings the user back to the last screen when the system ended the app, or only its window. */
export function createResume(storage: KeyValueStore) {
  const store = createStore<ResumeState>(() => ({ status: 'loading', record: null }));
  let catalogDraft: unknown = null;
  /** What was kept last: the app's code outlives a window that Android makes anew. */
  let kept: string | null = null;
  /** The record that is being read belongs to a sign-in that has ended meanwhile. */
  let isStale = false;

  const removeStored = () => quietly(() => storage.removeItem(KEY));

  /** Each window asks for it once. */
  async function load(): Promise<void> {
    isStale = false;
    store.setState({ status: 'loading' });
    const text = kept ?? (await quietly(() => storage.getItem(KEY)));
    const isRemoved = await quietly(async () => {
      await storage.removeItem(KEY);
      return true;
    });
    const record = isRemoved && !isStale ? parseResume(text) : null;
    store.setState({ status: 'ready', record });
  }

  /** The record stays: the catalog still takes its draft from it. */
  function takePath(role: Role | null, now: number): string | null {
    return resumePath(store.getState().record, role, now);
  }

  /** Changes nothing, so rendering may ask; the screen that is shown then takes the draft. */
  function peekDraft(role: Role | null, now: number): unknown {
    return resumeDraft(store.getState().record, role, now);
  }

  function takeDraft(role: Role | null, now: number): unknown {
    const draft = peekDraft(role, now);
    store.setState({ record: null });
    return draft;
  }

  function setDraft(draft: unknown) {
    catalogDraft = draft;
  }

  function clear() {
    isStale = true;
    catalogDraft = null;
    kept = null;
    store.setState({ record: null });
    void removeStored();
  }

  /** The app left the foreground, and may be ended there. */
  function keep(path: string, role: Role, now: number) {
    const text = serializeResume(path, role, now, path === '/catalog' ? catalogDraft : null);
    kept = text;
    void quietly(() => storage.setItem(KEY, text));
  }

  return { store, load, takePath, peekDraft, takeDraft, setDraft, clear, keep, removeStored };
}

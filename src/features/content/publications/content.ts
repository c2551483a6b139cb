import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { useStore } from 'zustand';
import { remember, restore } from '@/core/cache/cache';
import { request } from '@/core/http/request';
import { onRiderSignIn, resetOnNewSignIn } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { isCachedLook } from '@/features/content/look/cached-look';
import { createContentApi } from './content-api';
import { createContent, type ContentState } from './content-store';

export const content = createContent({
  api: createContentApi(request),
  authorized: session.authorized,
});

let lastLook: Readonly<PublicLook> = EMPTY_PUBLIC_LOOK;

content.store.subscribe(({ look }, previous) => {
  if (look === previous.look || look === EMPTY_PUBLIC_LOOK) return;
  lastLook = look;
  remember('content', look);
});

resetOnNewSignIn(content.reset);
onRiderSignIn(() => void restore('content', isCachedLook, takeCachedLook));

function takeCachedLook(look: PublicLook): boolean {
  if (content.store.getState().look !== EMPTY_PUBLIC_LOOK) return false;
  // An earlier version kept fewer fields. Filled in place: the cache knows its copy by identity.
  content.store.setState({ look: Object.assign(look, { ...EMPTY_PUBLIC_LOOK, ...look }) });
  return true;
}

export function useContent<T>(selector: (state: ContentState) => T): T {
  return useStore(content.store, selector);
}

/**
 * The number that riders call the park at: 10 digits. It is the same for everybody, and a sign-in
 * that ends during a call for help must not take it away.
 */
export const useParkPhone = () =>
  useContent(({ look }) => (look === EMPTY_PUBLIC_LOOK ? lastLook : look).parkPhone ?? null);

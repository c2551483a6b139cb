import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { offlineCopy } from '@/core/offline-copy';
import { resetOnNewSignIn } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { isCachedLook } from '@/features/content/look/cached-look';
import { createContentApi } from './content-api';
import { createContent, type ContentState } from './content-store';

export const content = createContent({
  api: createContentApi(request),
  authorized: session.authorized,
  copy: offlineCopy('content', isCachedLook),
});

let lastLook: Readonly<PublicLook> = EMPTY_PUBLIC_LOOK;

content.store.subscribe(({ look }, previous) => {
  if (look !== previous.look && look !== EMPTY_PUBLIC_LOOK) lastLook = look;
});

resetOnNewSignIn(content.reset);

export function useContent<T>(selector: (state: ContentState) => T): T {
  return useStore(content.store, selector);
}

/**
 * The number that riders call the park at: 10 digits. It is the same for everybody, and a sign-in
 * that ends during a call for help must not take it away.
 */
export const useParkPhone = () =>
  useContent(({ look }) => (look === EMPTY_PUBLIC_LOOK ? lastLook : look).parkPhone ?? null);

/*
 * Builds the app's one content store and ties it to the HTTP client, the session and the offline
 * copy. A new sign-in resets the store, while the park's phone lives in a store and a storage key
 * of its own, fed from the looks that arrive. Components read both through the hooks at the end.
 */
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { offlineCopy } from '@/core/offline-copy';
import { resetOnNewSignIn } from '@/core/session/on-session-change';
import { session } from '@/core/session/session';
import { isCachedLook } from '@/features/content/look/cached-look';
import { defaultStorage } from '@/platform/storage/storage';
import { createContentApi } from './content-api';
import { createContent, type ContentState } from './content-store';
import { createParkPhone } from './park-phone';

export const content = createContent({
  api: createContentApi(request),
  authorized: session.authorized,
  copy: offlineCopy('content', isCachedLook),
});

const parkPhone = createParkPhone(defaultStorage);
// Not awaited: restore() fills in the phone only if none is set yet, so a look that arrives first
// wins.
void parkPhone.restore();

content.store.subscribe(({ look }, previous) => {
  // Without the check for the empty look, going back to it could erase the stored phone. A real
  // look without a phone does erase it, since keep(null) removes the key.
  if (look !== previous.look && look !== EMPTY_PUBLIC_LOOK) parkPhone.keep(look.parkPhone ?? null);
});

resetOnNewSignIn(content.reset);

export function useContent<T>(selector: (state: ContentState) => T): T {
  return useStore(content.store, selector);
}

export const useParkPhone = () => useStore(parkPhone.store, ({ phone }) => phone);

/*
 * Ties a club card model to the focus of the screen that calls the hook: it loads on focus and
 * again when the app becomes active, and on blur it unsubscribes and resets. The api is shared by
 * the module, but each caller has its own model.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { useRetry } from '@/core/use-retry';
import { appState } from '@/platform/app-state/app-state';
import { createClubCardApi } from './club-card-api';
import { createClubCardModel } from './club-card-store';

const clubCardApi = createClubCardApi(request);

/** A card of this screen's own: read whenever the rider comes to it, forgotten when he leaves. */
export function useClubCard() {
  // The initializer runs once per mount, so model stays the same object and a render doesn't
  // restart the focus effect.
  const [model] = useState(() =>
    createClubCardModel({ api: clubCardApi, authorized: session.authorized }),
  );
  useFocusEffect(
    useCallback(() => {
      void model.load();
      const unsubscribe = appState.subscribe((status) => {
        if (status === 'active') void model.load();
      });
      return () => {
        unsubscribe();
        model.reset();
      };
    }, [model]),
  );
  const state = useStore(model.store);
  useRetry(state.status === 'error' ? state.error : null, model.retry);
  return { model, state };
}

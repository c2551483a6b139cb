import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { createPushApi } from '@/features/push/registration/push-api';
import { createPushCheck } from './push-check-store';

/** About the phone, not its user: it stays through sign-outs. */
export const {
  store: pushCheck,
  runPushCheck,
  ackPush,
} = createPushCheck({ api: createPushApi(request), session, now: () => Date.now() });

export const usePushCheck = () => useStore(pushCheck);

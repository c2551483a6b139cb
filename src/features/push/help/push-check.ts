import { useStore } from 'zustand';
import { request } from '@/core/http/request';
import { parkNow } from '@/core/park-now';
import { session } from '@/core/session/session';
import { createPushApi } from '@/features/push/registration/push-api';
import { createPushCheck } from './push-check-store';

/** About the phone, not its user: it stays through sign-outs. */
export const {
  store: pushCheck,
  runPushCheck,
  ackPush,
} = createPushCheck({ api: createPushApi(request), session, now: parkNow });

export const usePushCheck = () => useStore(pushCheck);

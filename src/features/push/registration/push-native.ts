/*
 * Joins the two platform modules into one bridge that importers share.
 */
import { android } from '@/platform/push/android';
import { rustorePush } from '@/platform/push/rustore-push';
import { createRustoreBridge } from './rustore-bridge';

export const pushNative = createRustoreBridge({ rustorePush, android });

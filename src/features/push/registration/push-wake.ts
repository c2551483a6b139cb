import { quietly } from '@/core/quietly';
import type { BackgroundTasks } from '@/platform/push/push.types';

/** Wakes the app now and then, so that RuStore keeps delivering to it. */
export const PUSH_WAKE_TASK = 'tavo-push-wake';
export const PUSH_WAKE_MINUTES = 15;

export async function enablePushWake(tasks: BackgroundTasks): Promise<void> {
  await quietly(async () => {
    if (!(await tasks.isAvailable()) || (await tasks.isRegistered(PUSH_WAKE_TASK))) return;
    await tasks.register(PUSH_WAKE_TASK, PUSH_WAKE_MINUTES);
  });
}

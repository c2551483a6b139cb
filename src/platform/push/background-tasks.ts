/*
 * Lets the system's scheduler run the app's tasks through Expo. `define` ties a name to its code
 * and `register` asks for it to be run. The code must be defined again whenever JavaScript starts,
 * also in the background, or a registered name has nothing to run.
 */
import {
  BackgroundTaskResult,
  BackgroundTaskStatus,
  getStatusAsync,
  registerTaskAsync,
} from 'expo-background-task';
import { defineTask, isTaskRegisteredAsync } from 'expo-task-manager';
import type { BackgroundTasks } from './push.types';

export const backgroundTasks: BackgroundTasks = {
  // Turns the outcome into the scheduler's result: a rejection becomes `Failed`, and the task's
  // own value is dropped.
  define: (name, task) =>
    defineTask(name, () =>
      task().then(
        () => BackgroundTaskResult.Success,
        () => BackgroundTaskResult.Failed,
      ),
    ),
  isAvailable: async () => (await getStatusAsync()) === BackgroundTaskStatus.Available,
  isRegistered: (name) => isTaskRegisteredAsync(name),
  // The interval is in minutes and is a least one; the system may wait longer.
  register: (name, minimumInterval) => registerTaskAsync(name, { minimumInterval }),
};

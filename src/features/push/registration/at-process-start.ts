// Runs at every start, also at one without a screen: keep screens, kit and stores out of it.
import { backgroundTasks } from '@/platform/push/background-tasks';
import { notificationCentre } from '@/platform/push/notification-centre';
import { pushNative } from './push-native';
import { PUSH_WAKE_TASK } from './push-wake';

backgroundTasks.define(PUSH_WAKE_TASK, () => pushNative.available());
notificationCentre.presentInForeground();

// The real libraries of pushes, over a Firebase that is played here.
import { expect, jest, test } from '@jest/globals';
import { NativeModulesProxy } from 'expo-modules-core';
import { isTaskDefined } from 'expo-task-manager';
import { Platform } from 'react-native';
import { settle } from './harness/app';
import { control } from './harness/park';
import { arriveAt, launchSignedIn, press, see } from './harness/user';

const RIDER = '9130000002';
const TOKEN = 'firebase-token';

const { ExpoPushTokenManager, ExpoNotificationsEmitter } = NativeModulesProxy as Record<
  string,
  Record<string, jest.Mock<() => unknown>>
>;

test('a tap starts the app on its screen, and a token that failed to come is asked for again', async () => {
  // From 33 on, Android has the user allow notifications at run time, so the app has something to
  // ask.
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33);
  // The first request for a token fails and each later one succeeds, so the token can reach the
  // park only if the app asks again.
  ExpoPushTokenManager?.getDevicePushTokenAsync
    ?.mockImplementationOnce(() => Promise.reject(new Error('no network')))
    .mockImplementation(async () => TOKEN);
  // The tap that started the app, in place before the launch.
  ExpoNotificationsEmitter?.getLastNotificationResponse?.mockReturnValue({
    notification: { request: { identifier: '1', content: { data: { route: 'wallet' } } } },
  });

  // Required here and not imported above, so that it runs after the mocks have been given their
  // answers. Loading it is what defines the task.
  jest.requireActual('../src/features/push/registration/at-process-start');
  expect(isTaskDefined('tavo-push-wake')).toBe(true);

  await launchSignedIn(RIDER);
  await arriveAt('/wallet');
  await see('Включить уведомления?');
  // Exactly one token: the failed request has left nothing, and the second was not registered
  // twice.
  expect(await control('pushTokens', { phone: RIDER })).toEqual([TOKEN]);
  await press('Не сейчас');
});

test('the bell opens the notifications', async () => {
  // Goes on in the app that the test before has launched.
  await press('Главная', 'tab');
  await press(/^Уведомления: /);
  await press('✓ Прочитать все');
  await press('Только непрочитанные');
  // This text can come only when all are read, so it also shows that the press before the filter
  // took effect.
  await see('Непрочитанных уведомлений нет');
  await settle();
});

// The real libraries of pushes, over a Firebase that is played here.
import { expect, jest, test } from '@jest/globals';
import { requireNativeModule } from 'expo';
import { Platform } from 'react-native';
import { control } from './harness/park';
import { arriveAt, launchSignedIn, press, see } from './harness/user';

const RIDER = '9130000002';
const TOKEN = 'firebase-token';

const tokenManager = requireNativeModule('ExpoPushTokenManager');
const notificationsEmitter = requireNativeModule('ExpoNotificationsEmitter');

test('a tap starts the app on its screen, and a token that failed to come is asked for again', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33);
  tokenManager.getDevicePushTokenAsync
    .mockRejectedValueOnce(new Error('no network'))
    .mockResolvedValue(TOKEN);
  notificationsEmitter.getLastNotificationResponse = () => ({
    notification: { request: { identifier: '1', content: { data: { route: 'wallet' } } } },
  });

  await launchSignedIn(RIDER);
  await arriveAt('/wallet');
  await see('Включить уведомления?');
  expect(await control('pushTokens', { phone: RIDER })).toEqual([TOKEN]);
  await press('Не сейчас');
});

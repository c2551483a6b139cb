/*
 * Checks both ways in which the app comes back to the catalog: a fresh start with a kept route,
 * and a new window while the JavaScript lives on. Each time Back must then lead home. The second
 * test uses the sign-in of the first.
 */
import { expect, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { router } from 'expo-router';
import { DeviceEventEmitter } from 'react-native';
import { resume } from '@/core/resume/resume';
import { launch, settle } from './harness/app';
import { arriveAt, launchSignedIn, pathname, pressBack } from './harness/user';

test('Back leads a rider home from the catalog that the start came back to', async () => {
  // Kept before the launch, so that the start finds it.
  resume.keep('/catalog', 'rider', Date.now());
  await launchSignedIn('9130000002');
  expect(pathname()).toBe('/catalog');
  await pressBack();
  await arriveAt('/home');
});

test('a window that Android makes anew opens the catalog that the rider was booking in', async () => {
  // Plays the event by which Android reports a change, as the mocked module reports none itself.
  const turn = (state: string) =>
    DeviceEventEmitter.emit('appStateDidChange', { app_state: state });
  router.push('/catalog');
  await arriveAt('/catalog');
  turn('background');
  // The new window may stand before the old one's screens have gone.
  turn('active');
  screen.unmount();
  launch();
  await settle();
  await arriveAt('/catalog');
  await pressBack();
  await arriveAt('/home');
});

/*
 * Starts the app from a push's link as a newcomer, and checks that Back reaches the registration
 * instead of leaving.
 */
import { test } from '@jest/globals';
import { pushLink } from '@tavo/contract/push';
import { arriveAt, launchSignedIn, pressBack, see } from './harness/user';

test("Back leads a newcomer to the registration from where a push's link started the app", async () => {
  await launchSignedIn('9130000001', pushLink({ route: 'chat' }));
  await pressBack();
  await arriveAt('/register');
  await see('Начать пользоваться');
});

import { test } from '@jest/globals';
import { control } from './harness/park';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn } from './harness/user';

const RIDER = '9130000002';

test('a rider starts the app', async () => {
  await launchSignedIn(RIDER);
  await arriveAt('/home');
});

sweepRoutes('rider', RIDER);

test('an event of the stream makes the app load again, and so learn that the sign-in has ended', async () => {
  await control('revoke', { phone: RIDER });
  await control('event', { phone: RIDER, name: 'order.updated' });
  await arriveAt('/welcome');
});

import { test } from '@jest/globals';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn } from './harness/user';

const OWNER = '9130000005';

test('the owner starts the app', async () => {
  await launchSignedIn(OWNER);
  await arriveAt('/orders');
});

sweepRoutes('owner', OWNER);

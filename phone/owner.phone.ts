import { test } from '@jest/globals';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn } from './harness/user';

const OWNER = '9130000005';

test("a link that is no push's is a plain start", async () => {
  await launchSignedIn(OWNER, 'tavo://staff-prices');
  await arriveAt('/orders');
});

sweepRoutes('owner', OWNER);

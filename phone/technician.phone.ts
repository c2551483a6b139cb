import { test } from '@jest/globals';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn } from './harness/user';

const TECHNICIAN = '9130000003';

test('the technician starts the app', async () => {
  await launchSignedIn(TECHNICIAN);
  await arriveAt('/sos-calls');
});

sweepRoutes('technician', TECHNICIAN);

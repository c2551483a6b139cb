import { expect, test } from '@jest/globals';
import { pushLink } from '@tavo/contract/push';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn, pathname, pressBack } from './harness/user';

const TECHNICIAN = '9130000003';

test("Back leads staff to their own tabs from where a push's link started the app", async () => {
  await launchSignedIn(TECHNICIAN, pushLink({ route: 'staff-team', id: 'team' }));
  expect(pathname()).not.toBe('/sos-calls');
  await pressBack();
  await arriveAt('/sos-calls');
});

sweepRoutes('technician', TECHNICIAN);

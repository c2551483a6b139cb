/*
 * Drives the reporter through a failure, a success, a new sign-in and a sign-out, with plain
 * numbers as contexts.
 */
import { expect, it, vi } from 'vitest';
import type { DevicesApi } from './devices-api';
import { createDeviceMetadataReporter } from './metadata-reporter';

it('reports once for each sign-in, again after a failure, and not beyond a sign-out', async () => {
  // 0 is a valid context although it is falsy; only `null` means signed out.
  let context: number | null = 0;
  const describeCurrent = vi.fn<DevicesApi['describeCurrent']>(async () => {});
  const { report } = createDeviceMetadataReporter({
    api: { describeCurrent },
    session: {
      authorized: (call) => call('token'),
      captureAuthContext: () => context,
      isAuthContextCurrent: (asked) => asked === context,
    },
  });

  describeCurrent.mockRejectedValueOnce(new Error('offline'));
  await report();
  await Promise.all([report(), report()]);
  await report();
  // One failed and one went through: the parallel pair shared a report, and the last call sent
  // nothing.
  expect(describeCurrent).toHaveBeenCalledTimes(2);

  context = 1;
  // Keeps the report under way until the sign-out aborts it.
  describeCurrent.mockReturnValueOnce(new Promise(() => {}));
  void report();
  context = null;
  await report();
  expect(describeCurrent).toHaveBeenCalledTimes(3);
  expect(describeCurrent.mock.lastCall?.[2].aborted).toBe(true);
});

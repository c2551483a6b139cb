import { expect, onTestFinished, test, vi } from 'vitest';
import { createLocator, type LocationService } from './locator';

const GRANTED = { status: 'granted', canAskAgain: true } as const;
const REFUSED = { status: 'denied', canAskAgain: true } as const;
const at = (latitude: number) => ({ coords: { latitude, longitude: 83, accuracy: 12 } });

function phone(changes: Partial<LocationService> = {}) {
  const requestPermission = vi.fn<LocationService['requestPermission']>(async () => REFUSED);
  const locator = createLocator({
    readPermission: async () => GRANTED,
    requestPermission,
    isSwitchedOn: async () => true,
    lastKnownPosition: async () => null,
    currentPosition: async () => at(55),
    ...changes,
  });
  return { locator, requestPermission };
}

test.each<[Partial<LocationService>, object, number]>([
  [{}, { status: 'granted', lat: 55, lon: 83, accuracyM: 12 }, 0],
  [{ lastKnownPosition: async () => at(54) }, { lat: 54 }, 0],
  [{ readPermission: async () => REFUSED }, { status: 'denied' }, 1],
  [{ readPermission: async () => ({ ...REFUSED, canAskAgain: false }) }, { status: 'denied' }, 0],
  [{ isSwitchedOn: async () => false }, { status: 'unsupported' }, 0],
  [{ currentPosition: () => new Promise(() => {}) }, { status: 'timeout' }, 0],
  [{ currentPosition: () => Promise.reject(new Error('no service')) }, { status: 'error' }, 0],
])('a phone with %o gives %o after %i dialogs', async (changes, result, dialogs) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { locator, requestPermission } = phone(changes);
  const located = locator.locate();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await located).toMatchObject(result);
  expect(requestPermission).toHaveBeenCalledTimes(dialogs);
});

test("a call's lookup opens no dialog, and takes the late answer to the open one", async () => {
  const { locator, requestPermission } = phone({ readPermission: async () => REFUSED });
  expect(await locator.locateUnasked()).toEqual({ status: 'denied' });
  expect(requestPermission).not.toHaveBeenCalled();

  requestPermission.mockImplementation(() => new Promise((done) => setTimeout(done, 5, GRANTED)));
  locator.askAhead();
  expect(await locator.locateUnasked()).toMatchObject({ status: 'granted' });
  expect(requestPermission).toHaveBeenCalledOnce();
});

/*
 * Plays a technician's app from a push's link through a sheet to a sweep of the routes. The first
 * test launches the app and the sheet's test only pushes a route in it, so their order matters.
 * Keyboard events are emitted by hand, and the sheet's answer is read from its animated style.
 */
import { expect, test } from '@jest/globals';
import { fireEvent, screen } from '@testing-library/react-native/pure';
import { pushLink } from '@tavo/contract/push';
import { router } from 'expo-router';
import { DeviceEventEmitter } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn, pathname, press, pressBack, until } from './harness/user';

const TECHNICIAN = '9130000003';

test("Back leads staff to their own tabs from where a push's link started the app", async () => {
  await launchSignedIn(TECHNICIAN, pushLink({ route: 'staff-team', id: 'team' }));
  // Ruled out first, so that the arrival below can only come from Back.
  expect(pathname()).not.toBe('/sos-calls');
  await pressBack();
  await arriveAt('/sos-calls');
});

/** What the sheet around the view keeps free at its foot. */
function roomBelow(view: ReactTestInstance | null): number {
  if (view === null) throw new Error('the view stands in no sheet');
  // Climbs to the nearest view, itself included, with an animated bottom padding; a padding of 0
  // counts as found.
  return view.props.jestAnimatedStyle?.value.paddingBottom ?? roomBelow(view.parent);
}

test('a sheet follows a keyboard that grows while it is open', async () => {
  router.push('/parts');
  await press('Добавить деталь');
  const field = await until(() => screen.getByLabelText('Название'));
  // Below 260 before the keyboard shows, else the next wait would prove nothing.
  await until(() => expect(roomBelow(field)).toBeLessThan(260));
  const endCoordinates = { height: 260, screenY: 520 };
  DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates, duration: 0, easing: 'keyboard' });
  fireEvent(field, 'focus', { nativeEvent: { target: 1 } });
  await until(() => expect(roomBelow(field)).toBeGreaterThan(260));
  DeviceEventEmitter.emit('KeyboardController::keyboardDidShow', { height: 400 });
  await until(() => expect(roomBelow(field)).toBeGreaterThan(400));
  await pressBack();
});

sweepRoutes('technician', TECHNICIAN);

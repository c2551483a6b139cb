/*
 * Walks the app as a rider, in one launch that the first test makes and the others share. Up to
 * the sweep each test ends on `/home`, where the next one begins, so a test that stops halfway can
 * upset those after it. Links, the keyboard and the Back button come as device events, and `calls`
 * shows what the app has asked of the park. The test of the cache looks at all calls gathered so
 * far, and the last test ends the sign-in, so nothing can follow it.
 */
import { expect, jest, test } from '@jest/globals';
import { fireEvent, screen } from '@testing-library/react-native/pure';
import { pushLink } from '@tavo/contract/push';
import { SOS_PATHS } from '@tavo/contract/sos';
import {
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { router } from 'expo-router';
import { DeviceEventEmitter, StyleSheet, TextInput } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { settle } from './harness/app';
import { playedGl } from './harness/gl';
import { calls } from './harness/networking';
import { control, readAs } from './harness/park';
import { sweepRoutes } from './harness/sweep';
import {
  arriveAt,
  fill,
  launchSignedIn,
  pathname,
  press,
  pressBack,
  receiveLink,
  see,
  until,
} from './harness/user';

const RIDER = '9130000002';

test("Back leads a rider home from where a push's link started the app", async () => {
  await launchSignedIn(RIDER, pushLink({ route: 'wallet' }));
  await arriveAt('/wallet');
  await pressBack();
  await arriveAt('/home');
});

test("the home tab's bike is drawn with its maps, which GL reads as files", async () => {
  // The lookup throws until the view is there, and `until` tries again.
  const view = await until(() => screen.UNSAFE_getByType('GLView' as never));
  const { gl, framesShown, pictures } = playedGl();
  // The test plays the native side, which hands over a context once the view has one. Drawing
  // starts from this call.
  view.props.onContextCreate(gl);
  await until(() => expect(framesShown()).toBeGreaterThan(0));
  expect(pictures).toContainEqual({ localUri: expect.stringMatching(/^file:/) });
});

// The last of these begins with `push`, but read as a path its dots lead to the catalog.
test.each(['tavo://_sitemap', 'tavo://nowhere', 'tavo://catalog', 'tavo://push/../catalog'])(
  'the running app ignores the link %s',
  async (link) => {
    await receiveLink(link);
    // Looked at once, after the app has settled. The app is on `/home` already, so waiting for
    // that path would pass before a wrong move could show.
    expect(pathname()).toBe('/home');
  },
);

test("but follows a push's link", async () => {
  await receiveLink(pushLink({ route: 'chat' }));
  await arriveAt('/chat');
  await pressBack();
  await arriveAt('/home');
});

test("a push's link to a tab closes what lies over the tabs, in place of a second set", async () => {
  for (const [route, path] of [
    ['wallet', '/wallet'],
    ['chat', '/chat'],
    ['notifications', '/home'],
  ] as const) {
    await receiveLink(pushLink({ route }));
    await arriveAt(path);
    // Hidden elements count too, since a second set of tabs would lie covered beneath the first.
    // One label means one set.
    expect(screen.getAllByLabelText('Профиль', { includeHiddenElements: true })).toHaveLength(1);
  }
});

test('a half-written message waits in its chat', async () => {
  await receiveLink(pushLink({ route: 'chat' }));
  await fill('Сообщение', 'Буду через');
  await receiveLink(pushLink({ route: 'wallet' }));
  await arriveAt('/wallet');
  await receiveLink(pushLink({ route: 'chat' }));
  await arriveAt('/chat');
  // The chat was left for the wallet with this text unsent, and must show it on return.
  expect(screen.getByDisplayValue('Буду через')).toBeTruthy();
  await pressBack();
  await arriveAt('/wallet');
  await receiveLink(pushLink({ route: 'notifications' }));
  await arriveAt('/home');
});

test('the chat stays above a keyboard that grows while it is open', async () => {
  await receiveLink(pushLink({ route: 'chat' }));
  const field = await until(() => screen.getByLabelText('Сообщение'));
  // Plays the field that has the focus. It reports success at once and without any numbers, so
  // whoever measures it is not left waiting.
  const focused = { measureLayout: (_root: unknown, inside: () => void) => inside() };
  const focus = jest.spyOn(TextInput.State, 'currentlyFocusedInput');
  focus.mockReturnValue(focused as never);
  // The bottom padding of the field and of each view around it, up to the root. Whichever of them
  // makes room for the keyboard, its height turns up in the list.
  const roomsBelow = (view: ReactTestInstance | null): unknown[] =>
    view ? [StyleSheet.flatten(view.props.style)?.paddingBottom, ...roomsBelow(view.parent)] : [];
  // The second height comes with no hiding in between, as when a keyboard grows by a row: room
  // made for 290 must become 340.
  for (const height of [290, 340]) {
    DeviceEventEmitter.emit('KeyboardController::keyboardDidShow', { height });
    await until(() => expect(roomsBelow(field)).toContain(height));
  }
  DeviceEventEmitter.emit('KeyboardController::keyboardDidHide', { height: 0 });
  await until(() => expect(roomsBelow(field)).not.toContain(340));
  // Put back, so that later tests find the real focus again.
  focus.mockRestore();
  await pressBack();
  await arriveAt('/home');
});

test('an unknown address leaves the rider in place, with the one event stream', async () => {
  // A second stream would mean that the app had been built anew, so the number must be the same
  // before and after.
  const streams = () => calls.filter(({ url }) => url.endsWith('/events')).length;
  const before = streams();
  router.push('/nowhere');
  await settle();
  expect([pathname(), streams()]).toEqual(['/home', before]);
});

test('an SOS asks for the position before its countdown, which a screen over it does not end', async () => {
  await press('Экстренный вызов');
  // Waited for before the box is ticked, so the question comes on opening and not during the
  // countdown.
  await until(() => expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(1));
  await press('Да, мне нужна помощь', 'checkbox');
  await press('Вызвать');
  await arriveAt('/sos');
  // The chat covers the countdown, and the sending must still happen beneath it.
  router.push('/chat');
  await until(() => expect(calls.some(({ url }) => url.endsWith(SOS_PATHS.mine))).toBe(true));
  await pressBack();
  await see('55.03020, 82.92043 (±12 м)');

  // Still one: neither the countdown nor the return to the screen has asked again.
  expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(1);
  expect(getCurrentPositionAsync).toHaveBeenCalledWith(
    expect.objectContaining({ mayShowUserSettingsDialog: false }),
  );
  await press('Закрыть');
  await arriveAt('/home');
});

test("without Google's services an SOS has the position that Android finds", async () => {
  // A promise that never settles, for one call only: the last known position does not come, and
  // the app must not wait for it forever.
  jest.mocked(getLastKnownPositionAsync).mockReturnValueOnce(new Promise(() => {}));
  await press('Экстренный вызов');
  await press('Да, мне нужна помощь', 'checkbox');
  await press('Вызвать');
  await see('54.98000, 82.90000 (±40 м)');
  await see('Сигнал отправлен');
  // The newest signal is first. The empty object matches any, and stands for the one sent by the
  // test before; the length must be two, so this test cannot run alone.
  expect(await readAs(RIDER, SOS_PATHS.mine)).toMatchObject({ items: [{ lat: 54.98 }, {}] });
  await press('Закрыть');
  await arriveAt('/home');
});

// The sweep's tests are registered at this point, so they run after those above and before those
// below.
sweepRoutes('rider', RIDER);

test('news of a move come over the screen, and go when closed', async () => {
  // The last route was that of SOS, where nothing comes by itself.
  router.dismissTo('/home');
  await arriveAt('/home');
  const relocation = { address: 'Фрунзе, 80', workStartsAt: 0, hours: '10–20', mapUrl: null };
  await control('publish', {
    title: 'Переезд',
    photo: 'street',
    relocation: { ...relocation, confetti: true },
  });
  await see('Фрунзе, 80');
  await until(() => expect(screen.UNSAFE_getByProps({ cachePolicy: 'none' })).toBeTruthy());
  // They opened by themselves, and take no press at first.
  await until(() => {
    // The press is repeated together with its check. The helper `press` would fire only once, and
    // that one could be lost.
    fireEvent.press(screen.getByText('Закрыть'));
    expect(screen.queryByText('Фрунзе, 80')).toBeNull();
  });
});

test("no answer may stay in Android's cache", () => {
  // A set, so that calls which agree leave one value. A call without the header would add
  // `undefined` and fail the test. It stands late in the file to cover the calls of the sweep too.
  const rules = new Set(calls.map(({ headers }) => headers['cache-control']));
  expect([...rules]).toEqual(['no-cache, no-store']);
});

test('an event of the stream makes the app load again, and so learn that the sign-in has ended', async () => {
  // The order matters: the sign-in must have ended before the event comes, so that the loading
  // which the event sets off is refused.
  await control('revoke', { phone: RIDER });
  await control('event', { phone: RIDER, name: 'order.updated' });
  await arriveAt('/welcome');
});

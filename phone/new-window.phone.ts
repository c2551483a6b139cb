// Android can end the app's window, and make another, while its JavaScript lives on.
import { expect, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { SOS_PATHS } from '@tavo/contract/sos';
import { launch } from './harness/app';
import { calls } from './harness/networking';
import { control } from './harness/park';
import {
  arriveAt,
  launchSignedIn,
  loseSightOf,
  pathname,
  press,
  pressBack,
  see,
  until,
} from './harness/user';

const RIDER = '9130000002';

/**
 * Only a POST is a sending; another call to the same path does not count.
 */
const sendings = () =>
  calls.filter(({ method, url }) => method === 'POST' && url.endsWith(SOS_PATHS.mine));

test('a call for help that fails without a window is told in the next one, until the rider leaves', async () => {
  await launchSignedIn(RIDER);
  // Set before the call for help, so that the sending meets it.
  await control('fault', {
    method: 'POST',
    path: SOS_PATHS.mine,
    kind: 'error',
    code: 'rate_limited',
    status: 429,
  });
  await press('Экстренный вызов');
  await press('Да, мне нужна помощь', 'checkbox');
  await press('Вызвать');
  await arriveAt('/sos');
  screen.unmount();
  // The status is filled in when the answer comes, so this waits until the failure has arrived
  // while no window is there to show it.
  await until(() => expect(sendings()[0]?.status).toBe(429));

  // Two windows in a row, since showing the failure once must not use it up.
  for (let windows = 0; windows < 2; windows += 1) {
    launch();
    await see('Сигнал не отправлен');
    expect(pathname()).toBe('/sos');
    screen.unmount();
  }
  launch();
  await see('Сигнал не отправлен');
  // Meant for the screen beneath: the page has only just come.
  await pressBack();
  // Closing the page is what makes the app forget the failure; the launch after it proves that.
  await press('Закрыть');
  await arriveAt('/home');
  screen.unmount();
  launch();
  // The home must come first: on a screen still empty, the check for the missing text would pass
  // at once.
  await arriveAt('/home');
  await loseSightOf('Сигнал не отправлен');
});

import { expect, test } from '@jest/globals';
import { fireEvent, screen } from '@testing-library/react-native/pure';
import { control } from './harness/park';
import { sweepRoutes } from './harness/sweep';
import { arriveAt, launchSignedIn, loseSightOf, see, until } from './harness/user';

const RIDER = '9130000002';

test('a rider starts the app', async () => {
  await launchSignedIn(RIDER);
  await arriveAt('/home');
});

sweepRoutes('rider', RIDER);

test('news of a move come over the screen, and go when closed', async () => {
  const relocation = { address: 'Фрунзе, 80', workStartsAt: 0, hours: '10–20', mapUrl: null };
  await control('publish', {
    title: 'Переезд',
    photo: 'street',
    relocation: { ...relocation, confetti: true },
  });
  await see('Фрунзе, 80');
  await until(() => expect(screen.UNSAFE_getByProps({ cachePolicy: 'none' })).toBeTruthy());
  fireEvent.press(screen.getByText('Закрыть'));
  await loseSightOf('Фрунзе, 80');
});

test('an event of the stream makes the app load again, and so learn that the sign-in has ended', async () => {
  await control('revoke', { phone: RIDER });
  await control('event', { phone: RIDER, name: 'order.updated' });
  await arriveAt('/welcome');
});

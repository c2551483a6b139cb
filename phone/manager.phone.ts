/*
 * Walks the app as a manager, in one session that the tests share. The first test launches the app
 * and signs in through the screens; the later ones, the sweep included, carry on from there. So
 * their order matters, and none but the first can run alone.
 */
import { test } from '@jest/globals';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { pushLink } from '@tavo/contract/push';
import { launch } from './harness/app';
import { control, readAs } from './harness/park';
import { sweepRoutes } from './harness/sweep';
import {
  arriveAt,
  fill,
  loseSightOf,
  press,
  pressBack,
  receiveLink,
  see,
  typeOnKeypad,
} from './harness/user';
import { firstOf } from './routes';

const MANAGER = '9130000004';

test('a manager signs in by code and password, in the light look', async () => {
  // Stored before the launch, so that the app finds both values when it starts.
  await AsyncStorage.multiSet([
    ['tavo.theme', 'light'],
    ['tavo.geoAskedOnce', '1'],
  ]);
  launch();
  await press('Войти');
  await typeOnKeypad(MANAGER);
  await press('Получить код по СМС');
  await arriveAt('/code');
  // The code is asked of the park only once the app has reached its page. Were there none, the
  // empty string would press no key.
  await typeOnKeypad((await control('lastCode', { phone: MANAGER })) ?? '');
  await fill('Пароль', 'park-2026');
  await press('Войти');
  await arriveAt('/orders');
});

test('a manager finds a client, and opens the card with its forms', async () => {
  await press('Клиенты', 'tab');
  await fill('Имя, телефон или номер байка', 'орлов');
  await press('Орлов Максим Игоревич');
  await press('Завести клиента');
  await press('Удалить клиента');
  await see('Удалить аккаунт клиента?');
  // Back closes the question without an answer, so the client is not deleted and stays for the
  // sweep.
  await pressBack();
  await loseSightOf('Удалить аккаунт клиента?');
});

test('Back leads from the home that a push has laid over a note to that note', async () => {
  // The rider of a seeded chat thread, so the link leads to a client who exists.
  const id = firstOf(await readAs(MANAGER, CHAT_PATHS.threads), CHAT_PATHS.threads, 'rider.id');
  await receiveLink(pushLink({ route: 'staff-rider', id }));
  await fill('Добавить заметку — клиент её не увидит', 'Просила шлем');
  // It arrives while the note's screen is open, so that screen must stay beneath for Back to find.
  await receiveLink(pushLink({ route: 'staff-orders' }));
  await arriveAt('/orders');
  await pressBack();
  await arriveAt(`/staff-client/${id}`);
  await pressBack();
});

sweepRoutes('manager', MANAGER);

/*
 * Follows one visitor from the first launch through sign-in and a booking to a required update.
 * Only the first test launches the app; each later one goes on from the screen and the state that
 * the one before it left, so none can be moved or run alone. What happens outside the app, a call
 * or a new version, is brought about through `control`.
 */
import { expect, jest, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { checkForUpdate } from '@/core/updates/updates';
import { launch } from './harness/app';
import { playedGl } from './harness/gl';
import { control } from './harness/park';
import {
  arriveAt,
  canReach,
  fill,
  loseSightOf,
  press,
  see,
  typeOnKeypad,
  until,
} from './harness/user';

const VISITOR = '9130000001';

test('TalkBack stays inside a sheet', async () => {
  launch('tavo://_sitemap');
  await see('Не сейчас');
  expect(canReach('Войти')).toBe(false);
  await press('Не сейчас');
  await loseSightOf('Не сейчас');
  expect(canReach('Войти')).toBe(true);
});

test("the emblem's model is read by the phone's own loader, and drawn on its GL view", async () => {
  const isFlat = () => screen.queryByLabelText('ТАВО') !== null;
  const view = await until(() => screen.UNSAFE_getByType('GLView' as never));
  expect(isFlat()).toBe(true);
  const { gl, framesShown } = playedGl();
  view.props.onContextCreate(gl);
  await until(() => expect(isFlat()).toBe(false));
  expect(framesShown()).toBeGreaterThan(0);
});

test("the keypad answers with the system's tick", async () => {
  await press('Зарегистрироваться');
  // The next test signs in with the number typed here, and its call has to come from the same one.
  await typeOnKeypad(VISITOR);
  // The path must be the one given to `jest.mock`, or this wouldn't be the function that the app
  // has called.
  const { performHapticsAsync } = jest.requireMock<Record<string, unknown>>(
    'expo-haptics/src/ExpoHaptics',
  );
  expect(performHapticsAsync).toHaveBeenCalledWith('virtual-key');
});

test('a visitor signs in by a call and registers', async () => {
  await press('Войти звонком');
  await arriveAt('/call');
  await control('callArrives', { phone: VISITOR });
  await fill('ФИО, как в паспорте', 'Смирнова Ольга');
  await fill('Электронная почта', 'olga@example.ru');
  await press(/^Принимаю условия/, 'checkbox');
  await press(/^Согласен/, 'checkbox');
  await press('Начать пользоваться');
  await arriveAt('/home');
});

test('and books a bike', async () => {
  await press('Выбрать байк');
  await press('завтра');
  await press('12:00–15:00');
  await press('Забронировать');
  await press('Подтвердить бронь');
  await see('Бронь отправлена');
  await loseSightOf('Подтвердить бронь');
  await press('Готово');
  await arriveAt('/home');
  await press('Бронь', 'tab');
  await see(/^ZEVOVO .* · неделя/);
});

test('TalkBack reaches nothing behind the required update', async () => {
  // Reachable before the update, so that the refusal below is the update's doing.
  expect(canReach('Бронь')).toBe(true);
  await control('versionFile', { versionCode: 2, versionName: '1.1', minVersionCode: 2 });
  await checkForUpdate();
  await see('Нужно обновить приложение');
  expect(canReach('Бронь')).toBe(false);
});

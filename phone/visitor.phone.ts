import { test } from '@jest/globals';
import { launch } from './harness/app';
import { control } from './harness/park';
import { arriveAt, fill, loseSightOf, press, see, typeOnKeypad } from './harness/user';

const VISITOR = '9130000001';

test('a visitor signs in by a call and registers', async () => {
  launch();
  await press('Не сейчас');
  await loseSightOf('Не сейчас');
  await press('Зарегистрироваться');
  await typeOnKeypad(VISITOR);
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

/*
 * Gives `sweepForms` the rider's forms for bookings, the waitlist, workshop visits and calls for
 * help, and ends with a test of its own on double presses. Entries that change or cancel something
 * need it to exist: `given` creates it by a call to the park, or earlier steps do so in the page.
 * The last test reuses `SOLD_OUT` and `JOIN`, and so the same sheet as the waitlist entries.
 */
import type { Page } from '@playwright/test';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { SOS_PATHS } from '@tavo/contract/sos';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { nskMoment } from '@tavo/domain/park-time';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { pickTomorrowAtNoon } from '../support/booking';
import { stopClock } from '../support/clock';
import {
  checkbox,
  hides,
  inSheet,
  onSmallPhone,
  press,
  shows,
  sweepForms,
} from '../support/form-sweep';
import { button } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { PHONES } from '../support/seeds';
import { callAs, signedIn } from '../support/sign-in';

const NEWCOMER = '9130001001';
const JOIN = 'Сообщить о поступлении';

const register = (park: Park) =>
  park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });

const BOOKED = {
  as: NEWCOMER,
  // The booking is made as this rider, so he is registered first; `then` keeps the two in order.
  given: (park: Park) =>
    register(park).then(() => callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING)),
  at: '/rent',
  failure: 'Не получилось',
};
const MOVE = ['Перенести дату', 'пт, 13 мар'];
const CHANGE = ['Поменять модель / АКБ / срок', 'ZEVOVO W-33 max+'];

const SOLD_OUT = {
  as: PHONES.rider,
  // With zero free the model is sold out, which brings up the `JOIN` button.
  given: (park: Park) =>
    park.control('showroom', { stock: { 'u5-45': { kind: 'count', free: 0 } } }),
  at: '/catalog?modelId=u5',
  failure: 'Не удалось обновить ожидание',
};
/**
 * The box is ticked before the sheet's own `JOIN` is pressed; that button shares its name with the
 * one that opens the sheet.
 */
const ASK_TO_WAIT = [JOIN, press(checkbox(/^Понимаю/))];

const WORKSHOP = { as: PHONES.rider, at: '/service', failure: 'Не получилось' };
/**
 * The same slot that the visit entry picks by hand: 11 * 60 is 660 minutes past midnight, so 11:00
 * on Thursday, 12 March.
 */
const VISIT = { reasons: ['Тормоза'], text: '', slotAt: nskMoment('2026-03-12', 11 * 60) };

const SOS = {
  as: PHONES.rider,
  at: '/rent',
  call: `POST ${SOS_PATHS.mine}`,
  failure: 'Сигнал не отправлен',
  repeats: true,
  done: shows('Сигнал отправлен'),
} as const;
const ASK_FOR_HELP = ['Экстренный вызов', press(checkbox('Да, мне нужна помощь'))];

onSmallPhone();

/** Where the line that comes under the button has room. */
const toMiddle = (name: string) => (page: Page) =>
  button(page, name).evaluate((it) => it.scrollIntoView({ block: 'center' }));

sweepForms({
  'a booking': {
    as: NEWCOMER,
    given: register,
    at: '/catalog?modelId=u5',
    steps: [
      pickTomorrowAtNoon,
      'Добавить пожелание',
      { Пожелание: 'После обеда' },
      'Забронировать',
    ],
    send: 'Подтвердить бронь',
    call: `POST ${ORDER_PATHS.mine}`,
    failure: /^Бронь не ушла/,
    once: true,
    done: shows('Бронь отправлена'),
  },
  'moving a booking': {
    ...BOOKED,
    steps: MOVE,
    send: 'Сохранить',
    call: `PATCH ${ORDER_PATHS.mineOne('*')}`,
    again: MOVE,
    done: shows('Дата брони изменена'),
  },
  'changing a booking': {
    ...BOOKED,
    steps: CHANGE,
    send: 'Сохранить',
    call: `PATCH ${ORDER_PATHS.mineOne('*')}`,
    again: CHANGE,
    done: shows('Бронь изменена'),
  },
  'cancelling a booking': {
    ...BOOKED,
    steps: ['Отменить бронь'],
    send: inSheet('Отменить бронь'),
    call: `POST ${ORDER_PATHS.cancelMine('*')}`,
    again: ['Отменить бронь'],
    done: shows('Бронь отменена'),
  },
  'joining the waitlist': {
    ...SOLD_OUT,
    steps: ASK_TO_WAIT,
    send: inSheet(JOIN),
    call: `POST ${WAITLIST_PATHS.mine}`,
    done: shows('Сообщим один раз, когда'),
  },
  'leaving the waitlist': {
    ...SOLD_OUT,
    steps: [...ASK_TO_WAIT, press(inSheet(JOIN)), toMiddle('Отменить ожидание')],
    send: 'Отменить ожидание',
    call: `DELETE ${WAITLIST_PATHS.model('*')}`,
    done: hides('Сообщим один раз, когда'),
  },

  'a visit to the workshop': {
    ...WORKSHOP,
    steps: [
      'Что случилось?',
      press(checkbox('Тормоза')),
      'Готово',
      'Четверг, 12 марта',
      '11:00',
      { Детали: 'Скрипят' },
    ],
    send: 'Записаться',
    call: `POST ${TICKET_PATHS.mine}`,
    again: ['11:00'],
    untouched: true,
    done: shows('Заявка ушла техникам'),
  },
  'cancelling a visit': {
    ...WORKSHOP,
    // Made by a call, so that the screen has a visit to cancel.
    given: (park) => callAs(park, PHONES.rider, TICKET_PATHS.mine, VISIT),
    steps: ['Отменить запись'],
    send: inSheet('Отменить запись'),
    call: `POST ${TICKET_PATHS.cancel('*')}`,
    again: ['Отменить запись'],
    done: hides('Заявка на приём'),
  },

  'a call for help': {
    ...SOS,
    steps: ASK_FOR_HELP,
    send: 'Вызвать',
    again: ['Закрыть', ...ASK_FOR_HELP],
  },
  'a call for help, sent again': {
    ...SOS,
    // The failing answers are arranged beforehand. The steps then send once and wait for the
    // failure text, because `Отправить ещё раз` belongs to a call that has failed.
    given: (park) =>
      park.control('fault', { method: 'POST', path: SOS_PATHS.mine, kind: 'error', times: 2 }),
    steps: [...ASK_FOR_HELP, 'Вызвать', (page) => page.getByText(SOS.failure).waitFor()],
    send: 'Отправить ещё раз',
  },
});

test('a sheet that slides away after a quick answer takes no second press', async ({
  page,
  park,
}) => {
  await SOLD_OUT.given(park);
  await signedIn(page, park, SOLD_OUT.as);
  await page.goto(SOLD_OUT.at);
  await button(page, JOIN).click();
  await checkbox(/^Понимаю/)(page).click();
  const join = inSheet(JOIN)(page);
  // Waits until the sheet has stopped moving and leaves the mouse over the button, so `tap` can
  // press at that point with no checks. A locator's `click()` would wait for the button to be
  // ready, and might not land while the sheet closes.
  await join.hover();
  let sent = 0;
  // Listens from before the first tap, and counts only requests to join, not other traffic.
  page.on('request', (call) => {
    if (call.method() === 'POST' && call.url().endsWith(WAITLIST_PATHS.mine)) sent += 1;
  });
  const tap = () => page.mouse.down().then(() => page.mouse.up());

  // The sheet stays where it is for as long as the clock stands.
  await stopClock(page);
  await tap();
  // This button shows that the park has answered, so the second tap comes after the answer.
  await expect(button(page, 'Отменить ожидание')).toBeEnabled();
  // The button is still enabled, so nothing but the sheet itself can ignore the second tap; two
  // taps must make one request.
  await expect(join).toBeEnabled();
  await tap();
  await page.clock.resume();
  await expect(join).toBeHidden();
  expect(sent).toBe(1);
});

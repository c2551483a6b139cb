/*
 * Walks the ways into the app, by SMS code, call, password and registration, and hands each form
 * to sweepForms with its start, steps, sending press, expected request and sign of success. The
 * entries share the variable `code`: askForCode fills it, and typeCode and the code form's `send`
 * read it later, so askForCode has to come first in `steps`.
 */
import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { ME_PATHS } from '@tavo/contract/me';
import {
  checkbox,
  leadsTo,
  onSmallPhone,
  press,
  shows,
  type Step,
  sweepForms,
} from '../support/form-sweep';
import { button } from '../support/locators';
import { expect, type Park, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { PHONES } from '../support/seeds';

const NEWCOMER = '9130000001';
const WITHOUT_PASSWORD = '9130000007';
const BY_CODE = 'Получить код по СМС';
const BY_CALL = 'Войти звонком';
const OUTSIDE = { as: null, at: '/phone' };

/** The code that the park has sent in the journey under way. */
let code = '';

const askForCode = (phone: string): Step[] => [
  ...phone,
  BY_CODE,
  async (page, park) => {
    // The heading shows that the app has moved on to the code, so lastCode isn't asked too early.
    await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
    code = (await park.control('lastCode', { phone })) ?? '';
  },
];

/**
 * Returns a function because `steps` is built while `code` is still empty; the digits are read
 * when the step runs. With the code 4821, typeCode(3) presses 4, 8 and 2.
 */
const typeCode = (digits: number) => async (page: Page) => {
  for (const digit of code.slice(0, digits)) await button(page, digit).click();
};

/**
 * BY_CODE is a button on both /phone and /call, so without this wait the press could land on the
 * screen being left.
 */
const reach = (path: string) => (page: Page) => expect(page).toHaveURL(path);

/**
 * Counts from WEDNESDAY_MORNING and not from the last step, so waits don't add up: wait(6) is six
 * minutes past that moment.
 */
const wait = (minutes: number) => (page: Page, park: Park) =>
  travel(park, page.context(), WEDNESDAY_MORNING + minutes * 60_000);

// The question about the location would come up over the forms.
test.beforeEach(({ page }) =>
  page.addInitScript(() => localStorage.setItem('tavo.geoAskedOnce', '1')),
);

onSmallPhone();

sweepForms({
  'the number, for a code': {
    ...OUTSIDE,
    steps: [...PHONES.rider],
    send: BY_CODE,
    call: `POST ${AUTH_PATHS.code}`,
    done: leadsTo('/code'),
  },
  'the number, for a call': {
    ...OUTSIDE,
    steps: [...PHONES.rider],
    send: BY_CALL,
    call: `POST ${AUTH_PATHS.callIn}`,
    done: leadsTo('/call'),
  },
  'a code in place of the call': {
    ...OUTSIDE,
    steps: [...PHONES.rider, BY_CALL, reach('/call')],
    send: BY_CODE,
    call: `POST ${AUTH_PATHS.code}`,
    done: leadsTo('/code'),
  },
  'a new call after an expired one': {
    ...OUTSIDE,
    steps: [...PHONES.rider, BY_CALL, reach('/call'), wait(6)],
    send: 'Попробовать снова',
    call: `POST ${AUTH_PATHS.callIn}`,
    done: shows('Ждём звонок'),
  },
  'the code': {
    ...OUTSIDE,
    steps: [...askForCode(PHONES.rider), typeCode(3)],
    // The last digit sends the form by itself: for 4821, slice(3) leaves 1.
    send: (page) => button(page, code.slice(3)),
    call: `POST ${AUTH_PATHS.verify}`,
    again: [typeCode(3)],
    done: leadsTo('/home'),
  },
  'a new code': {
    ...OUTSIDE,
    steps: [...askForCode(PHONES.rider), wait(2)],
    send: 'Получить новый код по СМС',
    call: `POST ${AUTH_PATHS.code}`,
    done: shows('Отправить ещё раз через'),
  },
  'the password': {
    ...OUTSIDE,
    steps: [...askForCode(PHONES.manager), typeCode(4), { Пароль: 'park-2026' }],
    send: 'Войти',
    call: `POST ${AUTH_PATHS.password}`,
    done: leadsTo('/orders'),
  },
  'a first password': {
    ...OUTSIDE,
    steps: [
      ...askForCode(WITHOUT_PASSWORD),
      typeCode(4),
      { Пароль: 'tavo2026', 'Ещё раз': 'tavo2026' },
    ],
    send: 'Войти',
    call: `POST ${AUTH_PATHS.password}`,
    done: leadsTo('/sos-calls'),
  },
  'the registration': {
    ...OUTSIDE,
    steps: [
      ...askForCode(NEWCOMER),
      typeCode(4),
      { ФИО: 'Смирнова Ольга', Почта: 'olga@example.ru' },
      press(checkbox(/^Принимаю условия/)),
      press(checkbox(/^Согласен/)),
    ],
    send: 'Начать пользоваться',
    call: `POST ${ME_PATHS.register}`,
    done: leadsTo('/home'),
  },
});

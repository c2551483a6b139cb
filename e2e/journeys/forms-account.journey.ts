/*
 * Feeds `sweepForms` a table of the account forms: profile, consents, push settings, club card and
 * sign-ins. An entry says who signs in, what `given` prepares in the park, which screen opens,
 * which steps lead to the form, what control sends it, and what request and result should follow.
 * Entries share step lists and starting states by spreading constants, where a later spread or key
 * overrides an earlier one.
 */
import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { CLUB_CARD_PATH } from '@tavo/contract/club-card';
import { ME_PATHS } from '@tavo/contract/me';
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import { PUSH_PATHS } from '@tavo/contract/push';
import {
  checkbox,
  finds,
  inSheet,
  leadsTo,
  onSmallPhone,
  press,
  shows,
  sweepForms,
  toggle,
  turns,
} from '../support/form-sweep';
import { button } from '../support/locators';
import { expect, type Park } from '../support/park';
import { PHONES } from '../support/seeds';

const NEWCOMER = '9130001001';
/**
 * This rider meets the consent sheet on `/home` without opening anything, so that entry's only
 * step is a checkbox.
 */
const WITH_OLD_CONSENT = '9130000009';
const PREPARE = 'Подготовить индивидуальное согласие';
const END_OTHERS = 'Завершить все остальные входы';

const AS_NEWCOMER = {
  as: NEWCOMER,
  given: (park: Park) => park.control('newRider', { phone: NEWCOMER, name: 'Петрова Анна' }),
};
/**
 * Spread before `AS_NEWCOMER` in two entries: the newcomer's `as` then replaces `PHONES.rider`,
 * while `at` stays.
 */
const PRIVACY = { as: PHONES.rider, at: '/profile-settings/privacy' };
/**
 * Stops just short of `PREPARE`, because one entry sends with that button and `PUBLISH` presses it
 * as a step.
 */
const CHOOSE_DETAILS = [
  'Настроить публичную карту',
  press(checkbox(/^Имя: Максим/)),
  press(checkbox(/^Дополнительных условий/)),
];
/**
 * The order follows the form: the consent is prepared before the box that says it was read can be
 * ticked, and `SEND_CARD` comes after both.
 */
const PUBLISH = [...CHOOSE_DETAILS, PREPARE, press(checkbox(/^Прочитал\(а\)/))];
const SEND_CARD = 'Принимаю согласие и публикую';
const SECOND_SIGN_IN = {
  ...AS_NEWCOMER,
  // Replaces the spread `given`, so it calls that one itself: the rider is registered first, then
  // gets a further sign-in under the same phone for the entries to end.
  async given(park: Park) {
    await AS_NEWCOMER.given(park);
    await park.control('signIn', { phone: NEWCOMER });
  },
  at: '/devices',
  done: shows(/^Завершён$/),
};

/**
 * Imitates a park that knows nothing of badges: requests for the card with `?badge=1` go on
 * without it. A call to `/card?badge=1`, say, would arrive as `/card`. The reload comes last, so
 * that the page fetches the card anew through this route.
 */
async function dropBadges(page: Page) {
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await page.route(`**${CLUB_CARD_PATH}?badge=1`, (route) =>
    route.fallback({ url: route.request().url().replace('?badge=1', '') }),
  );
  await page.reload();
}

/** The list of sign-ins loads again by itself, and takes no press meanwhile. */
const ask = (name: string) => async (page: Page) => {
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(async () => {
    // A retry must not press again when the last try's sheet has opened after all; then only the
    // wait for the sheet is left to do.
    if (await page.getByRole('dialog').isHidden())
      await button(page, name).click({ timeout: 2000 });
    await expect(page.getByRole('dialog')).toBeVisible({ timeout: 2000 });
  }).toPass();
};

onSmallPhone();

sweepForms({
  'the e-mail': {
    as: PHONES.rider,
    at: '/profile',
    steps: ['Личные данные', 'Изменить', { Почта: 'maxim@example.ru' }],
    send: 'Сохранить',
    call: `PATCH ${ME_PATHS.me}`,
    untouched: true,
    done: shows('maxim@example.ru'),
  },
  'deleting the account': {
    ...AS_NEWCOMER,
    at: '/profile',
    steps: ['Удалить аккаунт'],
    send: 'Удалить',
    call: `DELETE ${ME_PATHS.me}`,
    again: ['Удалить аккаунт'],
    done: leadsTo('/welcome'),
  },
  'the new consent': {
    as: WITH_OLD_CONSENT,
    at: '/home',
    steps: [press(checkbox(/пуш-уведомлениями$/))],
    send: 'Принять',
    call: `PATCH ${ME_PATHS.me}`,
    done: shows('Согласие принято'),
  },
  'the consent to advertising': {
    as: PHONES.rider,
    at: '/profile-settings/notifications',
    send: toggle('Акции и новости'),
    call: `PATCH ${ME_PATHS.me}`,
    done: turns('Акции и новости', 'off'),
  },
  'the second way of pushes': {
    as: PHONES.rider,
    at: '/profile-settings/notifications',
    send: toggle('Уведомления через'),
    call: `PATCH ${ME_PATHS.me}`,
    done: turns('Уведомления через', 'off'),
  },

  'showing the club card': {
    ...PRIVACY,
    ...AS_NEWCOMER,
    send: 'Показать карту на сайте',
    call: `POST ${CLUB_CARD_PATH}/visibility`,
    done: shows('Карта видна по новой ссылке'),
  },
  'hiding the club card': {
    ...PRIVACY,
    ...AS_NEWCOMER,
    steps: ['Показать карту на сайте', 'Скрыть публичную карту'],
    send: 'Скрыть',
    call: `POST ${CLUB_CARD_PATH}/visibility`,
    again: ['Скрыть публичную карту'],
    done: shows('Карта скрыта'),
  },
  "the club card's details": {
    ...PRIVACY,
    steps: CHOOSE_DETAILS,
    send: PREPARE,
    call: `POST ${CLUB_CARD_PATH}/prepare`,
    again: CHOOSE_DETAILS,
    done: shows('Адрес страницы'),
  },
  'publishing the club card': {
    ...PRIVACY,
    steps: PUBLISH,
    send: SEND_CARD,
    call: `POST ${CLUB_CARD_PATH}`,
    done: shows('Карта опубликована'),
  },
  'revoking the club card at a park without badges': {
    ...PRIVACY,
    steps: [...PUBLISH, SEND_CARD, dropBadges, 'Скрыть публичную карту'],
    send: 'Скрыть',
    call: `DELETE ${CLUB_CARD_PATH}`,
    again: ['Скрыть публичную карту'],
    done: shows('Карта скрыта'),
  },

  'ending a sign-in': {
    ...SECOND_SIGN_IN,
    steps: [ask('Завершить вход')],
    send: inSheet('Завершить вход'),
    call: `DELETE ${AUTH_PATHS.device.replace(':id', '*')}`,
    again: [ask('Завершить вход')],
  },
  'ending all other sign-ins': {
    ...SECOND_SIGN_IN,
    steps: [ask(END_OTHERS)],
    send: inSheet(END_OTHERS),
    call: `POST ${AUTH_PATHS.deviceRevokeOthers}`,
    again: [ask(END_OTHERS)],
  },
  'reading all notifications': {
    as: PHONES.rider,
    at: '/home',
    steps: [/^Уведомления: /],
    send: '✓ Прочитать все',
    call: `POST ${NOTIFICATION_PATHS.read}`,
    done: finds((page) => button(page, 'Уведомления')),
  },
  'the check of pushes': {
    as: PHONES.rider,
    at: '/push-help',
    send: 'Проверить уведомления',
    call: `POST ${PUSH_PATHS.test}`,
    failure: 'Не получилось отправить проверку',
    done: shows('Этот телефон не зарегистрирован'),
  },
});

/*
 * Describes the forms that staff use on bookings, clients, referrals, the blacklist and the feed,
 * plus the switch of role, and gives them to sweepForms in one table. Where a form needs a record
 * of its own, `order` or `client` supplies an `at` function that prepares or finds it over the API
 * and returns the address to open. The entries spread these bases first and then add or replace
 * properties, so the order of the spreads matters.
 */
import { AUTH_PATHS } from '@tavo/contract/auth';
import { BLACKLIST_PATHS, REFERRAL_PATHS } from '@tavo/contract/blacklist';
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { STAFF_FEED_PATHS } from '@tavo/contract/staff-feed';
import { REFERRAL_INVITE_PATHS } from '@tavo/contract/staff-metrics';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { ru } from '@/i18n';
import {
  checkbox,
  closing,
  inSheet,
  leadsTo,
  press,
  radio,
  shows,
  type Step,
  sweepForms,
} from '../support/form-sweep';
import { button } from '../support/locators';
import type { Park } from '../support/park';
import { PHONES } from '../support/seeds';
import { callAs } from '../support/sign-in';

/**
 * The bookings register this number through newRider first. The invitation, the client made at the
 * desk and the blacklist only type it into a field, with no account made for it in their steps.
 */
const NEWCOMER = '9130001001';
const UNCONFIRMED = '9130000013';

/** A new booking, taken through these states. */
const order = (...states: string[]) => ({
  as: PHONES.manager,
  // The id exists only after the booking is made, so the address is worked out here when the case
  // runs. `call` is fixed earlier, when the table is built, and therefore has '*' in the place of
  // the id.
  async at(park: Park) {
    // The account has to exist before callAs can book in its name.
    await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
    const { id } = await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
    // Each status is awaited before the next is sent, because they are stages of one booking:
    // order('in_progress', 'done') first takes it into work and then issues the bike, while
    // order() leaves it new. The owner sends them, though the form itself is opened by the
    // manager.
    for (const status of states)
      await callAs(park, PHONES.owner, ORDER_PATHS.status(id), { status });
    return `/staff-order/${id}`;
  },
  call: `POST ${ORDER_PATHS.status('*')}` as const,
});

/**
 * Gives no `call`, unlike `order`, since the forms on a client's screen go to different paths;
 * each entry names its own.
 */
const client = (phone: string) => ({
  as: PHONES.manager,
  async at(park: Park) {
    // The screen's address needs the riderId, which the phone number alone doesn't give, so it is
    // looked up in the owner's list of clients. The first match is taken; with no match items[0]
    // is undefined and the case fails on the next line.
    const { items } = await callAs(park, PHONES.owner, `${ADMIN_PATHS.clients}?q=${phone}`);
    return `/staff-client/${items[0].riderId}`;
  },
});

/**
 * The code belongs to PHONES.rider, while the form is opened on the client UNCONFIRMED, so the
 * link joins two different accounts. It is read when the step runs, which keeps the table free of
 * a fixed code.
 */
const typeFriendsCode: Step = async (page, park) => {
  const { riderCode } = await callAs(park, PHONES.rider, ME_PATHS.me);
  // The button that opens this field bears the same words, and the textbox role tells the two
  // apart.
  await page.getByRole('textbox', { name: 'Код друга' }).fill(riderCode);
};

/**
 * The three blacklist forms are on one screen, so they share the role and the address and differ
 * in what they fill in and call.
 */
const BLACKLIST = { as: PHONES.manager, at: '/staff-blacklist' };

// Later properties win. The staff's change of a booking takes `call` from order() and then
// replaces it with a PATCH to staffOne, while the cancellation keeps the POST of a status. When a
// base changes, check the entries that override it as well as those that don't.
sweepForms({
  'looking at the app as another role': {
    as: PHONES.owner,
    at: '/more',
    send: radio('Менеджер'),
    call: `POST ${AUTH_PATHS.viewRole}`,
    done: shows('менеджер · вы владелец'),
  },
  'going back to the panel': {
    as: '9130000006',
    at: '/home',
    send: ru.staffCards2.backToPanelLabel,
    call: `POST ${AUTH_PATHS.viewRole}`,
    done: leadsTo('/orders'),
  },

  'taking a booking': { ...order(), send: 'Взял в работу', done: shows('Бронь в работе') },
  'issuing a bike': {
    ...order('in_progress'),
    ...closing('Байк выдан'),
    send: 'Да, выдан',
    done: shows('Отмечено: байк выдан'),
  },
  "the staff's change of a booking": {
    ...order('in_progress'),
    ...closing('Изменить', press(radio('две недели'))),
    send: 'Сохранить',
    call: `PATCH ${ORDER_PATHS.staffOne('*')}`,
    done: shows('Бронь изменена, клиенту'),
  },
  "the staff's cancellation": {
    ...order(),
    ...closing('Отменить', { 'Например: передумал': 'Не отвечает' }),
    send: 'Отменить бронь',
    done: shows('Причина: Не отвечает'),
  },
  'taking an issue back': {
    ...order('in_progress', 'done'),
    steps: ['Отменить выдачу', { Причина: 'Выдали не тому' }],
    send: inSheet('Отменить выдачу'),
    done: shows('Верните байк в CRM'),
  },

  'confirming an account': {
    ...client(UNCONFIRMED),
    send: 'Подтвердить аккаунт',
    call: `POST ${ADMIN_PATHS.riderActions('*')}`,
    done: shows('Аккаунт подтверждён'),
  },
  'taking a confirmation back': {
    ...client(PHONES.rider),
    ...closing('Снять подтверждение'),
    // The same words are on the button that opens the question and on the one that confirms it.
    // nth counts from zero, so nth(1) is the second of them in the page.
    send: (page) => button(page, 'Снять подтверждение').nth(1),
    call: `POST ${ADMIN_PATHS.riderActions('*')}`,
    done: shows('Подтверждение снято'),
  },
  "a client's name": {
    ...client(PHONES.rider),
    steps: ['Изменить ФИО', { 'Изменить ФИО': 'Орлов Максим Петрович' }],
    send: 'Сохранить ФИО',
    call: `PATCH ${ADMIN_PATHS.riderName('*')}`,
    done: shows('ФИО клиента изменено'),
  },
  'deleting a client': {
    ...client(UNCONFIRMED),
    steps: ['Удалить клиента', press(checkbox('Добавить номер в чёрный список'))],
    send: 'Удалить насовсем',
    call: `DELETE ${ADMIN_PATHS.rider('*')}`,
    done: shows('Клиент удалён'),
  },
  'a note on a client': {
    ...client(PHONES.rider),
    steps: [{ 'Добавить заметку': 'Просил шлем' }],
    send: 'Сохранить',
    call: `POST ${ADMIN_PATHS.riderNotes('*')}`,
    once: true,
    done: shows('Заметка сохранена'),
  },
  'changing a note on a client': {
    ...client(PHONES.rider),
    steps: ['Изменить', { Изменить: 'Шлем выдан' }],
    // The form for a new note on this screen is also sent with 'Сохранить', so the search is held
    // to the article that has the note being changed.
    send: (page) => button(page.getByRole('article'), 'Сохранить'),
    call: `PATCH ${ADMIN_PATHS.riderNote('*', '*')}`,
    done: shows('Заметка сохранена'),
  },
  'deleting a note on a client': {
    ...client(PHONES.rider),
    steps: ['Удалить'],
    send: 'Да, удалить',
    call: `DELETE ${ADMIN_PATHS.riderNote('*', '*')}`,
    done: shows('Заметка удалена'),
  },

  "a friend's code": {
    ...client(UNCONFIRMED),
    steps: ['Код друга', typeFriendsCode],
    send: 'Привязать',
    call: `POST ${REFERRAL_PATHS.link('*')}`,
    untouched: true,
    done: shows('Пришёл по коду'),
  },
  "marking a friend's bonus": {
    ...client(PHONES.rider),
    ...closing(/^Бонус/),
    send: 'Отметить',
    call: `POST ${REFERRAL_PATHS.mark('*')}`,
    done: shows(/^Отмечено$/),
  },
  'an invitation by number': {
    ...client(PHONES.rider),
    steps: ['Пригласить по номеру', { 'Номер нового человека': NEWCOMER }],
    send: 'Пригласить',
    call: `POST ${REFERRAL_INVITE_PATHS.invites('*')}`,
    done: shows('Приглашение записано'),
  },
  'withdrawing an invitation': {
    ...client(PHONES.rider),
    send: 'Снять',
    call: `POST ${REFERRAL_INVITE_PATHS.inviteRemove('*')}`,
    done: shows('Приглашение снято'),
  },
  'a friend at the desk': {
    ...client(PHONES.rider),
    steps: [
      'Завести клиента',
      { 'Фамилия и имя': 'Белкина Ольга', 'Номер телефона': NEWCOMER },
      press(checkbox(/^Клиент подписал/)),
    ],
    send: 'Завести карточку',
    call: `POST ${REFERRAL_INVITE_PATHS.client('*')}`,
    done: shows('Карточка заведена'),
  },

  'a number for the blacklist': {
    ...BLACKLIST,
    steps: [{ 'Номер телефона': NEWCOMER, Причина: 'Угрожал' }],
    send: 'Добавить номер',
    call: `POST ${BLACKLIST_PATHS.list}`,
    done: shows('Номер внесён в чёрный список'),
  },
  'taking a number off the blacklist': {
    ...BLACKLIST,
    steps: ['Убрать из списка'],
    send: 'Да, убрать',
    call: `POST ${BLACKLIST_PATHS.remove}`,
    done: shows('Номер убран из списка'),
  },
  "the blacklist's contact": {
    ...BLACKLIST,
    steps: [{ 'Номер для связи': '8 383 211-22-33' }],
    send: 'Сохранить номер',
    call: `POST ${BLACKLIST_PATHS.contact}`,
    done: shows('Номер для связи сохранён'),
  },

  "reading all of the staff's feed": {
    as: PHONES.manager,
    at: '/staff-feed',
    steps: ['Только непрочитанные'],
    send: /Прочитать все/,
    call: `POST ${STAFF_FEED_PATHS.read}`,
    done: shows('Непрочитанных уведомлений нет'),
  },
});

/*
 * Gives `sweepForms` the forms of the chats, of support and of the questions editor. Five chats
 * share the `message` builder and differ only in who writes, on which screen and to what path. The
 * editor entries spread `FAQ_EDITOR` and override nothing in it, so they share one failure text.
 */
import { CHAT_MESSAGE_PATHS, CHAT_PATHS } from '@tavo/contract/chat';
import { SUPPORT_PATHS } from '@tavo/contract/support';
import { TEAM_CHAT_PATHS } from '@tavo/contract/team-chat';
import { SUPPORT_FAQ_SEED } from '@tavo/domain/support-faq';
import { bubble } from '../support/chat';
import {
  closesSheet,
  finds,
  type Form,
  inSheet,
  onSmallPhone,
  shows,
  sweepForms,
  toggle,
  turns,
} from '../support/form-sweep';
import { alwaysPickPicture } from '../support/gallery';
import { button } from '../support/locators';
import { PHONES } from '../support/seeds';

const FAQ_EDITOR = { as: PHONES.owner, at: '/support-faq-edit', failure: 'Не сохранилось' };

/**
 * The typed text is also the text that `done` looks for, so both must change together. Called with
 * `PHONES.rider`, `/chat` and `CHAT_PATHS.mine`, it yields a form that starts as that rider on
 * that screen and expects a POST to that path.
 */
const message = (as: string, at: string, path: string): Form => ({
  as,
  at,
  steps: [{ Сообщение: 'Шлем на стойке' }],
  send: 'Отправить',
  call: `POST ${path}`,
  failure: 'Сообщение не отправилось',
  untouched: true,
  done: shows('Шлем на стойке'),
});

onSmallPhone();

sweepForms({
  'a message to the park': message(PHONES.rider, '/chat', CHAT_PATHS.mine),
  'a message to a rider': message(PHONES.manager, '/staff-chat/[id]', CHAT_PATHS.thread('*')),
  'a message to the team': message(
    PHONES.technician,
    '/staff-team/[room]',
    TEAM_CHAT_PATHS.room('*'),
  ),
  'a message to support': message(PHONES.rider, '/support-chat', SUPPORT_PATHS.messages),
  "support's answer": message(PHONES.owner, '/staff-support/[id]', SUPPORT_PATHS.agentThread('*')),
  'an edit of a message': {
    as: PHONES.rider,
    // The message has to exist beforehand, as the first step finds it by its text.
    given: (park) => park.control('chatMessages', { phone: PHONES.rider, texts: ['Буду в два'] }),
    at: '/chat',
    steps: [/^Буду в два/, 'Редактировать', { 'Изменение сообщения': 'Буду в три' }],
    send: 'Сохранить',
    call: `PATCH ${CHAT_MESSAGE_PATHS.message(CHAT_PATHS.mine, '*')}`,
    failure: 'Не удалось сохранить сообщение',
    untouched: true,
    done: shows('Буду в три'),
  },
  'a photo in a chat': {
    as: '9130000013',
    at: '/chat',
    steps: [alwaysPickPicture, { Сообщение: 'Черновик' }],
    send: 'Отправить фото',
    call: `POST ${CHAT_MESSAGE_PATHS.sendPhoto(CHAT_PATHS.mine)}`,
    failure: 'Не удалось отправить фотографию',
    done: finds((page) => bubble(page, /^Фотография из переписки/)),
  },

  "the agent's absence": {
    as: PHONES.owner,
    at: '/staff-support',
    send: toggle('Не на связи'),
    call: `PUT ${SUPPORT_PATHS.away}`,
    failure: 'Не получилось сменить статус',
    done: turns('Не на связи', 'on'),
  },
  'a new question': {
    ...FAQ_EDITOR,
    steps: ['Добавить вопрос', { Вопрос: 'Есть ли шлемы?', Ответ: 'Есть.' }],
    send: 'Сохранить',
    call: `POST ${SUPPORT_PATHS.faq}`,
    once: true,
    done: shows('Есть ли шлемы?'),
  },
  'an edit of a question': {
    ...FAQ_EDITOR,
    steps: ['Изменить', { Вопрос: 'Есть ли шлемы?' }],
    send: 'Сохранить',
    call: `PUT ${SUPPORT_PATHS.faqItem('*')}`,
    done: shows('Есть ли шлемы?'),
  },
  'moving a question': {
    ...FAQ_EDITOR,
    // The last question is the one moved up, because `done` watches the end of the list.
    send: (page) => button(page, 'Выше').last(),
    call: `PUT ${SUPPORT_PATHS.faqOrder}`,
    // Compares the last text that ends in a question mark with the last seeded question. With
    // questions A, B and C, moving C up gives A, C, B, so the end reads B and the check passes.
    done: async (page) =>
      (await page.getByText(/\?$/).last().textContent()) !== SUPPORT_FAQ_SEED.at(-1)?.question,
  },
  'deleting a question': {
    ...FAQ_EDITOR,
    steps: ['Удалить'],
    send: inSheet('Удалить'),
    call: `DELETE ${SUPPORT_PATHS.faqItem('*')}`,
    done: closesSheet,
  },
});

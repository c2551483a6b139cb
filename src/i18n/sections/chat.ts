/*
 * Texts of the chat between riders and the park, for both sides of it. The names of staff roles
 * come from the domain package, so they aren't retyped here. The first group covers the
 * conversation and the list of threads, the second the message itself: its state, its menu and its
 * photos.
 */
import { STAFF_TITLE_CAPITAL, STAFF_TITLE_WORD } from '@tavo/domain/roles';
import { wireMap } from '../wire-map';

/**
 * The two role maps differ by source: `roles` is built from the word form of a title, `staffRole`
 * from the capitalized one. `youPrefix` ends with a space because the message text follows it
 * directly.
 */
export const staffBatchChat = {
  title: 'Чат с парком',
  iconLabel: 'Чат с парком',
  iconLabelUnread: 'Чат с парком, есть новые сообщения',
  empty: 'Напишите нам — менеджер ответит здесь',
  loadFailed: 'Не удалось загрузить переписку',
  placeholder: 'Сообщение',
  send: 'Отправить',
  sendFailed: 'Сообщение не отправилось',
  tooLong: (max: number) => `Не длиннее ${max} знаков`,
  // «мин» is an abbreviation that stays the same after any number, so no plural form has to be
  // passed.
  tooOften: (minutes: number) => `Слишком часто. Попробуйте через ${minutes} мин`,

  park: 'Парк ТАВО',
  // `word` lands in the middle of the line, so it suits the lower-case form of a role.
  parkRole: (word: string) => `Парк ТАВО · ${word}`,
  roles: wireMap(STAFF_TITLE_WORD),
  staffRole: wireMap(STAFF_TITLE_CAPITAL),
  you: 'Вы',
  today: 'Сегодня',
  yesterday: 'Вчера',

  threadsEmpty: 'Пока никто не написал',
  threadsFailed: 'Не удалось загрузить чаты',
  noMessages: 'Сообщений нет',
  youPrefix: 'Вы: ',
  noName: 'Без имени',
  openCard: 'Карточка',
  staffEmpty: 'Сообщений пока нет — напишите клиенту первым',
};

/** What every chat offers: photos, edits, the ticks and the menu of a message. */
export const chatView = {
  photo: 'Фотография из переписки',
  loadAgain: 'Загрузить ещё раз',
  edited: (time: string) => `изменено · ${time}`,
  holdHint: 'Удерживайте для действий',
  sent: 'Отправлено',
  delivered: 'Доставлено',
  read: 'Прочитано',

  actions: 'Действия сообщения',
  closeActions: 'Закрыть действия сообщения',
  openPhoto: 'Открыть фотографию',
  closePhoto: 'Закрыть фотографию',
  savePhoto: 'Сохранить фотографию',
  copy: 'Скопировать текст',
  edit: 'Редактировать',

  sendPhoto: 'Отправить фото',
  editing: 'Редактирование сообщения',
  editField: 'Изменение сообщения',
  save: 'Сохранить',

  sendPhotoFailed: 'Не удалось отправить фотографию. Проверьте связь и попробуйте ещё раз.',
  photosUnavailable: 'Отправка фотографий временно недоступна',
  savePhotoFailed: 'Не удалось сохранить фотографию. Проверьте связь и попробуйте ещё раз.',
  saveFailed: 'Не удалось сохранить сообщение. Проверьте связь и повторите.',
  editTooLate: 'Изменить сообщение можно в течение суток после отправки',
};

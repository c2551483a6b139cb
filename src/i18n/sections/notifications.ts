/**
 * Texts of the notification list, of the messages inside it and of the request to allow
 * notifications, plus the staff's working-hours setting. Messages are built in steps: small
 * functions give a phrase, and larger ones set it into a sentence. Callers pass dates and counted
 * words ready-made, choosing a plural form from the word lists, which run one, few, many.
 */
export const notifications = {
  title: 'Уведомления',
  // `word` is the form from `freshWords` that fits the count: 1 gives «Уведомления: 1 новое», 5
  // gives «Уведомления: 5 новых».
  bellUnread: (count: number, word: string) => `Уведомления: ${count} ${word}`,
  freshWords: ['новое', 'новых', 'новых'] as const,
  readAll: 'Прочитать все',
  onlyUnread: 'Только непрочитанные',
  all: 'Все',
  empty: 'Пока нет уведомлений',
  unreadEmpty: 'Непрочитанных уведомлений нет',
  readFailed: 'Не удалось отметить прочитанным. Попробуйте ещё раз.',
  more: 'Показать ещё',
  close: 'Закрыть',

  orderCard: 'Бронь',
  recordUnavailable: 'Эта карточка больше недоступна.',
};

export const notificationRecords = {
  dayWords: ['день', 'дня', 'дней'] as const,
  rentEndingTitle: 'Аренда скоро заканчивается',
  // `days` is the number with its word, such as «3 дня».
  rentEnding: (days: string) => `Осталось ${days} аренды — продлите, чтобы байк не заблокировали.`,

  maintenanceSoonTitle: 'Скоро плановое ТО',
  today: 'сегодня',
  tomorrow: 'завтра',
  inDays: (days: string) => `через ${days}`,
  // `when` is `today`, `tomorrow` or the result of `inDays`: «3 дня» becomes «через 3 дня», and
  // with the date 12.10 the text starts «Плановое ТО через 3 дня, 12.10.»
  maintenanceSoon: (when: string, date: string) =>
    `Плановое ТО ${when}, ${date}. Адрес и правила — во вкладке «Бронь».`,

  sosTitle: 'Экстренный вызов',
  // An empty `bike` is falsy and drops the clause with its comma, leaving «Сигнал SOS из
  // приложения.» Pass an empty string for an unknown number, since null would be printed as a
  // word.
  sos: (bike: string) =>
    `Сигнал SOS из приложения${bike && `, борт № ${bike}`}. Если помощь всё ещё нужна — звоните 112.`,

  // Gives the accusative, which both «принял» and «ответил на» need, so one phrase fits
  // `ticketAccepted` and `ticketReplied`. An empty category leaves just «заявку».
  ticket: (category: string) => `заявку${category && ` «${category}»`}`,
  ticketAcceptedTitle: 'Заявка принята',
  // With «заявку «Тормоза»» and «10:30» it reads «Техник принял заявку «Тормоза» в работу. Приём —
  // 10:30.» An empty slot drops the second sentence.
  ticketAccepted: (ticket: string, slot: string) =>
    `Техник принял ${ticket} в работу.${slot && ` Приём — ${slot}.`}`,
  ticketRepliedTitle: 'Ответ техника',
  ticketReplied: (ticket: string, reply: string) => `Техник ответил на ${ticket}: «${reply}»`,
};

export const push208 = {
  askTitle: 'Включить уведомления?',
  askRider:
    'Сообщим, когда бронь подтвердят, накануне планового ТО, об оплате и о новых сообщениях парка. Об акциях — только если вы на них согласились.',
  askStaff:
    'Новые брони, заявки в мастерскую, SOS, сообщения клиентов, просрочки и таймеры — сразу на телефон.',
  allow: 'Разрешить',
  later: 'Не сейчас',
  channelName: 'Уведомления ТАВО',

  bell: 'Уведомления',
  // With «новых» before the number, no plural form has to be chosen, unlike in `bellUnread`.
  bellCount: (count: number) => `Уведомления: новых ${count}`,
  feedTitle: 'Уведомления',
  feedHint:
    'События смены: брони, заявки, SOS, чат, просрочки, ТО, штрафы и таймеры ваших пометок.',
  feedEmpty: 'Пока ничего нет.',
  feedMore: 'Показать ещё',
};

/**
 * The hours and the time zone are only words here; if the schedule changes, `window` has to be
 * edited with it.
 */
export const staffPushSettings = {
  title: 'Рабочие уведомления',
  window: 'Только с 08:30 до 19:00',
  hint: 'Личные часы по Новосибирску, каждый день. Ночные заявки придут утром отдельно — по одной на каждую. Переключатель меняет только выбранный аккаунт.',
  empty: 'Учётные записи техников пока не найдены.',
};

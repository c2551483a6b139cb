/*
 * Holds the Russian texts for booking a visit to the workshop and for the timeline of a request.
 * Fixed phrases are plain strings, while those with a date, a count or a reason are functions that
 * put the caller's values into a sentence. Dates arrive as ready text, so their format is decided
 * by the caller. Booking statuses go through wireMap, because their keys come from the server and
 * a lookup may find nothing.
 */
import { wireMap } from '../wire-map';

export const workshop = {
  title: 'Мастерская',
  label: 'ЗАПИСЬ В МАСТЕРСКУЮ',
  loadFailed: 'Не удалось загрузить записи',

  // A bike of the rider's own, not one rented from the park.
  ownBike: 'Записываю свой электровелосипед',
  ownBikeModel: 'Модель своего электровелосипеда',
  ownBikePlaceholder: 'Например, U-5',
  notRobot: 'Я не робот',
  ownBikeInvalid: 'Укажите модель своего электровелосипеда и подтвердите «Я не робот».',
  ownBikeLine: (model: string) => `Свой электровелосипед · ${model}`,

  whatHappened: 'Что случилось?',
  reasonsHint: 'Можно выбрать несколько',
  pickReason: 'Выбрать причину',
  reasonsDone: 'Готово',
  detailsLabel: 'Детали проблемы',
  detailsPlaceholder: 'Детали — что и когда происходит (необязательно)',
  // Neither number is checked or clamped: 12 and 500 give «12 / 500».
  detailsCount: (length: number, max: number) => `${length} / ${max}`,

  when: 'Когда удобно?',
  todayTitle: (date: string) => `Сегодня, ${date}`,
  today: 'сегодня',
  dayFull: 'нет окон',
  // The abbreviation stays the same after any number, so no plural form has to be chosen: «1 св.»,
  // «5 св.».
  freeCount: (count: number) => `${count} св.`,
  busy: 'занято',
  noClock: 'Не получается подобрать время: проверьте дату и время на телефоне.',
  gridFull:
    'На ближайшие две недели всё время занято. Загляните позже — когда техник освободит время, оно появится здесь.',
  slotGone: 'Выбранное время уже недоступно — выберите другое.',

  submit: 'Записаться',
  hintBoth: 'Отметьте, что случилось, и выберите время',
  hintTime: 'Выберите день и время',
  hintReason: 'отметьте выше, что случилось',
  sent: 'Заявка ушла техникам. Ответ придёт в уведомления.',
  slotTaken: 'Это время только что заняли — выберите другое.',
  tooMany: 'Слишком много заявок за сутки. Попробуйте позже.',
  earlierSent: 'Первая заявка уже дошла, без ваших правок. Её можно отменить и отправить заново.',
  alreadyClosed: 'Запись уже закрыта — обновите экран.',
  failed: 'Не получилось. Попробуйте ещё раз.',

  ticketFor: (when: string) => `Заявка на приём ${when}`,
  rescheduledFrom: (when: string) => `Техник перенёс приём с ${when}`,
  // Only null leaves the reason out: «завтра» and null give «Техник не сможет принять вас завтра.
  // Выберите другое время.» The space before «Причина» belongs to the optional piece, so no double
  // space remains without it.
  rejected: (when: string, reason: string | null) =>
    `Техник не сможет принять вас ${when}.${reason === null ? '' : ` Причина: ${reason}`} Выберите другое время.`,
  steps: ['Отправлена', 'Принята', 'Ответ'],
  statusPending: 'Заявка ждёт техника. Когда он примет её, здесь сменится статус.',
  statusAccepted: 'Техник принял заявку. Ответ появится здесь.',
  statusConfirmed: 'Техник подтвердил запись — ждём вас в это время.',
  statusReplied: 'Техник ответил — ответ ниже.',

  cancel: 'Отменить запись',
  cancelConfirm: 'Время освободится для других. Записаться снова можно в любой момент.',
  notSuitable: 'Не подходит',
  notSuitableConfirm: 'Запись отменится, и вы сможете выбрать другое время.',
  keep: 'Оставить',

  historyLabel: 'ПРОШЛЫЕ ЗАЯВКИ',
  bookingStatus: wireMap({
    pending: 'ждёт подтверждения',
    confirmed: 'запись подтверждена',
    rejected: 'в записи отказано',
    done: 'приём состоялся',
    no_show: 'не пришёл',
    cancelled: 'отменена',
  }),
};

/**
 * A key that ends in Detail builds the extra line for the step named before it; accepted, replied
 * and cancelled have none. Unlike bookingStatus this is a plain object with fixed keys, so
 * TypeScript reports a misspelt one.
 */
export const ticketTimeline = {
  sheetTitle: 'Этапы заявки',
  historyHint: 'Нажмите, чтобы посмотреть этапы',
  close: 'Закрыть',

  created: 'Заявка отправлена',
  createdDetail: (when: string) => `На приём ${when}`,
  accepted: 'Техник принял заявку',
  replied: 'Техник ответил',
  confirmed: 'Техник подтвердил запись',
  confirmedDetail: (when: string) => `Запись на ${when}`,
  rescheduled: 'Техник перенёс приём',
  // Either time may be missing. Without the old one only the target is named, and a dash stands in
  // for an unknown target: null and «5 мая» give «На 5 мая», «3 мая» and null give «С 3 мая на —».
  rescheduledDetail: (from: string | null, to: string | null) =>
    from === null ? `На ${to ?? '—'}` : `С ${from} на ${to ?? '—'}`,
  // Here both times are required, so there is no dash to fall back on.
  movedBefore: (from: string, to: string) => `Перед этим техник перенёс приём с ${from} на ${to}`,
  rejected: 'Техник отказал в записи',
  rejectedDetail: (reason: string) => `Причина: ${reason}`,
  repairStarted: 'Техник начал ремонт',
  repairStartedDetail: (end: string) => `Ориентировочное окончание: ${end}`,
  done: 'Приём состоялся',
  doneDetail: (report: string) => `Что сделал техник: ${report}`,
  no_show: 'Приём не состоялся — вы не пришли',
  cancelled: 'Вы отменили запись',
};

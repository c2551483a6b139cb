/*
 * Wording for repair requests: their lists, statuses, the visit booked for them, and the actions
 * staff take. A request and its booking have separate status tables, because a request can be
 * accepted while its visit is still pending. Results of an action are looked up in done on
 * success, in failed by a refusal code, or in badField by the name of the rejected input. The
 * later objects add the client's note and two more labels.
 */
import { wireMap } from '../wire-map';

/** Service tickets as the staff see them. */
export const tickets = {
  title: 'Заявки в мастерскую',
  filters: {
    new: 'Новые',
    accepted: 'В работе',
    replied: 'Отвечены',
    pending: 'Ждут записи',
    confirmed: 'Записаны',
    noShow: 'Неявки',
  },
  emptyTab: 'Здесь пока пусто',
  empty: 'Здесь пока пусто',
  notFound: 'Заявка не найдена — вернитесь к списку.',
  status: wireMap({ new: 'новая', accepted: 'в работе', replied: 'отвечена' }),
  booking: wireMap({
    pending: 'ждёт подтверждения',
    confirmed: 'запись подтверждена',
    rejected: 'в записи отказано',
    done: 'приём состоялся',
    no_show: 'клиент не пришёл',
    cancelled: 'клиент отменил',
  }),
  repairUnderWay: 'Идёт ремонт',
  // For use where the age is not shown; createdAgo starts with the same words and adds the age
  // after a dot.
  created: (when: string) => `Заявка ${when}`,
  createdAgo: (when: string, ago: string) => `Заявка ${when} · ${ago}`,
  card: 'Карточка',
  rowBike: 'Байк',
  rowSlot: 'Запись',
  rowDuration: 'Займёт',
  rowRepairEnds: 'Ожидаемое окончание',
  rowBooking: 'Статус записи',
  // Used when the model is known but the unit's number is not, so the model still appears and the
  // missing number is stated openly.
  bikeNoCrm: (model: string) => `${model}, номер в CRM не найден`,
  noData: 'нет данных',
  // The label's capitals are typed into the string, while the inserted time keeps whatever case it
  // arrives in.
  replyLabel: (when: string) => `ОТВЕТ ${when}`,
  accept: 'Принять',
  reply: 'Ответить',
  replyMore: 'Ответить ещё',
  replyTitle: 'Ответ клиенту',
  replyPlaceholder: 'Что сделаем и когда — клиент получит уведомление',
  send: 'Отправить',
  confirm: 'Подтвердить запись',
  // Takes a length already split into hours and minutes and does not carry minutes over: 90
  // minutes must come as 1 and 30 to read "1 ч 30 мин", since 0 and 90 would give "90 мин".
  duration: (hours: number, minutes: number) => {
    // Tested first so that a zero hour part is never printed; zero for both still yields "0 мин"
    // instead of an empty string.
    if (hours === 0) return `${minutes} мин`;
    // Leaves out a zero minute part, so 2 and 0 read "2 ч", not "2 ч 0 мин".
    return minutes === 0 ? `${hours} ч` : `${hours} ч ${minutes} мин`;
  },
  durationTitle: 'Сколько займёт ремонт?',
  durationHint: 'Это время закроется для других клиентов; отмена записи его освободит.',
  start: 'Начать ремонт',
  startHint: 'Выберите длительность. С этого момента время будет занято для других клиентов.',
  reject: 'Отказать',
  rejectTitle: 'Почему отказ',
  rejectPlaceholder: 'Почему отказ. Например: это время занято, приходите завтра',
  reschedule: 'Перенести',
  rescheduleHint: 'Новое время — клиент получит уведомление и сможет нажать «Не подходит».',
  rescheduleSend: 'Перенести на это время',
  finish: 'Ремонт завершён',
  doneTitle: 'Что сделали?',
  finishPlaceholder: 'Что сделали? Например: заменил заднюю камеру, подтянул тормоза',
  // Needs a bike to name; when none was matched, finishNoBike explains that the record is saved
  // without a link to a unit.
  finishWhere: (bike: string) => `Запишется в историю байка ${bike}.`,
  finishNoBike: 'Байк клиента в CRM не найден — запись сохранится без привязки к единице.',
  noShow: 'Не пришёл',
  noShowConfirm: 'Отметить, что клиент не пришёл? Ему придёт уведомление без упрёка.',
  cancel: 'Отмена',
  done: {
    accept: 'Заявка ваша',
    reply: 'Ответ ушёл клиенту',
    confirm: 'Запись подтверждена',
    start: 'Ремонт начат',
    reject: 'Клиенту ушёл отказ с причиной',
    reschedule: 'Запись перенесена, клиенту ушло уведомление',
    done: 'Ремонт завершён, отчёт сохранён',
    noShow: 'Отмечено: не пришёл',
  },
  failed: wireMap({
    not_new: 'Заявку уже приняли',
    invalid_transition: 'Запись уже в другом состоянии — обновите экран',
    too_early: 'Время приёма ещё не наступило',
    slot_taken: 'Это время занято другой записью',
  }),
  badField: wireMap({
    reason: 'Напишите причину отказа',
    report: 'Напишите, что сделали (хотя бы пару слов)',
    slotAt: 'Это время выбрать нельзя',
    durationMin: 'Длительность — от 5 минут до 8 часов',
    text: 'Напишите ответ',
    unitId: 'Байк не найден в CRM',
  }),
};

/** The note for the client in the report of a finished repair. */
export const ticketClientNote = {
  label: 'Что сделали — для клиента',
  placeholder: 'Например: заменили заднюю камеру, подтянули тормоза',
  hint: 'Необязательно. Это увидит клиент в своей заявке. Отчёт выше остаётся только в журнале ремонтов.',
};

/**
 * Kept apart from tickets, so a filter row that offers every request takes this label from here
 * and the remaining ones from tickets.filters.
 */
export const tickets220 = {
  filterAll: 'Все',
  repairReport: 'Что сделали',
};

/*
 * Wording for emergency calls as staff handle them, from a new call through acceptance and the
 * ride to its closing, with a separate set for false alarms. Status, badge, toast and location
 * texts are tables passed through wireMap, keyed by names such as on_way, while filter names use
 * their own camelCase keys. The call line combines a time with an age, and agoMin can supply that
 * age from a count of minutes.
 */
import { wireMap } from '../wire-map';

/**
 * Counted in minutes, the unit agoMin receives; a value in milliseconds or seconds would land in
 * the wrong branch.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

/** SOS calls as the staff see them. */
export const sosPanel = {
  tabTitle: 'SOS',
  filters: {
    new: 'Новые',
    accepted: 'Приняты',
    onWay: 'Еду',
    resolved: 'Решены',
    all: 'Все',
  },
  segOpen: 'Открытые',
  segResolved: 'Решённые',
  emptyOpen: 'Открытых SOS нет — всё спокойно',
  emptyResolved: 'Решённых SOS пока нет',
  notFound: 'Вызов не найден — вернитесь к списку.',
  status: wireMap({ new: 'новый', accepted: 'принят', on_way: 'едут', resolved: 'решён' }),
  // Both parts arrive as finished text; the second can be the result of agoMin, giving an ending
  // such as "5 мин назад".
  called: (when: string, ago: string) => `Вызов ${when} · ${ago}`,
  // The limits are tested from smallest to largest, and each return relies on the earlier tests
  // having failed. Moving the day test up would show minutes as "0 ч назад".
  agoMin: (minutes: number) => {
    // Also catches negative ages, which arise when the call's time is ahead of the clock it is
    // compared with.
    if (minutes < 1) return 'только что';
    // Minutes are not rounded, unlike hours and days, so a whole number is expected: 59 gives "59
    // мин назад", and 5.5 would be printed as it is.
    if (minutes < HOUR) return `${minutes} мин назад`;
    // Rounds down to full hours: 119 minutes is still 1 hour, and 120 is 2.
    if (minutes < DAY) return `${Math.floor(minutes / HOUR)} ч назад`;
    // Starts at 1440 minutes and rounds down, so 2879 still counts as one day.
    return `${Math.floor(minutes / DAY)} дн назад`;
  },
  card: 'Карточка',
  rowFioShort: 'ФИО',
  rowModel: 'Модель',
  rowBikeNo: 'Номер байка',
  noBike: 'байк не выдан',
  battery: ' + доп. АКБ',
  noData: 'нет данных',
  dash: '—',
  geo: wireMap({
    granted: 'координаты есть',
    denied: 'клиент запретил геопозицию — узнайте место по телефону',
    timeout: 'координаты не успели определиться — узнайте место по телефону',
    error: 'координаты не определились — узнайте место по телефону',
    unsupported: 'геопозиция на телефоне выключена — узнайте место по телефону',
  }),
  // The reason should be one of the failure texts of geo; the granted text says that coordinates
  // exist and would contradict the sentence.
  noPlace: (reason: string) => `Места нет: ${reason}`,
  placeShort: 'место не определилось',
  // Only null drops the accuracy. A reading of 0 is kept and shown as "~0 м", which a plain
  // truthiness test would lose.
  mapLink: (metres: number | null) =>
    metres === null ? 'Место на карте' : `Место на карте (точность ~${metres} м)`,
  mapFailed: 'Не удалось открыть карту',
  copy: 'копировать',
  copied: 'Координаты скопированы',
  share: 'Поделиться местом',
  accept: 'Принял',
  onWay: 'Еду',
  resolve: 'Решено',
  stepAccept: 'Принять',
  stepOnWay: 'Едем',
  stepResolve: 'Решено',
  resolveTitle: 'Закрыть вызов?',
  resolveText: 'Отметить SOS решённым? Клиенту уйдёт уведомление, вызов уйдёт в «Решённые».',
  resolveYes: 'Да, решено',
  cancel: 'Отмена',
  done: (status: string) => `Статус: ${status}. Клиенту ушло уведомление`,
  alreadyMoved: 'Этот шаг уже сделан — экран обновлён',
};

/** Closing a call as a false alarm. */
export const sosPanel5 = {
  stepFalseAlarm: 'Ложный вызов',
  status: 'ложный вызов',
  badge: 'ложный вызов',
  toast: 'SOS закрыт как ложный вызов',
  confirmTitle: 'Ложный вызов?',
  confirmText:
    'Закрыть SOS как ложный вызов? Клиенту уйдёт нейтральное «Вызов закрыт», вызов уйдёт в «Решённые» с пометкой.',
  confirmYes: 'Да, ложный',
};

/** The cards of SOS calls, tickets and fleet units. */
export const staffCards1 = {
  sosBadge: wireMap({
    new: 'новый — никто не взял',
    accepted: 'принят',
    on_way: 'едем к клиенту',
    resolved: 'решено',
  }),
  sosToast: wireMap({
    accepted: 'SOS принят, клиенту ушло уведомление',
    on_way: 'Клиент увидит: едем к вам',
    resolved: 'SOS закрыт',
  }),
  geo: wireMap({
    denied: 'клиент не дал доступ к месту',
    timeout: 'место не успело определиться',
    error: 'место не определилось',
    unsupported: 'телефон не умеет определять место',
  }),
  geoUnknown: 'неизвестно',
  noCrm: 'нет в CRM',
  battery: ' + доп. АКБ',
  ticketTitle: 'Заявка к технику',
  rejectReason: (reason: string) => `Причина отказа: ${reason}`,
  moved: (when: string) => `Перенесли с ${when}`,
  repairTitle: (unit: string) => `Что сделали: ${unit}`,
  repairClient: (name: string) => `клиент ${name}`,
  unitTitle: 'Единица мастерской',
};

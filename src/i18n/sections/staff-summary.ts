/*
 * Wording for overdue rents and maintenance, the money and deposit figures, branch choice, the
 * fleet by model and the summary tiles. Overdue texts come in pairs under the keys rent and
 * maintenance, so one kind selects the title, empty text and date line alike. Tile groups and unit
 * suffixes go through wireMap; a suffix carries its own leading space where one is needed, so it
 * is joined directly to the number.
 */
import { wireMap } from '../wire-map';

/** Overdue rents and maintenance, opened from the staff feed. */
export const staffOverdue = {
  title: { rent: 'Просрочена оплата', maintenance: 'Плановое ТО' },
  current: 'Данные на момент открытия',
  today: (count: number) => `ТО сегодня — ${count}`,
  late: 'Просрочено ТО',
  empty: { rent: 'Просроченных аренд нет', maintenance: 'Просроченных ТО нет' },
  // The word must already agree with the number, as nothing here chooses it. dayWords lists the
  // forms for one, few and many: 1 takes "день", 3 takes "дня", 5 and also 11 take "дней".
  days: (days: number, word: string) => `Просрочено ${days} ${word}`,
  dayWords: ['день', 'дня', 'дней'] as const,
  unknownName: 'Имя не указано',
  unknownBike: 'Велосипед не указан',
  due: {
    // Takes a formatted date, as does its maintenance twin, so a raw timestamp would reach the
    // screen unchanged.
    rent: (date: string) => `Срок аренды — ${date}`,
    maintenance: (date: string) => `Дата ТО — ${date}`,
  },
};

/** Net profit and the deposits that the park holds. */
export const money225 = {
  section: 'Деньги',
  netProfit: 'Чистая прибыль за всё время',
  netProfitHint: 'платежи минус расходы из CRM',
  deposits: 'Касса залогов',
  noData: 'CRM не отвечает',
  noAccess: 'нет доступа',
  noAccessHint: 'у пользователя CRM закрыт раздел «Расходы»',
  updatedJust: 'обновлено только что',
  // Zero would read "0 мин назад"; updatedJust is the wording for a fresh figure, and updatedAt
  // names a clock time instead.
  updatedAgo: (minutes: number) => `обновлено ${minutes} мин назад`,
  updatedAt: (time: string) => `по данным на ${time}`,
  mismatches: (count: number) => `расхождений: ${count}`,
  title: 'Касса залогов',
  listTitle: 'Расхождения',
  listEmpty: 'Расхождений нет — залоги в CRM сходятся с выданными байками',
  // Held sum first, tariff second, both already formatted as money. When the held sum cannot be
  // read, unreadable states the tariff alone.
  row: (held: string, tariff: string) => `в CRM ${held}, по тарифу ${tariff}`,
  unreadable: (tariff: string) => `сумма в CRM не читается, по тарифу ${tariff}`,
  noClient: 'Клиент не указан',
};

/** The branch whose figures the panel shows. */
export const branch226 = {
  rowA11y: (branch: string) => `Филиал: ${branch}, сменить`,
  sheetTitle: 'Филиал',
  sheetHint: 'Статистика, деньги и парк — по выбранному филиалу CRM.',
  empty: 'В CRM нет данных по филиалу',
  // Labels stand before the numbers, so no count needs its own ending. For a branch with neither
  // units nor rents there is the separate countsEmpty.
  counts: (units: number, rents: number) => `техника: ${units} · аренды: ${rents}`,
  countsEmpty: 'в CRM пусто',
  profitNoSplit: 'расходы CRM не делит по филиалам',
  revenueHint: (sum: string) => `доходы филиала ${sum}`,
};

/** The fleet grouped by model. */
export const fleet221 = {
  byModel: 'По моделям',
  modelCount: (model: string, count: number) => `${model} — ${count}`,
  otherModel: 'Без модели',
  workshopHead: 'Байков в мастерской',
  views: {
    rented: 'В аренде',
    free: 'Свободны',
    repair: 'В мастерской',
    battery: 'АКБ',
    all: 'Все',
  },
  extraBattery: 'доп. АКБ',
  issued: (when: string) => `выдан ${when}`,
};

/** The summary's tiles; their labels and hints come from the server. */
export const metricTiles = {
  groups: wireMap({
    clients: 'Клиенты',
    rentals: 'Аренды',
    service: 'Мастерская',
    speed: 'Скорость ответа',
    content: 'Публикации',
    orders: 'Брони',
    fleet: 'Парк',
    money: 'Деньги',
    funnel: 'Воронка',
    retention: 'Удержание',
    tech: 'Мастерская',
  }),
  noData: 'нет данных',
  unitSuffix: wireMap({ percent: '%', days: ' дн.', hours: ' ч', minutes: ' мин' }),
};

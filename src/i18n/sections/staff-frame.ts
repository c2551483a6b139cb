/*
 * Wording for the staff panel's frame, its settings and search screen, the lists behind summary
 * tiles and the details of a logged action. Most entries are fixed strings, and the few functions
 * only insert a ready value. The link labels for a logged object are a plain table keyed by object
 * kind, while repair stages go through wireMap and have a separate text for an unknown status.
 */
import { wireMap } from '../wire-map';

/** The frame around every staff screen and the staff tab bar. */
export const staffShell = {
  brand: 'ТАВО · ПАНЕЛЬ',
  // The order of arguments matters: the role or name being viewed comes first and the person's own
  // second. Swapping them still compiles, since both are strings, but reverses the meaning.
  viewingAs: (viewed: string, own: string) => `${viewed} · вы ${own}`,
  tabOrders: 'Брони',
  tabSos: 'SOS',
};

/** The More screen, the fleet search and the repair log of a fleet unit. */
export const staffMore = {
  sectionPrices: 'Цены',
  sectionContent: 'Истории и акции',
  sectionLook: 'Картинки',
  sectionSocials: 'Соцсети',
  sectionBroadcast: 'Рассылки и пуши',
  sectionTemplates: 'Шаблоны',
  auditAll: 'Весь журнал',
  signedInAs: 'Вы вошли как',
  themeTitle: 'Тема оформления',
  themeDark: 'Тёмная',
  themeLight: 'Светлая',
  workshopSearch: 'Номер единицы, например аа903',
  workshopEmpty: 'Ничего не нашли. Техника приходит из CRM раз в минуту.',
  repairWhat: 'Что сделали: …',
  repairSave: 'Сохранить',
  byBooking: 'по записи',
  cancel: 'Отмена',
};

/** The lists behind the summary tiles. */
export const summary7 = {
  inAppSince: (date: string) => `в приложении с ${date}`,
  waitsVerify: 'ждёт подтверждения',
  maintenanceToday: 'ТО сегодня',
  maintenanceTomorrow: 'ТО завтра',
  // Meant for two days or more, because today, tomorrow, a passed day and an unknown date have
  // strings of their own. The shortened "дн." suits any number, so 2 and 5 need no different
  // endings.
  maintenanceIn: (days: number) => `ТО через ${days} дн.`,
  maintenancePassed: 'день ТО прошёл',
  maintenanceUnknown: 'дата ТО неизвестна',
  noUnit: 'Единица не указана',
  emptyNewWeek: 'С понедельника новых в приложении нет',
  emptyMaintenanceSoon: 'Ближайших ТО нет',
  emptyRepairs: 'Ремонтов ещё не записывали',
};

/** One entry of the action log. */
export const auditDetail = {
  title: 'Подробности события',
  back: 'К журналу',
  openHint: 'Открыть подробности события',
  from: 'Было',
  to: 'Стало',
  unavailable:
    'В записи нет подтверждённой ссылки на объект. Подробности события сохранены в журнале.',
  forbidden: 'У текущей роли нет доступа к связанному объекту.',
  deleted: 'Объект удалён. В журнале осталась запись о действии.',
  current:
    'Откроется текущее состояние объекта. Если он удалён или доступ изменился, приложение сообщит об этом.',
  noFields: 'Дополнительных сведений для показа нет.',
  object: {
    rider: 'Открыть карточку клиента',
    order: 'Открыть бронь',
    ticket: 'Открыть заявку',
    sos: 'Открыть SOS',
    unit: 'Открыть единицу',
    part: 'Открыть деталь',
    content: 'Открыть публикацию',
  },
  stages: wireMap({ repair: 'ремонт', cosmetic: 'косметика' }),
  unknownStatus: 'неизвестный статус',
};

/*
 * Texts around a booking after it is sent: the rider's own changes to it, the staff's cancelling
 * of an issue, its history, the offer of a further bike and the models shown as coming soon.
 * Nearly all are fixed strings; the few functions only insert a capacity or a model name. The
 * names of history events are looked up by event code through `wireMap`, so those keys have to
 * match the codes in the data.
 */
import { wireMap } from '../wire-map';

/**
 * Limits are part of the wording here: two bookings at a time, and one day to take back an issue.
 * No constant feeds them, so a changed limit means editing each string that names it, such as
 * `issueUndoNote`, `crmReturnHint` and `failWindow` for the day.
 */
export const orders226 = {
  sectionTitle: 'Ваши брони',
  pickBlocked: 'У вас уже две брони — новая после них',
  confirmedHint: 'Бронь подтверждена — поменять её можно звонком в парк.',
  rowWhen: 'Когда заберёте',
  rowTotal: 'Итого при получении',
  statusIssueCancelled: 'выдача отменена',

  move: 'Перенести дату',
  change: 'Поменять модель / АКБ / срок',
  cancel: 'Отменить бронь',
  callPark: 'Позвонить в парк',
  save: 'Сохранить',
  close: 'Закрыть',

  moveDay: 'День',
  moveSlot: 'Время выдачи',
  moveNoDays: 'Ближайших дней для выдачи нет — позвоните в парк',
  changeTitle: 'Поменять бронь',
  priceNote: 'Окончательную цену посчитает парк после сохранения — она придёт в бронь',
  cancelTitle: 'Отменить бронь?',
  cancelText: 'Менеджер увидит, что вы отменили бронь. Если байк понадобится — оставьте новую.',
  cancelNo: 'Не отменять',

  doneMoved: 'Дата брони изменена',
  doneChanged: 'Бронь изменена',
  doneCancelled: 'Бронь отменена',

  failNotOpen: 'Бронь уже подтвердил менеджер — поменять её можно звонком в парк',
  failTooMany: 'Слишком много изменений за сутки — позвоните в парк',
  failStock: 'Этого байка или аккумулятора сейчас нет в наличии',
  failInvalid: 'Не получилось сохранить — выберите день и время заново',
  failed: 'Не получилось. Проверьте интернет и попробуйте ещё раз.',

  // Staff take back an issued bike.
  issueCancel: 'Отменить выдачу',
  issueCancelTitle: 'Отменить выдачу?',
  issueCancelText:
    'Карточка клиента вернётся как до выдачи: байк, аккумулятор, начало аренды. CRM не меняется — верните байк в CRM сами.',
  issueReasonPlaceholder: 'Причина — её увидят только сотрудники',
  issueCancelled: 'Выдача отменена',
  issueUndoNote: 'Ошиблись — выдачу можно отменить в течение суток на экране брони.',
  crmHint: 'Верните байк в CRM',
  crmReturnHint: 'Прошло больше суток после выдачи — оформите возврат в CRM',
  riderCancelled: 'Отменена клиентом',
  failWindow: 'Прошло больше суток после выдачи — оформите возврат в CRM',
  needReason: 'Напишите причину',
};

/**
 * `kinds` tells a change by the rider from one by staff, and a cancelled booking from a cancelled
 * issue. Its wording addresses the rider («Вы изменили бронь»).
 */
export const orderTimeline = {
  history: 'Завершённые и отменённые брони',
  more: 'Показать более ранние брони',
  close: 'Закрыть',
  publicNote: 'Текст для клиента (необязательно)',
  mainBattery: (ah: number) => `АКБ ${ah} А·ч`,
  // Null means the capacity isn't known, and the name is then written out in full. The test is for
  // null alone, so 45 gives «Доп. АКБ 45 А·ч».
  extraBattery: (ah: number | null) => (ah === null ? 'Дополнительная АКБ' : `Доп. АКБ ${ah} А·ч`),
  kinds: wireMap({
    created: 'Бронь отправлена',
    rider_changed: 'Вы изменили бронь',
    staff_changed: 'Менеджер изменил бронь',
    accepted: 'Бронь подтверждена',
    issued: 'Байк выдан',
    cancelled: 'Бронь отменена',
    issue_cancelled: 'Выдача отменена',
  }),
};

/**
 * The hint rules out the first-rent discount for a further bike, so it has to agree with how the
 * price is worked out.
 */
export const moreBike = {
  button: 'Взять ещё один байк',
  hint: 'Ещё один байк — по обычной цене, без скидки за первую аренду',
};

export const u9 = {
  newBadge: 'Новинка',
  soonTitle: 'Скоро в парке',
  soonNote: 'Цены и бронь появятся скоро',
  battery: (ah: number) => `Аккумулятор ${ah} А·ч`,

  lineShow: 'Показывать клиентам',
  lineShowHint: 'Выключено — модели нет в «Выборе байка»',
  // `line` opens the sentence, so pass the model's display name and not a code.
  lineShown: (line: string) => `${line}: клиенты видят модель`,
  lineHidden: (line: string) => `${line}: модель скрыта от клиентов`,
  audit: 'Показал или скрыл модель',
};

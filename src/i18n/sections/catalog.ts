/*
 * Texts for choosing and booking a bike: the catalog, the batteries, the day and time, the price
 * breakdown, the confirmation and the refusals. Functions join ready pieces, so prices come with
 * their currency and terms in the grammatical case that the phrase needs. Several groups word the
 * same thing differently, above all the batteries, so check which group a screen reads before
 * changing one. Booking statuses are looked up by code through `wireMap`.
 */
import { wireMap } from '../wire-map';

/**
 * Terms come in two forms under the same keys: `termShort` stands alone, while `termFor` follows
 * «за» and so is in the accusative. A new term needs both. The `earlier…` texts cover a repeated
 * send where the first one had already arrived, so the rider's last edits are not in the booking.
 */
export const orders = {
  title: 'Выбор байка',
  back: 'Назад',
  loadFailed: 'Не удалось загрузить каталог',
  pricesChanged: 'Цены изменились. Проверьте сумму и подтвердите бронь ещё раз.',
  pricesFailed: 'Не удалось загрузить цены парка, а без них бронь не оформить.',

  battery: (ah: number) => `Аккумулятор ${ah} А·ч`,
  // Words a choice between exactly two capacities; a model with a third would need another text.
  batteryChoice: (ah1: number, ah2: number) => `Аккумулятор ${ah1} или ${ah2} А·ч`,
  fromPrice: (price: string) => `от ${price}`,
  perWeek: ' / неделя',
  parkPhoto: 'Общее фото парка',
  modePhoto: 'Фото',
  mode3d: '3D',
  spinHint: 'Крутите пальцем',
  // `position` is printed as given, so count from 1: the first of four is «Модель 1 из 4».
  dots: (position: number, total: number) => `Модель ${position} из ${total}`,

  termLabel: 'Срок',
  termShort: { week: 'Неделя', twoWeeks: '2 недели', month: 'Месяц' },
  /** The term after «за». */
  termFor: { week: 'неделю', twoWeeks: '2 недели', month: 'месяц' },

  gearLabel: 'Бесплатно с арендой',
  gearFree: 'бесплатно',
  helmet: 'Шлем',
  helmetHint: '',
  glovesTitle: 'Муфты',
  glovesHint: 'перчатки для электровелосипеда',

  whenLabel: 'Когда заберёте',
  today: 'сегодня',
  tomorrow: 'завтра',
  addComment: 'Добавить пожелание',
  commentLabel: 'Пожелание менеджеру',
  commentPlaceholder: 'Например: когда удобно созвониться',
  commentHint: 'Необязательно — увидит менеджер',

  calcLabel: 'Расчёт',
  rowRent: (term: string) => `Аренда, ${term}`,
  rowBattery: 'Доп. аккумулятор',
  rowDeposit: 'Залог',
  rowHelmet: 'Шлем',
  rowGloves: 'Муфты',
  gearYes: 'Да, бесплатно',
  helmetNo: 'Не нужен',
  glovesNo: 'Не нужны',
  totalLabel: 'Итого при получении',

  submit: 'Забронировать',
  hintModel: 'Выберите модель',
  hintDate: 'Выберите, когда заберёте',
  hintStale: 'Выбранный день уже прошёл — выберите дату заново',

  confirmTitle: 'Подтвердите бронь',
  confirmText: 'Платить сейчас ничего не нужно: менеджер свяжется с вами и подтвердит бронь.',
  confirmYes: 'Подтвердить бронь',
  confirmNo: 'Изменить',
  recapModel: 'Модель',
  recapTerm: 'Срок',
  recapWhen: 'Когда заберёте',
  sentTitle: 'Бронь отправлена',
  sentLead: 'Менеджер свяжется с вами и подтвердит бронь',
  done: 'Готово',
  earlierTitle: 'Ваша бронь уже у\u00a0нас',
  earlierLead: 'Дошла первая отправка, без последних правок. Их можно внести в саму бронь.',
  earlierOpen: 'Открыть бронь',

  tooManyOpen:
    'У вас уже две брони в работе — менеджер свяжется с вами. Новую можно оставить после них.',
  tooMany: 'Слишком много броней за сутки. Попробуйте завтра.',
  stockUnknown: 'Не удалось подтвердить наличие. Обновите каталог и попробуйте ещё раз.',
  stockTaken: 'Байк или аккумулятор уже недоступен. Выберите другой вариант.',
  failed: 'Бронь не ушла. Проверьте интернет и отправьте ещё раз.',

  status: wireMap({
    new: 'ждёт менеджера',
    in_progress: 'в работе у менеджера',
    done: 'байк выдан',
    cancelled: 'отменена',
  }),
};

/**
 * Closed days, finished days and passed time slots each have their own words, since the rider has
 * to do something different: pick another day or just another time. `rowPickup` speaks to the
 * rider, `staffPickup` about the rider.
 */
export const picker5 = {
  inStock: 'В наличии',
  outOfStock: 'Нет в наличии',
  soon: 'Скоро в наличии',

  dayOff: 'выходной',
  dayOffHint: 'Суббота и воскресенье — выходные, выдачи нет',
  dayOver: 'выдача на сегодня закончилась',
  hintDayOver: 'На сегодня выдача уже закончилась — выберите другой день',
  timeLabel: 'Во сколько',
  slotPassed: 'уже прошло',
  slotOver: 'Это время выдачи уже прошло — выберите другое',
  hintSlot: 'Выберите, во сколько заберёте',

  rowPickup: 'Заберёте',
  staffPickup: 'Заберёт',
  // Day first, then slot, both already formatted.
  pickupLine: (day: string, slot: string) => `${day}, ${slot}`,
};

export const picker10 = {
  extraTitle: (ah: number) => `Доп. аккумулятор ${ah} А·ч`,
  extraTitlePlain: 'Доп. аккумулятор',
  extraAhLabel: 'Ёмкость доп. аккумулятора',
  // `term` follows «за», so it takes the accusative: «500 ₽» and «неделю» give «+500 ₽ за неделю».
  // The plus sign is added here.
  extraSub: (price: string, term: string) => `+${price} за ${term}`,
  u2ProClosed:
    'ZEVOVO U2 PRO сейчас нет в наличии — забронировать пока нельзя. Выберите другую модель.',
};

export const battery8 = {
  mainLabel: 'Батарея',
  rowBatteries: 'АКБ',
  ah: (ah: number) => `${ah} А·ч`,
  // Takes plain numbers and adds the unit itself. Null means no extra battery: 30 and null give
  // «30 А·ч», while 30 and 45 give «30 А·ч + доп. 45 А·ч».
  composition: (main: number, extra: number | null) =>
    extra === null ? `${main} А·ч` : `${main} А·ч + доп. ${extra} А·ч`,

  priceKopecks: 'Только целые рубли, без копеек',
  priceInvalid: 'Нужно число рублей',
  pricesKopecks: 'Цены — только целыми рублями: уберите копейки в отмеченных полях',
  noPrice: 'Нет цены — клиенту не предлагается',
};

/**
 * Pieces for a line about the batteries, put together from the inside out. `ah(45)` goes through
 * `withExtra` to become «доп. АКБ 45 А·ч», and `composition` sets it after the main one: «30 А·ч,
 * доп. АКБ 45 А·ч». `unknownAh` can fill the place of a capacity, and `noExtra` that of the extra
 * battery.
 */
export const orderAh10 = {
  rowBatteries: 'АКБ',
  ah: (ah: number) => `${ah} А·ч`,
  unknownAh: 'ёмкость уточнить',
  withExtra: (capacity: string) => `доп. АКБ ${capacity}`,
  noExtra: 'без доп. АКБ',
  // Unlike `battery8.composition`, this takes finished phrases, not numbers, so both arguments
  // must already carry their unit.
  composition: (main: string, extra: string) => `${main}, ${extra}`,

  editLine: 'Модель',
  editMainAh: 'Основная АКБ',
  editExtra: 'Доп. АКБ',
  editExtraAh: 'Ёмкость доп. АКБ',
  // For a model with a single capacity, where there is nothing to choose.
  onlyAh: (ah: number) => `${ah} А·ч — у этой модели другой нет`,
};

/**
 * Each refusal names what ran out and the way on: another capacity or model, another model only,
 * or dropping the extra battery.
 */
export const stock11 = {
  note: 'Нет в наличии',
  mainOut: (model: string, ah: number) =>
    `${model} на ${ah} А·ч сейчас нет в наличии — выберите другую ёмкость или модель.`,
  modelOut: (model: string) => `${model} сейчас нет в наличии — выберите другую модель.`,
  extraOut: (ah: number) =>
    `Доп. аккумулятора на ${ah} А·ч сейчас нет в наличии — выберите другую ёмкость или уберите доп. аккумулятор.`,
};

export const discount10 = {
  label: 'СКИДКА',
  // Adds a true minus sign, so pass the sum without one: «500 ₽» becomes «−500 ₽».
  amount: (sum: string) => `−${sum}`,
  note: 'на первую аренду',
  staffRow: 'Скидка на первую аренду',
};

/**
 * `rentFor` spells its terms out after «за» under the same keys as `orders.termFor`, so a new term
 * has to be added here as well.
 */
export const clientWave3 = {
  confirm: {
    batteryYes: (ah: number) => `Да, ${ah} А·ч`,
    no: 'Нет',
    comment: 'Пожелание',
    rentFor: {
      week: 'Аренда за неделю',
      twoWeeks: 'Аренда за две недели',
      month: 'Аренда за месяц',
    },
    depositNote: 'возвратный — вернём после приёма байка по акту без повреждений',
    sending: 'Отправляем…',
  },
};

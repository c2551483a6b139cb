/**
 * Texts of the rent tab: the term and its calendar, planned maintenance, the extension and the
 * payments. What is shown about maintenance depends on how its date relates to the end of the
 * rent: within the term, on the day of the next payment, only after an extension, not needed or
 * overdue. Each case has its own wording for the calendar, the badge or the note, so a new case
 * needs a text in each. Functions take formatted dates and sums, and some take a whole phrase made
 * by another text.
 */
export const rent = {
  tabTitle: 'Бронь и\nобслуживание',
  pickBike: 'Выбрать байк',
  noRentEyebrow: 'АРЕНДА',
  noRentTitle: 'Активной аренды нет',
  noRentText:
    'Когда менеджер выдаст байк, здесь появятся срок аренды, оплата и продление, а ниже — плановое ТО: каждые 2 недели с момента выдачи. Запись в мастерскую доступна и сейчас.',
  unknownTitle: 'Уточнит менеджер',
  unknownText:
    'Байк у вас, а даты аренды ещё не пришли из базы. Как только менеджер их внесёт — здесь появятся срок, оплата и плановое ТО.',

  termEyebrow: 'СРОК АРЕНДЫ',
  firstPeriod: 'первый период',
  openCalendar: 'Открыть календарь аренды',
  // «дн.» fits any number, which spares the caller a plural form.
  used: (days: number) => `Прошло ${days} дн.`,
  // Used when the price is known; `extendNoPrice` is the same button without it.
  extendWithPrice: (total: string) => `Продлить и оплатить · ${total}`,
  extendNoPrice: 'Продлить и оплатить',

  // `left` is the progress text, such as «Осталось 3 дн.».
  calSummary: (date: string) => `Аренда до ${date}`,
  calSubNoTo: (left: string) => `${left} · ТО не нужно`,
  // `left` opens the line: «Осталось 3 дн.» and 12.10 give «Осталось 3 дн. · плановое ТО 12.10».
  calSubTo: (left: string, date: string) => `${left} · плановое ТО ${date}`,
  // The date is conditional: it applies only if the rider extends, so it must not read as a fixed
  // appointment.
  calSubToIfExtended: (left: string, date: string) => `${left} · ТО, если продлите, ${date}`,
  calSubToOverdue: (left: string, date: string) => `${left} · ТО просрочено с ${date}`,
  prevMonth: 'Предыдущий месяц',
  nextMonth: 'Следующий месяц',

  legendToday: 'Сегодня',
  legendPast: 'Прошедшие дни аренды',
  legendFuture: 'Оплаченные, ещё не использованные',
  legendEnd: 'Дата сдачи или продления',
  legendOverdue: 'Просрочка — срок прошёл, байк не сдан',
  legendMaintenance: 'Плановое ТО — раз в 2 недели от выдачи байка или прошлого ТО',
  legendMaintenanceIfExtended: 'ТО, если продлите, — в день оплаты',
  dayToday: 'сегодня',
  dayPast: 'прошедший день аренды',
  dayFuture: 'оплачен, ещё не использован',
  dayEnd: 'дата сдачи или продления',
  dayOverdue: 'день просрочки',
  dayMaintenance: 'плановое ТО',
  dayMaintenanceIfExtended: 'ТО, если продлите',

  toEyebrow: 'ПЛАНОВОЕ ТО',
  toTitle: 'Плановое ТО',
  toIfExtendedTitle: 'ТО при продлении',
  toNotNeededTitle: 'Не нужно',
  // Zero and negative days both read as today: 0 and -2 with 12.10 give «сегодня, 12.10», while 3
  // gives «12.10, через 3 дн.».
  toIn: (days: number, date: string) =>
    days <= 0 ? `сегодня, ${date}` : `${date}, через ${days} дн.`,
  toBadgeIn: (days: number) => `через ${days} дн.`,
  toIfExtendedBadge: (date: string) => `${date}, если продлите`,
  toBadgeIfExtended: 'если продлите',
  toOverdueBadge: 'просрочено',

  // `phrase` says when the rent ends, such as «Аренда до 5 января».
  toOverdueNote: (date: string) => `ТО было ${date} и ещё не пройдено — приезжайте в мастерскую.`,
  // For a rent that ends before maintenance falls due; `date` is the end of the rent, not a
  // maintenance date.
  toNotNeeded: (date: string) =>
    `Аренда до ${date}. Продлите на вторую неделю — покажем дату планового ТО.`,
  // The full stop is added here, so `phrase` comes without one. «Аренда до 5 января», as
  // `calSummary` makes it, becomes the last sentence.
  toDuring: (phrase: string) => `Каждые 2 недели от дня, когда взяли байк. ${phrase}.`,
  toOnPayment: (date: string) =>
    `ТО ${date} — в день оплаты следующей недели. Каждые 2 недели от дня, когда взяли байк.`,
  // Here `phrase` opens the text, so it has to start with a capital; `date` is the maintenance
  // day, which is also the day of payment.
  toIfExtended: (phrase: string, date: string) =>
    `${phrase}. Продлите дальше — ТО ${date}, в день оплаты.`,

  extendTitle: 'Продление аренды',
  extendPeriod: 'Период',
  extendNewEnd: 'Новая дата окончания',
  extendTariff: 'Тариф',
  extendTotal: 'Итого',
  extendPay: (total: string) => `Оплатить ${total}`,
  extendPayNoPrice: 'Оплатить',
  payNotConnected: 'Оплата в приложении пока не подключена — продлить аренду можно у менеджера.',
  cancel: 'Отмена',
  close: 'Закрыть',

  paymentsFailed: 'Не удалось загрузить историю оплат',
  noDate: 'дата не указана',
  paidOf: (total: string) => `из ${total}`,
  // Putting the word before the number keeps it in one form for any count.
  paymentsCount: (count: number) => `Платежей: ${count}`,
  paymentsHide: 'Свернуть',
};

/**
 * `extendPeriodValue` has the same three term keys as the terms in the catalog texts, so a new
 * term needs an entry here too. The `…Unknown` strings stand in for a term or a sum that only the
 * manager can give.
 */
export const prices5 = {
  depositFine: 'возвращается после приёма байка по акту без повреждений',
  depositNote:
    'Залог возвращается после приёма байка по акту без повреждений; повреждения вычитаются из залога по тарифу, подписанному при получении.',
  extendPeriodValue: { week: '+1 неделя', twoWeeks: '+2 недели', month: '+1 месяц' },
  // Joins a term and a ready price: «2 недели» and «5000 ₽» give «2 недели — 5000 ₽».
  extendTariffValue: (term: string, price: string) => `${term} — ${price}`,
  extendBattery: 'Доп. аккумулятор',
  extendTermUnknown: 'уточнит менеджер',
  extendSumUnknown: 'сумму уточнит менеджер',
};

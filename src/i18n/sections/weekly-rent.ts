/** A rent that is paid week by week towards buyout. */
export const weekly221 = {
  // The caller passes the word in the form that fits its number: «день» gives «день до оплаты»,
  // and the bottom line «недели» completes the phrase.
  heroActiveTop: (word: string) => `${word} до оплаты`,
  heroActiveBottom: 'недели',
  heroLastDayTop: 'дней — сегодня',
  heroLastDayBottom: 'день оплаты',
  heroOverdueBottom: 'оплаты',
  untilLabel: 'ОПЛАЧЕНО ДО',
  // The range is ready text; no dates are formatted in this object.
  barRange: (range: string) => `Неделя ${range}`,
  barRangeAhead: (range: string) => `Оплачено вперёд ${range}`,
  lastDay: 'Сегодня день оплаты',

  eyebrow: 'выкуп',
  buyoutUntil: (date: string) => `Выкуп до ${date}`,
  // The price comes formatted, with its currency; payNoPrice is the same call without the price
  // and its dot.
  payWithPrice: (price: string) => `Оплатить неделю · ${price}`,
  payNoPrice: 'Оплатить неделю',
  sheetTitle: 'Оплата недели',
  periodValue: '+1 неделя',
  weekPrice: 'Платёж в неделю',
  sumUnknown: 'уточнит менеджер',

  calSummary: (date: string) => `Оплачено до ${date}`,
  legendEnd: 'День оплаты недели',
};

export const buyout226 = {
  paidUntil: (date: string) => `Оплачено до ${date}`,
  nextPayment: (date: string) => `следующая оплата ${date}`,
  allPaid: 'выкуп оплачен',
  /** After «из». */
  weekWords: ['недели', 'недель', 'недель'] as const,
  // The word follows total, not paid, and comes from weekWords, whose forms fit after «из»: 3 and
  // 21 give «Оплачено 3 из 21 недели», 3 and 52 give «Оплачено 3 из 52 недель».
  weeksPaid: (paid: number, total: number, word: string) => `Оплачено ${paid} из ${total} ${word}`,

  legendUnpaid: 'Ещё не оплаченные дни договора',
  legendNextPayment: 'Ближайший день оплаты',
  legendPaymentPaid: 'День оплаты — неделя оплачена',
  legendPaymentDue: 'День оплаты — впереди',
  legendPaymentOverdue: 'День оплаты — не оплачен, просрочка',
  legendContract: 'Начало и конец договора',
  legendMaintenanceIfExtended: 'ТО, если оплатите следующую неделю',
  dayUnpaid: 'ещё не оплачен',
  dayNextPayment: 'ближайший день оплаты',
  dayPaymentPaid: 'день оплаты, неделя оплачена',
  dayPaymentDue: 'день оплаты',
  dayPaymentOverdue: 'день оплаты, просрочен',
  dayContractStart: 'начало договора',
  dayContractEnd: 'конец договора',

  // An empty label takes its space away too: '' gives «Доп. АКБ», '2' gives «Доп. АКБ 2».
  battery: (label: string) => (label === '' ? 'Доп. АКБ' : `Доп. АКБ ${label}`),
  batteryRentEyebrow: 'доп. акб',
  batteryUntil: (date: string) => `до ${date}`,
  batteryPaid: (sum: string) => `${sum} оплачено`,
  // Both sums are finished strings, so any currency sign must already be in them.
  batteryPaidOf: (paid: string, total: string) => `оплачено ${paid} из ${total}`,
};

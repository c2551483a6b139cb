/**
 * Texts for rents as the park's records hold them: maintenance by bike, deposits, the confirmation
 * of an account through a rent, the make-up of a rent, payments and debts. Some functions return
 * whole sentences and others lower-case pieces that the caller joins into one line, so the letter
 * case of a string shows how it is meant to be used. Sums and dates arrive formatted. Riders and
 * staff both have texts here, sometimes within one group.
 */
export const r2210 = {
  // A rent with several bikes: maintenance goes by each bike.
  toDuringBike: (phrase: string) =>
    `Каждые 2 недели от выдачи байка или последнего пройденного ТО. ${phrase}.`,
  // Counts from the issue of the bike, where `rent.toOnPayment` speaks of the day the rider took
  // it; with several bikes those days can differ.
  toOnPaymentBike: (date: string) =>
    `ТО ${date} — в день оплаты следующей недели. Каждые 2 недели от выдачи байка или последнего пройденного ТО.`,
  bikeNoTitle: 'Байк ТАВО',
  toToday: 'сегодня',
  // Says when first and then which bike, so that lines for several bikes can be told apart.
  toHomeBike: (when: string, bike: string) => `${when} · ${bike}`,

  // The staff's deposit register.
  paidOfDue: (held: string, due: string) => `Внесено ${held} из ${due} по тарифу`,
  ofDue: (due: string) => `из ${due} по тарифу`,
  // `sum` is the part still owed, not the part paid.
  notPaid: (sum: string) => `не внесено ${sum}`,
  shortTitle: 'Не внесено',
  overTitle: 'Больше тарифа',
};

/**
 * The texts for riders and for staff describe one rule from two sides: a rent confirms the account
 * by itself, until staff withdraw the confirmation; after that only a manual one works. Change
 * them together.
 */
export const batch227 = {
  homeUnverifiedText:
    'Подтвердится сам, когда парк оформит вашу аренду; тогда откроется карточка байка. Подтвердить может и менеджер.',
  profileUnverifiedText:
    'Аккаунт подтвердится сам, когда парк оформит вашу аренду; подтвердить может и менеджер. Бронировать байк можно уже сейчас, продление откроется после подтверждения.',
  extendNeedsVerify:
    'Продление откроется после подтверждения аккаунта. Он подтвердится сам, когда парк оформит вашу аренду, или его подтвердит менеджер.',
  staffVerifyHint:
    'Подтверждается сам, если у клиента с этим номером в CRM есть аренда: в аренде, просрочена или закрыта. Бронь и отменённая не считаются. После «Снять подтверждение» — только вручную.',
  staffUnverifyConfirm:
    'Клиент снова увидит «Аккаунт не подтверждён». Сам по аренде в CRM аккаунт больше не подтвердится — только вручную.',

  unitsTitle: 'СОСТАВ АРЕНДЫ',
  parallelEyebrow: 'ОТДЕЛЬНАЯ АРЕНДА',
  unitNoTitle: 'Позиция без названия',
  // A multiplication sign instead of a counted word, so no plural form is needed.
  unitCount: (title: string, count: number) => `${title} × ${count}`,

  // Pieces of one line: the caller joins them and starts it with a capital letter.
  paid: (sum: string) => `внесено ${sum}`,
  // Starts with a capital and stands alone; `lineTotal` is the lower-case piece for a joined line.
  total: (sum: string) => `Итого по аренде ${sum}`,
  lineTotal: (sum: string) => `итого ${sum}`,
  sum: (sum: string) => `сумма ${sum}`,
  discount: (sum: string) => `скидка ${sum}`,
  // `date` follows «до», so a written-out month must be in the genitive, as in «до 5 января».
  until: (date: string) => `до ${date}`,

  stateInProgress: 'в аренде',
  stateOverdue: 'просрочена',
  stateClosed: 'закрыта',
  stateCanceled: 'отменена',
};

export const rent208 = {
  paymentsTitle: 'Оплаты',
  paymentsEmpty: 'Аренд в CRM нет — оплат пока нет',
  debt: (sum: string) => `Долг: ${sum}`,
  // The caller matches `word` to the number: 3 with «дня» gives «Просрочено 3 дня».
  overdue: (days: number, word: string) => `Просрочено ${days} ${word}`,
  showAll: (count: number) => `Показать все (${count})`,
  showLess: 'Свернуть',
};

export const rents221 = {
  title: 'Активные аренды',
  empty: 'Открытых аренд нет',
  noItems: 'техника не указана',
  overdue: 'просрочено',
  paid: (paid: string) => `оплачено ${paid}`,
  // The form for a known total; `paid` says the same without one.
  paidOf: (paid: string, total: string) => `оплачено ${paid} из ${total}`,
  buyoutPaid: (paid: string, total: string) => `Выкуп: внесено ${paid} из ${total}`,
};

/** The workshop screen: tickets, the fleet and its tallies, sending a unit to repair. */
export const workshop5 = {
  dirTickets: 'Заявки на ремонт',
  dirFleet: 'Инвентарь',
  take: 'Взять в работу',
  takeDone: 'Заявка ваша, клиент записан',
  decline: 'Отказаться',
  declineTitle: 'Отказаться от заявки?',
  declineText: 'Клиент увидит отказ в записи и сможет выбрать другое время.',
  declineDefault: 'Техник отказался',
  // The non-breaking space keeps the arrow on the same line as the end of the bike's name; an
  // ordinary space could let the arrow wrap alone.
  bikeOpen: (bike: string) => `Байк ${bike}\u00a0›`,
  inRepair: 'в мастерской',
  // The dated form of inRepair; without a known start, the undated string still makes a complete
  // phrase.
  repairSince: (when: string) => `в мастерской с ${when}`,
  // Expects the stage's readable name, not its key; the staffMore file's auditDetail.stages holds
  // Russian names for repair and cosmetic.
  stageLine: (stage: string) => `этап: ${stage}`,
  sendToRepair: 'Отправить в ремонт',
  sentToRepair: 'Единица в ремонте — в свободные не считается',
  backFromRepair: 'Вернуть из ремонта',
  backDone: 'Единица снова в работе',
  countBikes: 'Байков всего',
  countBatteries: 'АКБ всего',
  countRented: 'в аренде',
  countFree: 'свободно',
  countRepair: 'в мастерской',
  countOther: 'прочие',
  // Covers workshop items that are neither bikes nor batteries, and workshopRestNoCard covers
  // those lacking a card, so the listed units can be reconciled with a larger total.
  workshopRestOther: (count: number) => `Прочее в мастерской — ${count}`,
  // Also tells staff where to find the units absent from this list, so renaming the statistics
  // tile means editing the quoted name here.
  workshopRestNoCard: (count: number) =>
    `В мастерской без карточки в копии CRM — ${count}: в этом списке их нет, они — за плиткой статистики «в мастерской»`,
};

/** A unit of the fleet in one line. */
export const fleetUnit = {
  filters: { bike: 'Байки', battery: 'АКБ', all: 'Всё' },
  kind: { bike: 'байк', battery: 'аккумулятор', other: 'прочее' },
  state: { free: 'свободен', rented: 'в аренде', other: 'не в работе' },
  // The Russian preposition calls for the genitive, yet the name is inserted unchanged, so a name
  // passed in its dictionary form stays in that form.
  heldBy: (client: string) => `у ${client}`,
  noRepairs: 'ремонтов не было',
  // Needs at least one repair, because it always mentions the latest; for a count of zero use
  // noRepairs.
  repairs: (count: number, last: string) => `ремонтов: ${count}, последний ${last}`,
};

/** The workshop's figures and the lists behind them; the client and the bike of an intake. */
export const workshop220 = {
  commentLabel: 'Заметки',
  commentPlaceholder: 'Свои заметки по байку — необязательно',
  noRider: 'Без клиента',
  rentRider: 'Вернуть клиента по аренде',
  riderFixed: 'Клиент — по последней аренде, сменить нельзя.',
  // The number is how many bikes were left out of the shown list, not the total: 30 bikes with 20
  // shown should pass 10. The text then sends the reader to search by number.
  bikesMore: (count: number) => `Ещё ${count} — найдите по номеру`,
  statsTitle: 'Статистика',
  tabStats: 'Статистика',
  statHint: {
    inRepair: 'байки и АКБ на этапе ремонта сейчас',
    inCosmetic: 'байки и АКБ на косметике сейчас',
    releasedToday: 'выпущены сегодня на линию',
    returnedToday: 'починили и отдали клиенту сегодня',
    openNotes: 'неисправности записаны, но не закрыты',
    overdueTimers: 'таймеры всех сотрудников, время вышло; в «Напоминаниях» — только ваши',
  },
  listTitle: {
    inWorkshop: 'В мастерской',
    inRepair: 'Ремонт',
    inCosmetic: 'Косметика',
    releasedToday: 'Выпущено сегодня',
    returnedToday: 'Вернули клиенту сегодня',
    openNotes: 'Байки с открытыми пометками',
    overdueTimers: 'Просроченные таймеры',
  },
  listEmpty: 'Здесь пока пусто',
  // Time comes first and the person second, here and in returnedAt. Both are strings, so a swapped
  // call compiles and shows them in the wrong places. The two lines match the lists releasedToday
  // and returnedToday.
  releasedAt: (when: string, who: string) => `выпущен ${when} · ${who}`,
  returnedAt: (when: string, who: string) => `вернули клиенту ${when} · ${who}`,
};

/** Sending a bike to repair through an inspection, and taking it back. */
export const repair221 = {
  screenTitle: 'Отправить в ремонт',
  hint: 'Отметьте, что починить, — байк сразу появится в «В ремонте» у техника.',
  submit: 'Отправить в ремонт',
  doneSent: 'Байк в ремонте, отметки сохранены',
  backFromRepair: 'Вернуть из мастерской',
};

/** Whom the fine of an intake inspection goes to. */
export const fines228 = {
  crmFineHint:
    'Клиента нет в приложении: штраф сохранится по его номеру, менеджер увидит его в списке штрафов',
  chosenNoClient: 'Без клиента — штраф по этой приёмке выставить некому',
  errNoRentClient: 'Байк не числится в аренде — штраф выставить некому',
  errRiderInApp: 'У клиента есть приложение — верните клиента по аренде, штраф уйдёт ему',
  erasedClient: 'Клиент без приложения — данные стёрты после оплаты',
  errCrmClientChanged: 'Пока шёл осмотр, в CRM сменился клиент по аренде — откройте приёмку заново',
  noApp: 'без приложения',
};

/*
 * Describes the forms of the workshop, from calls for help and repair visits to opening hours,
 * notes on bikes, fines, maintenance and parts, and gives them to sweepForms. The bases above the
 * table set the scene: some prepare a record over the API and return its address, others only name
 * a screen whose content is already in the park. Entries spread a base and then add steps or
 * replace its `send` and `call`. Several cases depend on the clock standing at WEDNESDAY_MORNING,
 * from which the visit's slot is counted.
 */
import { maintenanceDonePath, maintenanceUnitDonePath } from '@tavo/contract/maintenance';
import { PARTS_PATHS } from '@tavo/contract/parts';
import { SOS_PATHS } from '@tavo/contract/sos';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { WORKSHOP_HOURS_PATHS, workshopDayPath } from '@tavo/contract/workshop-hours';
import { HOUR_MS, MINUTE_MS } from '@tavo/domain/park-time';
import { ru } from '@/i18n';
import {
  first,
  closing,
  inSheet,
  press,
  radio,
  shows,
  type Step,
  sweepForms,
} from '../support/form-sweep';
import { reopenAt } from '../support/clock';
import { button } from '../support/locators';
import { expect, type Park, WEDNESDAY_MORNING } from '../support/park';
import { PHONES } from '../support/seeds';
import { callAs } from '../support/sign-in';

const { rider, technician, manager, owner } = PHONES;
/**
 * The visit is booked for this moment and passTheSlot counts from it, so both have to use the same
 * constant.
 */
const SLOT_AT = WEDNESDAY_MORNING + HOUR_MS;
/**
 * The expected texts come from the app's own dictionary, so a new wording there needs no change in
 * the entries that use it. The new name keeps `done` from being confused with the property of that
 * name in the table.
 */
const { done: ticketDone } = ru.tickets;
const floor = ru.staffBatchWorkshop;

const SOS = {
  as: technician,
  // Each case raises its own call for help as the rider and then opens it as the technician, so
  // accepting, closing and a false alarm all begin with a call that nobody has answered.
  async at(park: Park) {
    // With geoStatus 'denied' the call is made without any coordinates.
    const { id } = await callAs(park, rider, SOS_PATHS.mine, { geoStatus: 'denied' });
    return `/staff-sos/${id}`;
  },
  call: `POST ${SOS_PATHS.status('*')}` as const,
};

/** A visit in an hour, with these steps done. */
const ticket = (as: string, ...steps: object[]) => ({
  as,
  // The rider books the visit, whoever opens it later. `as` decides only who looks at the form;
  // the preparing steps below are the technician's even when `as` is the manager.
  async at(park: Park) {
    const visit = { reasons: ['Тормоза'], text: '', slotAt: SLOT_AT };
    const { id } = await callAs(park, rider, TICKET_PATHS.mine, visit);
    // The steps go out one by one in the order given. ticket(technician, TAKEN, STARTED) posts
    // 'take' and then 'start', which leaves a repair ready to be finished; ticket(manager) posts
    // nothing and leaves the visit new.
    for (const step of steps) await callAs(park, technician, TICKET_PATHS.booking(id), step);
    return `/staff-ticket/${id}`;
  },
  call: `POST ${TICKET_PATHS.booking('*')}` as const,
});
/**
 * Comes before STARTED wherever both are used, as a visit is taken before its repair starts.
 */
const TAKEN = { type: 'take' };
const STARTED = { type: 'start', durationMin: 30 };

/**
 * Brings a taken visit to the time when the client can be reported as missing.
 */
const passTheSlot: Step = async (page, park) => {
  // Waits until the taken ticket is on the screen, so that the clock doesn't move while the page
  // is still loading.
  await expect(button(page, 'Начать ремонт')).toBeVisible();
  // One minute past the slot, which makes 61 minutes past WEDNESDAY_MORNING.
  await reopenAt(page, park, SLOT_AT + MINUTE_MS);
};

/**
 * Looks the bike up by its number, since the addresses and calls need its id. The first match is
 * used; an empty list makes items[0] undefined and the case fails here. The number is written
 * again in `unit` and in the entry that puts a part on a bike, so change them together.
 */
const freeBike = async (park: Park): Promise<string> =>
  (await callAs(park, owner, `${ADMIN_PATHS.units}?q=аа903`)).items[0].id;

/** A bike in repair with one note of the technician's, moved on by `moves`. */
const inWorkshop = (as: string, ...moves: string[]) => ({
  as,
  // The order follows the bike's way through the workshop: the manager sends it to repair, the
  // technician adds a note, and only then do the moves begin.
  async at(park: Park) {
    const id = await freeBike(park);
    await callAs(park, manager, ADMIN_PATHS.unitRepairState(id), { inRepair: true });
    const note = { point: null, text: 'Скрипит седло' };
    // None of the calls here marks this note as done, so it is still open when the screen appears.
    // The entries that change, time or delete a note work on it, and the release is confirmed with
    // 'Всё равно выпустить'.
    await callAs(park, technician, WORKSHOP_PATHS.unitNotes(id), note);
    // Without moves the bike stays in the first stage, where 'В косметику' can be pressed. With
    // 'toCosmetic' it is one stage further, ready for the release.
    for (const move of moves) await callAs(park, technician, WORKSHOP_PATHS.unitMove(id), { move });
    return `/staff-unit-notes/${id}`;
  },
});
/**
 * Fits the entries that change the existing note. Adding a note and deleting one replace `call`,
 * as they use another method or path.
 */
const NOTE = { ...inWorkshop(technician), call: `PATCH ${WORKSHOP_PATHS.note('*')}` as const };
/**
 * Kept apart from inWorkshop because the technician's move and the manager's release share the
 * request but not the role.
 */
const MOVE = `POST ${WORKSHOP_PATHS.unitMove('*')}` as const;
/**
 * The same request is expected from three places: the unit's screen, its sheet in the workshop and
 * the list of notes.
 */
const REPAIR = `POST ${ADMIN_PATHS.unitRepairs('*')}` as const;
const unit = (as: string, route: string) => ({
  as,
  // The bike is looked up when the case runs. For the route '/staff-unit' the result is
  // '/staff-unit/', the id and then '?title=аа903'.
  at: async (park: Park) => `${route}/${await freeBike(park)}?title=аа903`,
});

/**
 * Prepares nothing, so these entries need a fine that is already on the workshop's screen.
 * Correcting the sums replaces `call` with a PATCH of the items; the two decisions keep the POST.
 */
const FINE = {
  as: manager,
  at: '/workshop',
  call: `POST ${WORKSHOP_PATHS.fineDecision('*')}` as const,
};
/**
 * The entries for the hours carry a `failure` text of their own, which no other entry in this
 * table sets.
 */
const HOURS = { as: manager, at: '/staff-workshop-hours', failure: 'Проверьте часы' };
/**
 * The four movements of a part, in, onto a bike, off it and written off, share both the button and
 * the request. Creating and changing a part replace both.
 */
const PART = {
  as: technician,
  at: '/staff-parts',
  send: 'Записать',
  call: `POST ${PARTS_PATHS.moves('*')}` as const,
};
/**
 * Ignores case and matches the word anywhere, so it finds the part's button whatever else the
 * label says.
 */
const PADS = /колодки/i;

/**
 * Presses a button whose words are repeated in other groups, such as 'Открытие позже' for each
 * day, by looking only inside the named one. Playwright matches a name by a part of it, so more
 * than one group may fit; first() takes the earliest instead of failing on several.
 */
const inGroup =
  (name: string, title: string): Step =>
  (page) =>
    button(page.getByRole('group', { name }).first(), title).click();

// Days in the steps fit the fixed clock: 'чт 12' is the Thursday after WEDNESDAY_MORNING, so
// moving that constant means changing such labels too. Where a sheet's button repeats the words
// that opened it, as 'Отказать' does, `send` goes through inSheet so that the button underneath
// isn't the one pressed.
sweepForms({
  'accepting a call for help': { ...SOS, send: 'Принять', done: shows('SOS принят') },
  'closing a call for help': {
    ...SOS,
    ...closing('Решено'),
    send: 'Да, решено',
    done: shows('SOS закрыт'),
  },
  'a false alarm': {
    ...SOS,
    ...closing('Ложный вызов'),
    send: 'Да, ложный',
    done: shows('SOS закрыт как ложный вызов'),
  },

  'accepting a ticket': {
    ...ticket(manager),
    send: 'Принять',
    call: `POST ${TICKET_PATHS.accept('*')}`,
    done: shows(ticketDone.accept),
  },
  'a reply to a ticket': {
    ...ticket(manager),
    steps: ['Ответить', { 'Что сделаем': 'Колодки есть' }],
    send: 'Отправить',
    call: `POST ${TICKET_PATHS.reply('*')}`,
    done: shows(ticketDone.reply),
  },
  'confirming a visit': {
    ...ticket(manager),
    steps: ['Подтвердить запись'],
    send: '30 мин',
    done: shows(ticketDone.confirm),
  },
  'refusing a visit': {
    ...ticket(manager),
    steps: ['Отказать', { 'Почему отказ': 'Техник заболел' }],
    send: inSheet('Отказать'),
    done: shows(ticketDone.reject),
  },
  'moving a visit': {
    ...ticket(manager),
    steps: ['Перенести', 'чт 12', '10:30'],
    send: 'Перенести на это время',
    done: shows(ticketDone.reschedule),
  },
  'taking a ticket': {
    ...ticket(technician),
    send: 'Взять в работу',
    done: shows(ru.workshop5.takeDone),
  },
  'declining a ticket': {
    ...ticket(technician),
    steps: ['Отказаться'],
    send: inSheet('Отказаться'),
    done: shows(ticketDone.reject),
  },
  'a no-show': {
    ...ticket(technician, TAKEN),
    steps: [passTheSlot, 'Не пришёл'],
    send: inSheet('Не пришёл'),
    done: shows(ticketDone.noShow),
  },
  'starting a repair': {
    ...ticket(technician, TAKEN),
    steps: ['Начать ремонт'],
    send: '30 мин',
    done: shows(ticketDone.start),
  },
  'finishing a repair': {
    ...ticket(technician, TAKEN, STARTED),
    steps: [
      'Ремонт завершён',
      { 'Что сделали?': 'Сменил колодки', 'для клиента': 'Тормоза в порядке' },
    ],
    send: inSheet('Ремонт завершён'),
    done: shows(ticketDone.done),
  },

  "the workshop's week": {
    ...HOURS,
    steps: [inGroup('Пятница', 'Открытие позже')],
    send: 'Сохранить неделю',
    call: `PUT ${WORKSHOP_HOURS_PATHS.week}`,
    done: shows(ru.hours208.weekSaved),
  },
  'a special day': {
    ...HOURS,
    steps: ['вт, 17 мар', press(radio('Свои часы')), { Заметка: 'Отгул' }],
    send: 'Добавить',
    call: `PUT ${workshopDayPath('*')}`,
    done: shows(ru.hours208.added),
  },
  'removing a special day': {
    ...HOURS,
    // The second half of a double tap doesn't confirm.
    steps: [(page) => first('Убрать')(page).dblclick()],
    send: first('Убрать'),
    call: `DELETE ${workshopDayPath('*')}`,
    done: shows(ru.hours208.removed),
  },

  'an intake': {
    ...unit(technician, '/staff-intake'),
    steps: [
      inGroup('Свет и сигналы', 'Пометка'),
      { 'Что не так': 'Разбита фара', Заметки: 'Помыть' },
    ],
    send: 'Отправить в ремонт',
    call: `POST ${WORKSHOP_PATHS.inspections}`,
    done: shows('Байк в ремонте, отметки сохранены'),
  },
  'sending a unit to repair': {
    ...unit(manager, '/staff-unit'),
    send: 'Отправить в ремонт',
    call: `POST ${ADMIN_PATHS.unitRepairState('*')}`,
    done: shows(ru.workshop5.sentToRepair),
  },
  "a repair on a unit's screen": {
    ...unit(technician, '/staff-unit'),
    steps: ['Записать ремонт', { [ru.staffMore.repairWhat]: 'Подтянул тросы' }],
    send: 'Сохранить',
    call: REPAIR,
    once: true,
    done: shows(ru.staff.repairSaved),
  },
  "a repair in a unit's sheet": {
    as: technician,
    at: '/workshop?dir=fleet',
    steps: [
      'ZEVOVO U5 аа135',
      'Записать ремонт',
      (page) => page.getByRole('dialog').getByRole('textbox').fill('Подтянул тросы'),
    ],
    send: 'Сохранить',
    call: REPAIR,
    once: true,
    done: shows(ru.staff.repairSaved),
  },
  'a repair among the notes': {
    ...inWorkshop(technician),
    steps: [{ 'Что сделал': 'Подтянул тросы' }],
    send: 'Записать в историю',
    call: REPAIR,
    once: true,
    done: shows(ru.noteDraft222.didSaved),
  },

  'a note on a unit': {
    ...NOTE,
    steps: [{ [floor.noteAddPlaceholder]: 'Проверить свет' }, 'Через 1 ч'],
    send: 'Добавить пометку',
    call: `POST ${WORKSHOP_PATHS.unitNotes('*')}`,
    once: true,
    done: shows(floor.noteSaved),
  },
  "a note's text": {
    ...NOTE,
    steps: ['Изменить', { Изменить: 'Скрипит руль' }],
    send: 'Сохранить',
    done: shows(floor.noteSaved),
  },
  "a note's state": { ...NOTE, send: 'сделано', done: shows(floor.noteSaved) },
  'what was done about a note': {
    ...NOTE,
    steps: ['Что сделано', { 'Что сделано': 'Смазал' }],
    send: 'Сохранить',
    done: shows(ru.noteDone222.saved),
  },
  "a note's timer": {
    ...NOTE,
    steps: [/^Таймер/, { 'ДД.ММ ЧЧ:ММ': '12.03 14:30' }],
    send: 'Поставить',
    done: shows('12 марта, 14:30'),
  },
  'deleting a note on a unit': {
    ...NOTE,
    steps: ['Удалить'],
    send: 'Да, удалить',
    call: `DELETE ${WORKSHOP_PATHS.note('*')}`,
    done: shows(floor.noteDeleted),
  },
  'a move to the next stage': {
    ...inWorkshop(technician),
    send: 'В косметику',
    call: MOVE,
    done: shows(floor.movedToCosmetic),
  },
  'a release': {
    ...inWorkshop(manager, 'toCosmetic'),
    ...closing('Выпустить на линию'),
    send: 'Всё равно выпустить',
    call: MOVE,
    done: shows(floor.movedReleased),
  },

  "a fine's sums": {
    ...FINE,
    steps: ['Поправить суммы', { 'Потеряно зарядное': '2000' }],
    send: 'Сохранить суммы',
    call: `PATCH ${WORKSHOP_PATHS.fineItems('*')}`,
    done: shows(floor.fineEdited),
  },
  'a paid fine': {
    ...FINE,
    steps: ['Оплатил'],
    send: 'Да, оплатил',
    done: shows(floor.fineMarkedPaid),
  },
  'a promise to pay': {
    ...FINE,
    steps: ['Не оплатил', { 'ДД.ММ': '20.03' }],
    send: 'Записать дату',
    done: shows('Записали: оплатит до 20 марта'),
  },

  'a maintenance': {
    as: technician,
    at: '/workshop',
    steps: [
      inGroup('Громов', 'Начать прохождение ТО'),
      inGroup('Тормозные колодки', 'Есть замечание'),
      (page) => page.getByPlaceholder('Замечание').fill('стёрты'),
      'Остальное в порядке',
    ],
    send: 'Сохранить ТО',
    call: `POST ${maintenanceUnitDonePath('*')}`,
    done: shows('ТО отмечено'),
  },
  'a maintenance of a rent without a bike': {
    as: technician,
    at: '/workshop',
    steps: [inGroup('Шарипов', 'Начать прохождение ТО'), 'Остальное в порядке'],
    send: 'Сохранить ТО',
    call: `POST ${maintenanceDonePath('*')}`,
    done: shows('ТО отмечено'),
  },

  'a new part': {
    ...PART,
    steps: ['Добавить деталь', { Название: 'Трос тормоза', 'Минимальный остаток': '4' }],
    send: 'Сохранить',
    call: `POST ${PARTS_PATHS.list}`,
    once: true,
    done: shows(ru.parts224.created),
  },
  'changing a part': {
    ...PART,
    steps: [PADS, 'Изменить', { Название: 'Колодки' }],
    send: 'Сохранить',
    call: `PATCH ${PARTS_PATHS.part('*')}`,
    done: shows(ru.parts224.saved),
  },
  'parts that arrive': {
    ...PART,
    steps: [PADS, 'Приход', { 'Сколько штук': '5' }],
    once: true,
    done: shows(ru.parts224.done.in),
  },
  'a part put on a bike': {
    ...PART,
    steps: [PADS, 'Поставить на байк', { 'Какой байк': 'аа903' }, /аа903/],
    once: true,
    done: shows(ru.parts224.done.install),
  },
  'a part taken off a bike': {
    ...PART,
    steps: [PADS, /^Снять/, (page) => inSheet(/стоит/)(page).first().click()],
    once: true,
    done: shows(ru.parts224.done.remove),
  },
  'a part written off': {
    ...PART,
    steps: [PADS, 'Списать', { Причина: 'Брак' }],
    once: true,
    done: shows(/^Списано$/),
  },
});

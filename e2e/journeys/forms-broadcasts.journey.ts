/*
 * Gives `sweepForms` the staff forms for broadcasts, reply templates and quiet hours. The
 * broadcast entries all start from `WRITE`; cancelling one and stopping a series first send it
 * through `SEND_AND_OPEN`, since there must be one to act on. The template entries judge their
 * results by counting buttons, which rests on the three templates the park starts with.
 */
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { STAFF_PUSH_SETTINGS_PATH } from '@tavo/contract/deposits';
import {
  finds,
  first,
  inSheet,
  onSmallPhone,
  press,
  radio,
  shows,
  type Step,
  sweepForms,
  toggle,
  turns,
} from '../support/form-sweep';
import { button, sheet } from '../support/locators';
import { expect } from '../support/park';
import { PHONES } from '../support/seeds';

const BROADCASTS = { as: PHONES.manager, at: '/staff-broadcasts' };
const TEMPLATES = { as: PHONES.manager, at: '/staff-templates' };
const TITLE = 'Метель вечером';
const WRITE: Step[] = [
  { Заголовок: TITLE, 'Текст уведомления': 'Заканчивайте смену пораньше' },
  press(radio('Служебное')),
];
/**
 * The first press opens the sheet, the second confirms inside it, and the title then opens the
 * broadcast just sent. It works only after `WRITE`, which fills in that title.
 */
const SEND_AND_OPEN: Step[] = ['Отправить', press(inSheet('Отправить')), TITLE];

onSmallPhone();

sweepForms({
  'a broadcast': {
    ...BROADCASTS,
    steps: [...WRITE, 'Отправить'],
    send: inSheet('Отправить'),
    call: `POST ${BROADCAST_PATHS.list}`,
    // While the sheet slides away, its own button of that name would take the press.
    again: [(page) => expect(sheet(page)).toBeHidden(), 'Отправить'],
    once: true,
    done: shows('Отправлено: '),
  },
  'cancelling a broadcast': {
    ...BROADCASTS,
    steps: [...WRITE, press(radio('Через час')), ...SEND_AND_OPEN, 'Отменить рассылку'],
    send: inSheet('Отменить рассылку'),
    call: `POST ${BROADCAST_PATHS.cancel('*')}`,
    again: ['Отменить рассылку'],
    done: shows('Рассылка отменена'),
  },
  'stopping a series': {
    ...BROADCASTS,
    steps: [...WRITE, '3 раза', 'Каждый час', ...SEND_AND_OPEN],
    send: 'Остановить повторы',
    call: `POST ${BROADCAST_PATHS.cancelSeries('*')}`,
    done: shows('Отменено повторов'),
  },

  'a new template': {
    ...TEMPLATES,
    steps: [
      (page) => expect(button(page, 'Удалить')).toHaveCount(3),
      { Имя: 'Опаздываем', 'Текст ответа': 'Мастер задерживается' },
    ],
    send: 'Добавить шаблон',
    call: `POST ${BROADCAST_PATHS.templates}`,
    once: true,
    done: finds((page) => button(page, 'Удалить').nth(3)),
  },
  'an edit of a template': {
    ...TEMPLATES,
    steps: [(page) => page.getByLabel('Текст ответа').nth(1).fill('Мастер задерживается')],
    send: first('Сохранить'),
    call: `PATCH ${BROADCAST_PATHS.template('*')}`,
    untouched: true,
    // A button drops out of the count while it is enabled or busy. With one of the three still
    // saving the count is 2; it is 3 once nothing is left to save.
    done: async (page) =>
      (await button(page, 'Сохранить')
        .and(page.locator('[aria-disabled=true][aria-busy=false]'))
        .count()) === 3,
  },
  'deleting a template': {
    ...TEMPLATES,
    send: first('Удалить'),
    call: `DELETE ${BROADCAST_PATHS.template('*')}`,
    // The list starts with three, so two left means that the template is gone.
    done: async (page) => (await button(page, 'Удалить').count()) < 3,
  },

  "a technician's quiet hours": {
    as: PHONES.owner,
    at: '/staff-push-settings',
    send: toggle('Ильин Павел'),
    call: `PATCH ${STAFF_PUSH_SETTINGS_PATH}/*`,
    done: turns('Ильин Павел', 'on'),
  },
});

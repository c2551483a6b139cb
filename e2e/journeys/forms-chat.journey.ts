import { SUPPORT_PATHS } from '@tavo/contract/support';
import { closesSheet, inSheet, shows, sweepForms } from '../support/form-sweep';
import { PHONES } from '../support/seeds';

const FAQ_EDITOR = { as: PHONES.owner, at: '/support-faq-edit', failure: 'Не сохранилось' };

sweepForms({
  'a new question': {
    ...FAQ_EDITOR,
    steps: ['Добавить вопрос', { Вопрос: 'Есть ли шлемы?', Ответ: 'Есть.' }],
    send: 'Сохранить',
    call: `POST ${SUPPORT_PATHS.faq}`,
    done: shows('Есть ли шлемы?'),
  },
  'deleting a question': {
    ...FAQ_EDITOR,
    steps: ['Удалить'],
    send: inSheet('Удалить'),
    call: `DELETE ${SUPPORT_PATHS.faqItem('*')}`,
    done: closesSheet,
  },
});

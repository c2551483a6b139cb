import { ME_PATHS } from '@tavo/contract/me';
import { shows, sweepForms } from '../support/form-sweep';
import { PHONES } from '../support/seeds';

sweepForms({
  'the e-mail': {
    as: PHONES.rider,
    at: '/profile',
    steps: ['Личные данные', 'Изменить', { Почта: 'maxim@example.ru' }],
    send: 'Сохранить',
    call: `PATCH ${ME_PATHS.me}`,
    done: shows('maxim@example.ru'),
  },
});

/*
 * Words shared by many screens: common buttons, the tab names, the role names and the «show more»
 * line.
 */
import { STAFF_TITLE_WORD } from '@tavo/domain/roles';
import { wireMap } from '../wire-map';

export const common = {
  appName: 'ТАВО',
  loading: 'Загрузка…',
  back: 'Назад',
  backAgainToExit: 'Нажмите «Назад» ещё раз, чтобы выйти',
  retry: 'Повторить',
  close: 'Закрыть',
  cancel: 'Отмена',
  copyFailed: 'Не удалось скопировать текст',
};

export const tabs = {
  home: 'Главная',
  booking: 'Бронь',
  workshop: 'Мастерская',
  bonuses: 'Бонусы',
  wallet: 'Кошелёк',
  profile: 'Профиль',
};

/**
 * The staff titles are spread last, so a `rider` key among them would replace «клиент».
 */
export const roles = wireMap({ rider: 'клиент', ...STAFF_TITLE_WORD });

export const lists220 = {
  // `rest` is what is still hidden, not the total.
  more: (rest: number) => `Показать ещё · осталось ${rest}`,
};

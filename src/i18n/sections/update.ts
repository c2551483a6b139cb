/*
 * Wording for app updates and for working without a connection. A required update has a title and
 * an explanation, an optional one a single line with a way to postpone; the failure text is built
 * once, when the module loads, from SITE_HOST.
 */
import { SITE_HOST } from '@/config';

export const update225 = {
  requiredTitle: 'Нужно обновить приложение',
  requiredText: (version: string) =>
    `Вышла версия ${version}. Эта версия больше не работает с парком — обновитесь, это минута.`,
  optionalText: (version: string) => `Вышла новая версия ${version}`,
  openRuStore: 'Обновить в RuStore',
  openSite: 'Скачать обновление',
  later: 'Потом',
  openFailed: `Не открылось — найдите ТАВО в RuStore или на ${SITE_HOST}`,
};

export const offline = {
  banner: 'Нет связи',
  // Joins the banner with the age of the data; dataAt gives that second part alone, so their
  // wording should stay equal.
  bannerAt: (when: string) => `Нет связи · данные на ${when}`,
  dataAt: (when: string) => `данные на ${when}`,
  callPark: 'Позвонить в парк',
};

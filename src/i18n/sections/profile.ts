/*
 * Texts of the profile and what opens from it: personal data, settings, the list of sign-ins and
 * the social networks. The strings are fixed apart from the line with the phone number. Device
 * types, browsers and networks are looked up by code through `wireMap`, so their keys belong to
 * the data and can't be renamed for style. The hint in the email field is borrowed from the
 * sign-in texts, so both places change together.
 */
import { wireMap } from '../wire-map';
import { intro } from './sign-in';

/**
 * Some strings state rules that are enforced elsewhere: 60 characters for a name, letters, space
 * and hyphen only, and sign-in again after more than a month away. Keep them in step with those
 * checks. `deleteConfirm` lists what is erased and what the park must keep, so it has to follow
 * any change in what deletion covers.
 */
export const profile = {
  verifiedTitle: 'Аккаунт подтверждён',
  unverifiedTitle: 'Аккаунт не подтверждён',
  sinceLabel: 'С НАМИ С',
  // The city is part of the text and doesn't come from the profile; `city` holds the same name by
  // itself, so change both.
  phoneCity: (phone: string) => `${phone} · Новосибирск`,
  city: 'Новосибирск',
  bikeLabel: 'БАЙК',
  noBike: 'Байка пока нет',
  noBikeSub: 'Выберите на главной',

  emailLabel: 'ЭЛЕКТРОННАЯ ПОЧТА',
  emailPlaceholder: intro.emailPlaceholder,
  emailAdd: 'Добавить',
  emailEdit: 'Изменить',
  emailSave: 'Сохранить',
  emailSaved: 'Сохранено',

  nameInvalid: 'Только буквы, пробел и дефис — без цифр и спецсимволов.',
  nameTooLong: 'Слишком длинно — максимум 60 символов.',
  emailInvalid: 'Проверьте адрес почты',
  loadFailed: 'Не удалось загрузить профиль',

  adsLabel: 'Акции и новости ТАВО',
  adsHint: 'Можно отключить в любой момент',
  adsConsentLink: 'Текст согласия на рекламу',
  googleLabel: 'Уведомления через Google',
  googleHint:
    'Выключите — уведомления будут приходить только через RuStore, токен Google удалим с сервера. Если RuStore не доставляет пуши на этот телефон, они не придут.',

  socialLabel: 'МЫ В СОЦСЕТЯХ',
  themeLabel: 'ТЕМА ОФОРМЛЕНИЯ',
  themeDark: 'Тёмная',
  themeLight: 'Светлая',

  signOut: 'Выйти из аккаунта',
  signOutNote:
    'Вход сохраняется в памяти телефона. Повторная авторизация — если не заходили больше месяца.',
  deleteAccount: 'Удалить аккаунт',
  deleteConfirm:
    'Удалим ваш аккаунт в приложении: имя, телефон, почту, заявки, брони, уведомления и SOS. Отменить это нельзя. Договоры и оплаты в учёте парка остаются — их хранит закон.',
  deleteYes: 'Удалить',
};

/**
 * The hints set apart things that are easy to mix up: delivery of notifications is one setting and
 * consent to promotions another.
 */
export const profileSettings = {
  title: 'Настройки',
  summary: 'Уведомления, документы и оформление',
  contacts: 'Личные данные',
  hideContacts: 'Скрыть личные данные',
  notifications: 'Уведомления',
  notificationsHint: 'Доставка уведомлений и согласие на акции — отдельные настройки.',
  documents: 'Документы',
  policy: 'Политика обработки персональных данных',
  consent: 'Согласие на обработку персональных данных',
  offer: 'Условия аренды (оферта)',
  requisites: 'Реквизиты исполнителя',
  privacy: 'Приватность',
  privacyHint: 'Публичная клубная карта: выбранные сведения, отключение и смена ссылки',
};

/**
 * Ending a sign-in has three sets of texts, because the effect differs: a chosen device, this
 * device, or all the others. The last two promise which sign-ins survive, so the action behind
 * each must match. Closed and expired are separate states, and `legacyLogin` stands where the date
 * of a sign-in wasn't stored. Both maps have an `unknown` entry for a device or browser that
 * couldn't be told.
 */
export const devices = {
  title: 'Устройства и входы',
  hint: 'Здесь ваши активные входы и история завершённых. Один аккаунт может работать на нескольких устройствах.',
  clock: 'Даты показаны по времени этого устройства.',
  refresh: 'Обновить',
  more: 'Показать ещё',
  empty: 'Список входов пуст.',
  deliveryWarning:
    'Не удалось обновить регистрацию уведомлений этого устройства. Обновите экран или откройте приложение повторно.',

  current: 'Этот вход',
  active: 'Активен',
  closed: 'Завершён',
  expired: 'Срок входа истёк',
  login: 'Вход',
  legacyLogin: 'Дата входа не сохранена',
  lastActive: 'Последняя активность',
  closedAt: 'Завершён',
  notSaved: 'Не сохранена',

  revoke: 'Завершить вход',
  confirmTitle: 'Завершить выбранный вход?',
  confirmText: 'На выбранном устройстве потребуется войти заново.',
  selfRevoke: 'Выйти на этом устройстве',
  selfTitle: 'Выйти на этом устройстве?',
  selfText:
    'Чтобы продолжить на этом устройстве, потребуется войти заново. Другие входы сохранятся.',
  revokeOthers: 'Завершить все остальные входы',
  othersTitle: 'Завершить остальные входы?',
  othersText: 'На всех других устройствах потребуется войти заново. Этот вход сохранится.',

  types: wireMap({
    android: 'Приложение Android',
    ios_web: 'iPhone / iPad · веб',
    web: 'Веб-браузер',
    unknown: 'Устройство не определено',
  }),
  browsers: wireMap({
    safari: 'Safari',
    chrome: 'Chrome',
    firefox: 'Firefox',
    edge: 'Edge',
    other: 'Другой браузер',
    unknown: 'Браузер не определён',
  }),
};

/**
 * `metaNote` is a legal notice about Instagram, so keep it wherever that name is shown.
 */
export const social = {
  names: wireMap({ instagram: 'Instagram', telegram: 'Telegram', vk: 'ВКонтакте' }),
  metaNote:
    'Instagram — продукт компании Meta, деятельность которой признана экстремистской и запрещена на территории Российской Федерации.',
};

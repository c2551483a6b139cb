/*
 * Russian wording for signing in, a first-time profile form and clipboard handling, kept as data
 * so that screens hold no text of their own. Fixed phrases are plain strings, phrases with a value
 * are small functions that return the finished sentence, and texts picked by delivery channel sit
 * in tables passed through wireMap. Nothing here checks or formats its input, apart from the call
 * countdown, so callers hand over values ready for display.
 */
import { wireMap } from '../wire-map';

/**
 * Titles carry explicit line breaks, so a reworded title needs its break placed again. Channel
 * titles and channel hints use the same four keys, and a new channel has to be added to both
 * tables.
 */
export const auth = {
  welcomeTitle: 'Аренда\nэлектровелосипедов',
  welcomeHint: 'Выберите байк, срок аренды — и менеджер свяжется с вами.',
  welcomeLogin: 'Войти',
  welcomeRegister: 'Зарегистрироваться',
  back: '← Назад',

  phoneTitleLogin: 'Вход по\nномеру',
  phoneTitleRegister: 'Регистрация\nпо номеру',
  phoneHint: 'Позвоните с этого номера для входа или получите код по СМС.',
  phonePrivacyHint: 'Номер нужен для подтверждения входа. Как мы обрабатываем данные — в Политике.',
  phoneInvalid: 'Нужен российский мобильный номер: +7 9XX XXX-XX-XX',
  // The country code is part of the template, so digits must come without it: "912 345" gives
  // "Номер: +7 912 345", while a value already starting with +7 would show it twice.
  phoneEntered: (digits: string) => `Номер: +7 ${digits}`,
  keypadBack: 'Стереть',

  geoAskTitle: 'Геопозиция — только для SOS',
  geoAskText:
    'Если в дороге что-то случится и вы нажмёте SOS, сотрудник парка увидит, где вы, и быстрее приедет. Координаты определяются один раз и только по нажатию SOS, в фоне приложение их не отслеживает. Разрешение можно не давать — SOS всё равно сработает, но без координат.',
  geoAskAllow: 'Разрешить',
  geoAskLater: 'Не сейчас',

  sending: 'Отправляем…',
  checking: 'Проверяем…',
  confirm: 'Подтвердить',
  codeTitle: wireMap({
    vk: 'Код из\nВКонтакте',
    telegram: 'Код из\nTelegram',
    call: 'Код из\nзвонка',
    sms: 'Код из\nСМС',
  }),
  codeTitleAny: 'Введите\nкод',
  // Names no delivery channel, unlike the entries of codeHint, so it stays true however the code
  // was sent.
  codeHintAny: (phone: string) => `Отправили код на ${phone}.`,
  codeHint: wireMap({
    // Speaks of a code sent earlier and points to SMS for a new one; the telegram entry does the
    // same. Only the call and sms entries describe a delivery that is happening now.
    vk: (phone: string) =>
      `Предыдущий код для ${phone} отправили во ВКонтакте. Новый код можно получить по СМС.`,
    telegram: (phone: string) =>
      `Предыдущий код для ${phone} отправили в Telegram. Новый код можно получить по СМС.`,
    // The number of digits is fixed in this sentence and again in the clipboard message of login7,
    // whereas codeEntered takes the length as an argument. A change of code length must reach all
    // three.
    call: (phone: string) =>
      `Сейчас позвоним на ${phone}. Код — последние 4 цифры номера, с которого звонят.`,
    sms: (phone: string) => `Отправили СМС с кодом на ${phone}.`,
  }),
  // Putting the figures after a colon avoids Russian plural endings: 1 and 4 give "Введено цифр: 1
  // из 4".
  codeEntered: (count: number, length: number) => `Введено цифр: ${count} из ${length}`,
  codeValid: 'Код действителен 5 минут',
  signIn: 'Войти',
  resendIn: (seconds: number) => `Отправить ещё раз через ${seconds} с`,
  resend: 'Получить новый код по СМС',
  changePhone: 'Изменить номер',

  callInButton: 'Войти звонком',
  callStarting: 'Получаем номер…',
  callCodeButton: 'Получить код по СМС',
  callInTitle: 'Позвоните на номер',
  callInHint: (phone: string) =>
    `Позвоните с номера ${phone}. Как только звонок дойдёт, вход подтвердится сам.`,
  callTollFree: 'Номер 8-800 — звонок бесплатный.',
  callInDial: 'Позвонить',
  callDialFailed: 'Телефон не открыл набор номера — наберите его вручную.',
  callInWaiting: 'Ждём звонок…',
  // Expects whole, non-negative seconds. The minutes are rounded down and the remainder is padded
  // to two digits, so 125 becomes 2:05 and not 2:5. There is no hour part: 3600 shows as 60:00.
  callInLeft: (seconds: number) =>
    `Осталось ${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`,
  callInExpired: 'Время вышло — начните заново.',
  callInFailed: 'Звонок не подтвердился. Позвоните ещё раз или получите код по СМС.',
  callInUnavailable: 'Вход звонком сейчас недоступен. Можно получить код по СМС.',
  callInRetry: 'Попробовать снова',
  callInByCode: 'Получить код по СМС',

  passwordSetupTitle: 'Придумайте пароль',
  passwordSetupHint:
    'Не короче 8 символов, буквы и цифры. Восстановить нельзя: забыли — владелец удалит и заново заведёт ваш номер.',
  passwordCheckTitle: 'Пароль сотрудника',
  passwordCheckHint: 'Вы входите в панель ТАВО. Код подтвердил номер, пароль — что это вы.',
  passwordPlaceholder: 'Пароль',
  passwordRepeat: 'Ещё раз',
  passwordMismatch: 'Пароли не совпадают',
};

export const login7 = {
  pasteCode: 'Вставить код из буфера',
  clipboardNoCode: 'В буфере нет кода из 4 цифр. Скопируйте код целиком или наберите его',
};

/**
 * Two pairs of heading and hint share one form: title with hint for a newcomer, titleBack with
 * hintBack for someone already found in the records. Switch both halves of a pair together.
 */
export const intro = {
  title: 'Давайте\nзнакомиться',
  hint: 'Полминуты — и сразу в приложение.',
  titleBack: 'С возвращением\nв ТАВО',
  hintBack:
    'Нашли вас в базе ТАВО. Проверьте имя и отметьте согласия. Если парк уже оформлял вам аренду, аккаунт подтвердится сразу.',
  nameLabel: 'ФИО, как в паспорте',
  namePlaceholder: 'Фамилия Имя Отчество',
  emailLabel: 'Электронная почта',
  emailPlaceholder: 'имя@почта.ru',
  emailHint: 'Необязательно. Можно добавить позже в профиле.',
  consentOffer: 'Принимаю условия аренды (оферту)',
  offerLink: 'Условия аренды (оферта)',
  consentPdn:
    'Согласен(-на) на обработку персональных данных для входа по SMS или звонку, уведомлений через RuStore и Google (США), связи по брони, заявке в мастерскую и экстренным вызовам (SOS)',
  consentAds: 'Хочу получать акции и новости ТАВО — в приложении и пуш-уведомлениями (по желанию)',
  adsConsentLink: 'Текст согласия на рекламу',
  policyLink: 'Политика в отношении обработки персональных данных',
  consentLink: 'Текст согласия на обработку персональных данных',
  submit: 'Начать пользоваться',
};

export const staff7 = {
  noCard:
    'Карточка сотрудника ещё не пришла с сервера. Знакомство вам не нужно — повторите чуть позже.',
};

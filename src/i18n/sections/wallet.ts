/*
 * Wording for payment information and the map to the pick-up point. The address and pin label come
 * from the shared park location, so the texts follow it when it changes, and both are inserted
 * once as the module loads.
 */
import { PARK_PIN_LABEL, PARK_STREET_ADDRESS } from '@tavo/domain/park-location';

export const wallet = {
  methodLabel: 'СПОСОБ ОПЛАТЫ',
  methodCard: 'Картой',
  methodCash: 'Наличными',
  cardInfo:
    'Оплата в приложении не принимается. Оплатить аренду картой или наличными можно при получении байка в пункте выдачи.',
  yandex: 'Яндекс Карты',
  twoGis: '2ГИС',
  schemeLabel: `Схема проезда до пункта выдачи, ${PARK_STREET_ADDRESS}`,
  finesUnknown: 'Есть ли у вас штрафы, без связи с парком не видно.',
  paymentsLabel: 'ИСТОРИЯ ОПЛАТ',
  paymentsEmpty: 'История оплат появится после первой оплаты',
};

export const walletMap = {
  title: 'Пункт оплаты наличными',
  openMap: 'Открыть карту пункта оплаты',
  close: 'Закрыть карту',
  pickupPin: `ТАВО · ${PARK_PIN_LABEL}`,
  userPin: 'Вы здесь',
  openInYandex: 'Открыть в Яндекс Картах',
  routeInYandex: 'Маршрут в Яндекс Картах',
  // Takes finished text, which metres or kilometres can supply: metres(350) leads to "До пункта
  // примерно 350 м".
  distance: (text: string) => `До пункта примерно ${text}`,
  // The reason follows a full stop, so it should be a sentence of its own, such as geoDenied.
  noUserPin: (reason: string) => `Метки «Вы здесь» нет. ${reason}`,
  // Prints the number unrounded, so round it beforehand.
  metres: (value: number) => `${value} м`,
  // Takes a string, unlike metres, which leaves rounding and the decimal comma to the caller:
  // "1,2" gives "1,2 км".
  kilometres: (value: string) => `${value} км`,
  yandexCredit: '© Яндекс',
  yandexTerms: 'Условия',
  osmCredit: '© OpenStreetMap contributors',
  locate: 'Показать, где я',
  retry: 'Попробовать снова',

  geoLoading: 'Определяем геопозицию…',
  geoDenied: 'Доступ к геопозиции запрещён — включите его в настройках телефона и попробуйте снова',
  geoFailed: 'Не удалось определить геопозицию — попробуйте ещё раз',
  geoUnsupported: 'Устройство не поддерживает определение геопозиции',
};

/** Tells a rider that an inspection raised a fine. */
export const FINE_NOTIFICATION = {
  title: 'Вас отправили на оплату',
  text: 'После осмотра байка есть пункты к оплате. Подробности и сумма — в «Кошельке», оплата — в парке.',
};

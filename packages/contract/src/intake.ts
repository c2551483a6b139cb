/** The most batteries that one inspection names. */
export const INSPECTION_BATTERIES_MAX = 4;
export const INSPECTION_COMMENT_MAX = 1000;

/** Tells a rider that an inspection raised a fine. */
export const FINE_NOTIFICATION = {
  title: 'Вас отправили на оплату',
  text: 'После осмотра байка есть пункты к оплате. Подробности и сумма — в «Кошельке», оплата — в парке.',
};

/*
 * Checks the composed titles and badges of the promotions, and that each takes its text from the
 * story at the same position.
 */
import { expect, it } from 'vitest';
import { OFFER_STORIES, PROMOS } from './promotions';

it('advertises each promotion with the text of its story', () => {
  expect(PROMOS.map(({ title, badge }) => `${title}: ${badge}`)).toEqual([
    '4-я неделя подряд: −50%',
    'Приведи друга: 1\u00a0000 ₽',
    'Первая аренда: 500 ₽',
  ]);
  expect(PROMOS.map((promo) => promo.text)).toEqual(OFFER_STORIES.map((story) => story.text));
});

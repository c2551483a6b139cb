/*
 * Holds the default offer stories and builds the promotion cards from them. A card borrows its
 * text from a story by id, while the figures in its badge come from the tariff constants.
 */
import { formatPrice } from './money';
import { PROMO } from './tariffs';

export interface OfferStory {
  id: string;
  media: { kind: 'image'; src: string; thumb: string };
  title: string;
  text: string;
}

export interface Promotion {
  id: string;
  title: string;
  text: string;
  badge: string;
}

function pictureOf(name: string): OfferStory['media'] {
  return { kind: 'image', src: `./stories/${name}.webp`, thumb: `./stories/${name}-thumb.webp` };
}

/** Shown to riders until the park writes its own; the ids are those the park's texts go by. */
export const OFFER_STORIES: readonly OfferStory[] = [
  {
    id: 'offer-week4',
    media: pictureOf('tavo-bike-front'),
    title: 'На 4 неделю скидка 50%',
    text: 'При оплате по неделям каждая 4-я неделя подряд — за полцены. Условие: та же модель байка и перерыв меньше двух недель.',
  },
  {
    id: 'offer-friend',
    media: pictureOf('tavo-bike-side'),
    title: 'Приведи друга 1000\u00a0₽',
    text: 'Тебе — 1\u00a0000\u00a0₽ на аренду, другу — 500\u00a0₽ на первую аренду любого байка (кроме АКБ).',
  },
  {
    id: 'offer-first-rent',
    media: pictureOf('tavo-bike-street'),
    title: 'Первая аренда 500\u00a0₽',
    text: 'Скидка 500\u00a0₽ на первую аренду любого байка (кроме АКБ).',
  },
];

/**
 * An id that matches no story gives an empty text and no error, so renaming a story id must be
 * repeated in PROMOS.
 */
function storyText(id: string): string {
  return OFFER_STORIES.find((story) => story.id === id)?.text ?? '';
}

/**
 * Built once at load, so OFFER_STORIES has to be declared above it. The badges follow PROMO, but
 * the story texts spell out their amounts by hand: a change in PROMO needs the same change there.
 */
export const PROMOS: readonly Promotion[] = [
  {
    id: 'week4',
    title: `${PROMO.seriesEvery}-я неделя подряд`,
    text: storyText('offer-week4'),
    badge: `−${PROMO.seriesPercent}%`,
  },
  {
    id: 'friend',
    title: 'Приведи друга',
    text: storyText('offer-friend'),
    badge: formatPrice(PROMO.referralKopecks),
  },
  {
    id: 'firstRent',
    title: 'Первая аренда',
    text: storyText('offer-first-rent'),
    badge: formatPrice(PROMO.firstRentKopecks),
  },
];

/*
 * Checks the way from publications and look settings to the list of stories, then the pictures,
 * the banner choice and the queue rules that build on that list. The cases work on plain data with
 * the real built-in offers, so a change to those offers in the domain package can show up here.
 */
import type { PublicContent } from '@tavo/contract/schemas/content';
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { OFFER_STORIES } from '@tavo/domain/promotions';
import { expect, it } from 'vitest';
import { bannerOf } from '@/features/content/publications/banner';
import { storyImage } from './story-image';
import { contentIdOf, fullOf, storyList, thumbOf } from './story-list';
import { reconcileStoryQueue, storyStartIndex } from './story-queue';

/**
 * The slashes at the end are deliberate: the expected addresses have exactly one before `media`.
 */
const API = 'https://park.example/api//';
/**
 * In the order in which the list must give them.
 */
const OFFERS = ['offer-week4', 'offer-friend', 'offer-first-rent'];

/**
 * The barest story, with all optional parts null; a test names only what matters to it.
 */
const item = (id: string, more: Partial<PublicContent> = {}): PublicContent => ({
  id,
  kind: 'story',
  title: `Заголовок ${id}`,
  text: '',
  mediaUrl: null,
  thumbUrl: null,
  cta: null,
  promo: null,
  endsAt: null,
  ...more,
});

it('puts the stories of the park before the offers, without banners and relocation news', () => {
  const relocation = { address: '', workStartsAt: null, hours: '', mapUrl: null, confetti: false };
  const items = [
    item('1', { mediaUrl: '/media/1', thumbUrl: '/media/2' }),
    item('2', { kind: 'banner' }),
    item('3', { relocation }),
    item('4', { thumbUrl: '/media/2' }),
  ];
  const stories = storyList(items, API);
  // Banner 2 and relocation 3 are gone, and the park's ids carry the `c-` prefix that offers lack.
  expect(stories.map(({ id }) => id)).toEqual(['c-1', 'c-4', ...OFFERS]);
  expect(stories.map(contentIdOf)).toEqual(['1', '4', null, null, null]);
  // Story 4 has a thumbnail but no full picture, which makes it a card: both addresses are null.
  expect(stories.slice(0, 3).map((story) => [fullOf(story), thumbOf(story)])).toEqual([
    ['https://park.example/api/media/1', 'https://park.example/api/media/2'],
    [null, null],
    ['./stories/tavo-bike-front.webp', './stories/tavo-bike-front-thumb.webp'],
  ]);
});

it.each([
  ['', 'за неделю', '1\u00a0000\u00a0₽ → 500\u00a0₽ за неделю'],
  ['Только в марте', '', 'Только в марте\n1\u00a0000\u00a0₽ → 500\u00a0₽'],
])('ends the text "%s" of an offer with its price', (text, periodLabel, shown) => {
  // An empty text leaves no blank line before the price, and an empty period leaves no space after
  // it.
  const promo = { modelId: 'u5-45', priceOld: 1000, priceNew: 500, periodLabel };
  const [story] = storyList([item('1', { kind: 'promo', text, promo })], API);
  expect(story?.text).toBe(shown);
});

it('takes the changes of the look to the built-in offers', () => {
  const words = { title: 'Новое', text: 'Слова', mediaUrl: null, thumbUrl: null };
  // One offer is hidden, one gets new words only, and one gets new words and a picture.
  const look: PublicLook = {
    ...EMPTY_PUBLIC_LOOK,
    hiddenStories: ['offer-week4'],
    stories: {
      'offer-friend': words,
      'offer-first-rent': { ...words, mediaUrl: '/media/9', thumbUrl: null },
    },
  };
  const [friend, firstRent, ...others] = storyList([], API, look);
  expect(others).toEqual([]);
  // With no picture in the change, the built-in one and its thumbnail stay.
  expect(friend).toEqual({
    id: 'offer-friend',
    title: 'Новое',
    text: 'Слова',
    media: {
      kind: 'image',
      src: './stories/tavo-bike-side.webp',
      thumb: './stories/tavo-bike-side-thumb.webp',
    },
  });
  // A new picture replaces the built-in media whole, so the old thumbnail doesn't linger beside
  // it.
  expect(firstRent?.media).toEqual({ kind: 'image', src: 'https://park.example/api/media/9' });
});

it('has a picture for each built-in story, and none for a path that it does not know', () => {
  // Guards the match between the domain's paths and the table of bundled files.
  for (const { media } of OFFER_STORIES) {
    expect(storyImage(media.src)).toBeTruthy();
    expect(storyImage(media.thumb)).toBeTruthy();
  }
  expect(storyImage('./stories/gone.webp')).toBeNull();
  expect(storyImage('https://park.example/1')).toEqual({ uri: 'https://park.example/1' });
});

it('shows the first banner that has not ended', () => {
  // `endsAt` is the first moment at which the banner is over: at 10 the one ending at 10 is out
  // and the one ending at 11 still shows. Null never ends.
  const banner = (id: string, endsAt: number | null) => item(id, { kind: 'banner', endsAt });
  const items = [item('story'), banner('ended', 10), banner('next', 11), banner('endless', null)];
  expect(bannerOf(items, 10)?.id).toBe('next');
  expect(bannerOf(items, 11)?.id).toBe('endless');
  expect(bannerOf(items.slice(0, 2), 10)).toBeNull();
});

const STORIES = ['c-1', 'c-2', 'offer-friend'].map((id) => ({ id }));

// A content id outranks the position: "2" starts at 1 although the index says 0, and a missing one
// gives null instead of falling back to the index. Without an id, a position that is no whole
// number within the list starts at 0.
it.each([
  { contentId: '2', index: '0', start: 1 },
  { contentId: 'gone', index: '1', start: null },
  { contentId: undefined, index: '2', start: 2 },
  { contentId: undefined, index: undefined, start: 0 },
  { contentId: undefined, index: '7', start: 0 },
  { contentId: undefined, index: '-1', start: 0 },
  { contentId: undefined, index: '1.5', start: 0 },
  { contentId: undefined, index: 'x', start: 0 },
])('starts at $start for story $contentId, position $index', ({ contentId, index, start }) => {
  expect(storyStartIndex(STORIES, contentId, index)).toBe(start);
});

// The index follows the current id, not the place: with "gone" removed from the front, 2 becomes
// 1. Place 5 of a single-story queue names no id, hence −1. `offer-friend` is in the list but
// never joins the queue.
it.each([
  ['the current one went', 1, ['c-1', 'gone', 'c-2'], { ids: ['c-1', 'c-2'], index: -1 }],
  ['one before it went', 2, ['gone', 'c-1', 'c-2'], { ids: ['c-1', 'c-2'], index: 1 }],
  ['nothing was current', 5, ['c-1'], { ids: ['c-1'], index: -1 }],
])('keeps the rest of a running queue when %s', (_case, index, ids, kept) => {
  expect(reconcileStoryQueue(ids, index, STORIES)).toEqual(kept);
});

import type { AppLook } from '@tavo/contract/schemas/look';
import { DEFAULT_LOOK } from '@tavo/domain/look';
import { expect, it } from 'vitest';
import { homeBikeCard, pickerBikeCard } from './bike-cards';
import { offerStoryBody } from './offer-story';

const modelId = 'u5-45';
const lookWith = (change: Partial<AppLook>): AppLook => ({ ...DEFAULT_LOOK, ...change });

it('keeps the built-in picture hidden under an own photo, and offers it back afterwards', () => {
  const card = (mediaId: string | null) =>
    homeBikeCard(lookWith({ homeBikes: { [modelId]: { mediaId, hideBuiltIn: true } } }), modelId);
  expect(card(null).withPhoto('a')).toEqual({ modelId, mediaId: 'a', hideBuiltIn: true });
  expect(card('a')).toMatchObject({
    restore: null,
    tile: { kind: 'own', remove: { body: { mediaId: null, hideBuiltIn: true } } },
  });
  expect(card(null)).toMatchObject({
    tile: { kind: 'emblem', remove: null },
    restore: { body: { hideBuiltIn: false } },
  });
});

it('removes the one photo, and takes no seventh', () => {
  const card = (ids: string) =>
    pickerBikeCard(
      lookWith({ pickerBikes: { [modelId]: { mediaIds: [...ids], hideBuiltIn: false } } }),
      modelId,
    );
  expect(card('abc').tiles[1]).toMatchObject({
    caption: 'фото 2',
    remove: { body: { mediaIds: ['a', 'c'] } },
  });
  expect(card('abcde').withPhoto('a')?.mediaIds).toEqual([...'bcdea']);
  expect(card('abcdef').withPhoto('a')).toBeNull();
});

it("keeps a story's own photo when only its words change", () => {
  const stored = { title: 'Было', text: '', mediaId: 'full', thumbId: 'thumb' };
  const look = lookWith({ stories: { 'offer-friend': stored } });
  const { story } = offerStoryBody(look, 'offer-friend', {
    title: ' Стало ',
    text: '',
    photo: null,
  });
  expect(story).toEqual({ ...stored, title: 'Стало' });
});

/*
 * Pins down the rules by which staff edits are laid over stored look data: bike photos, their
 * limit, and the words of a story. Several cases apply a change to a bike other than the one the
 * card was drawn from, as happens when a colleague saves in between.
 */
import type { AppLook } from '@tavo/contract/schemas/look';
import { DEFAULT_LOOK } from '@tavo/domain/look';
import { expect, it } from 'vitest';
import { homeBikeCard, pickerBikeCard, withPhoto } from './bike-cards';
import { offerStoryBody } from './offer-story';

const modelId = 'u5-45';
const lookWith = (change: Partial<AppLook>): AppLook => ({ ...DEFAULT_LOOK, ...change });

it('keeps the built-in picture hidden under an own photo, and offers it back afterwards', () => {
  const bike = (mediaId: string | null) => ({ mediaId, hideBuiltIn: true });
  const card = (mediaId: string | null) =>
    homeBikeCard(lookWith({ homeBikes: { [modelId]: bike(mediaId) } }), modelId);
  const own = card('a');
  expect(own).toMatchObject({ restore: null, tile: { kind: 'own' } });
  expect(own.tile.remove?.change(bike('a'))).toEqual(bike(null));
  // The removal was made for photo 'a', so it leaves a bike alone that holds another photo by now.
  expect(own.tile.remove?.change(bike("a colleague's"))).toEqual(bike("a colleague's"));

  expect(card(null).tile).toMatchObject({ kind: 'emblem', remove: null });
  expect(card(null).restore?.change(bike(null))).toEqual({ mediaId: null, hideBuiltIn: false });
});

it('removes the one photo, and takes no seventh', () => {
  // Spreading the string gives one id for each letter: 'abc' becomes ['a', 'b', 'c'].
  const bike = (ids: string) => ({ mediaIds: [...ids], hideBuiltIn: false });
  const look = lookWith({ pickerBikes: { [modelId]: bike('abc') } });
  const second = pickerBikeCard(look, modelId).tiles[1];
  expect(second?.caption).toBe('фото 2');
  // The second tile stands for 'b', not for position two: in 'bcd' it takes out the first entry.
  expect(second?.remove?.change(bike('bcd'))).toEqual(bike('cd'));
  // A repeated id moves to the end and is not stored twice.
  expect(withPhoto(bike('abcde'), 'a')).toEqual(bike('bcdea'));
  expect(withPhoto(bike('abcdef'), 'a')).toBeNull();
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

/*
 * Checks how the picker turns models and the park's look into cards: which picture wins, which
 * bike gets 3D, how wide a card is and which card holds a variant. The cases run on the real list
 * from `pickerModels`, so they depend on its order as well as on its ids.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { describe, expect, it } from 'vitest';
import { pickerModels } from './picker-models';
import { activeIndex, carouselGeometry, pickerPhotoView, pickerSlides } from './picker-slides';

const models = pickerModels();
const [w33, u3Pro] = models;
if (!w33 || !u3Pro) throw new Error('too few models on offer');

describe('the picture of a card', () => {
  const photoOf = (look: Partial<PublicLook>) =>
    pickerPhotoView(u3Pro, { ...EMPTY_PUBLIC_LOOK, ...look }, 'https://park.test/');

  it('is a photo of any of its variants before everything else', () => {
    // The hidden mark in the same look changes nothing, because own photos are looked up first. Of
    // the two paths, the first is used.
    const look = { bikes: { 'u3-pro-45': ['/media/1', '/media/2'] }, pickerHidden: ['u3-pro-30'] };
    expect(photoOf(look).source).toEqual({ kind: 'own', uri: 'https://park.test/media/1' });
  });

  it('is the emblem where the park has hidden the built-in photo', () => {
    expect(photoOf({ pickerHidden: ['u3-pro-45'] }).source).toEqual({ kind: 'emblem' });
    expect(photoOf({}).source).toEqual({ kind: 'builtIn', asset: 'u3-pro' });
  });

  it('is the park, and says so, for a bike that this version does not know', () => {
    const view = pickerPhotoView({ id: 'u7-60', alt: null }, EMPTY_PUBLIC_LOOK, '');
    expect(view).toEqual({
      source: { kind: 'builtIn', asset: 'park' },
      fit: 'cover',
      parkTag: true,
    });
  });
});

it('offers 3D for the one bike that has it, if the park wants it', () => {
  const with3d = (show3d: boolean) =>
    pickerSlides(models, { ...EMPTY_PUBLIC_LOOK, show3d }, {}, '')
      .filter((slide) => slide.with3d)
      .map(({ model }) => model.id);
  expect(with3d(true)).toEqual(['u5-45']);
  expect(with3d(false)).toEqual([]);
});

it('centres a card on the screen', () => {
  // 393 × 0.86 = 337.98, rounded to 338. That leaves (393 − 338) / 2 = 27.5 on either side, and a
  // step is 338 plus the gap of 12.
  expect(carouselGeometry(393)).toEqual({ cardW: 338, side: 27.5, step: 350 });
});

it('finds the card of any variant', () => {
  // No card holds `u9-52`, so the search gives −1, which is raised to 0.
  expect([activeIndex(models, 'u3-pro-45'), activeIndex(models, 'u9-52')]).toEqual([1, 0]);
});

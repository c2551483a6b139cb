/*
 * Checks which values the look schemas accept: the public look as a whole and the bodies that set
 * a model's photos. Each row names a case and gives the schema, the value and the expected verdict
 * of `Check`.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { LookBikeBody, LookHomeBikeBody, PublicLook } from './schemas/look';

const ID = '3f2b1c4d-0a1b-4c2d-8e3f-112233445566';
/**
 * `parkPhone` is absent, so the first row proves that it may be left out, and the next one that it
 * may be null.
 */
const look = {
  homePhotoUrl: null,
  show3d: true,
  homeBikes: { 'u9-52': { photoUrl: null, hideBuiltIn: true } },
  bikes: { 'u9-52': ['/media/1'] },
  pickerHidden: [],
  stories: {},
  social: { instagram: null, telegram: null, vk: null },
};
/**
 * Repeats one id, so the rows for 6 and 7 photos differ in length alone.
 */
const photos = (count: number) => ({
  modelId: 'u9-52',
  mediaIds: Array(count).fill(ID),
  hideBuiltIn: false,
});

test.each([
  ['a look without a phone', PublicLook, look, true],
  ['a look whose phone is unknown', PublicLook, { ...look, parkPhone: null }, true],
  ['a phone with the country code', PublicLook, { ...look, parkPhone: '79130000000' }, false],
  ['a photo list that is no list', PublicLook, { ...look, bikes: { 'u9-52': '/media/1' } }, false],
  ['six photos of a model', LookBikeBody, photos(6), true],
  ['seven photos of a model', LookBikeBody, photos(7), false],
  [
    'a home photo taken away',
    LookHomeBikeBody,
    { modelId: 'u9-52', mediaId: null, hideBuiltIn: false },
    true,
  ],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

/*
 * Checks which picture the home screen picks for a bike, how photo paths become addresses, and
 * which social links turn into buttons. The cases start from the empty look and change just the
 * fields that matter to them.
 */
import type { PublicLook } from '@tavo/contract/schemas/look';
import { EMPTY_PUBLIC_LOOK } from '@tavo/domain/look';
import { expect, it } from 'vitest';
import { homeHeroMedia, pickerPhotos } from './bike-media';
import { socialButtons, socialExample, socialName } from './social-buttons';

const API = 'https://park.example/api/';
const withBike = (photoUrl: string | null, hideBuiltIn: boolean): PublicLook => ({
  ...EMPTY_PUBLIC_LOOK,
  homeBikes: { 'u5-45': { photoUrl, hideBuiltIn } },
});

// The rows follow the order of the decision: an uploaded photo beats hiding, hiding beats 3D, and
// 3D beats the built-in photo. Without a bike id the park's own entries are not even looked up, so
// the last row gets the emblem despite its photo.
it.each([
  ['the park uploaded a photo', withBike('/media/1', true), 'u5-45', 'photo'],
  ['the park hid the picture', withBike(null, true), 'u5-45', 'emblem'],
  ['the bike has a 3D view', EMPTY_PUBLIC_LOOK, 'u5-45', '3d'],
  ['3D is off', { ...EMPTY_PUBLIC_LOOK, show3d: false }, 'u5-45', 'still'],
  ['the bike has no 3D view', EMPTY_PUBLIC_LOOK, 'u2-45', 'still'],
  ['the model is unknown', EMPTY_PUBLIC_LOOK, 'u77', 'emblem'],
  ['the rider has no bike', withBike('/media/1', false), null, 'emblem'],
])('the home screen, when %s', (_case, look, bikeId, kind) => {
  expect(homeHeroMedia(look, bikeId, API).kind).toBe(kind);
});

it('gives photos full addresses, model by model', () => {
  const bikes = { b: ['/media/3'], a: ['/media/1', '/media/2'] };
  // The result follows the ids asked for, not the order of the keys, and a model without photos
  // adds nothing.
  const photos = pickerPhotos({ ...EMPTY_PUBLIC_LOOK, bikes }, ['a', 'none', 'b'], API);
  expect(photos).toEqual([1, 2, 3].map((id) => `https://park.example/api/media/${id}`));
  expect(homeHeroMedia(withBike('/media/1', false), 'u5-45', API)).toMatchObject({
    uri: photos[0],
  });
});

it('offers only links that lead to the networks, in one order', () => {
  // The instagram link points to a foreign host and is dropped; telegram comes first although vk
  // is written first.
  const social = { vk: 'vk.com/park', instagram: 'https://evil.example/x', telegram: 't.me/park' };
  expect(socialButtons({ ...EMPTY_PUBLIC_LOOK, social })).toEqual([
    { kind: 'telegram', url: 'https://t.me/park' },
    { kind: 'vk', url: 'https://vk.com/park' },
  ]);
  expect([socialName('vk'), socialName('max'), socialExample('max').split('/')[0]]).toEqual([
    'ВКонтакте',
    'MAX',
    'max.ru',
  ]);
});

/*
 * Checks how the look set by staff turns into the one riders get, and which typed addresses become
 * links to the park's pages. A single look mixes entries that must survive with entries that must
 * drop out, and the result is compared whole, so a surplus key fails the test too. The table below
 * runs normalizeSocialUrl alone, where null means the text was refused.
 */
import { expect, it } from 'vitest';
import { type AppLook, DEFAULT_LOOK, EMPTY_PUBLIC_LOOK, isLookStoryId, toPublicLook } from './look';
import { normalizeSocialUrl, type SocialKind } from './social-links';

it('shows riders photos by their paths, and leaves out what changes nothing', () => {
  const story = { title: 'Т', text: '', mediaId: 'm', thumbId: null };
  const look: AppLook = {
    ...DEFAULT_LOOK,
    homeBikes: {
      plain: { mediaId: null, hideBuiltIn: false },
      hidden: { mediaId: null, hideBuiltIn: true },
      photo: { mediaId: 'a', hideBuiltIn: false },
    },
    pickerBikes: {
      hidden: { mediaIds: [], hideBuiltIn: true },
      photos: { mediaIds: ['b', 'c'], hideBuiltIn: false },
    },
    stories: { 'offer-friend': story, 'offer-old': story },
    social: { instagram: null, telegram: 't.me/park', vk: 'http://vk.com/park' },
  };
  // The plain bike drops out, while hidden stays with no photo because its flag matters. The null
  // thumbId falls back to mediaId, hence /media/m twice.
  expect(toPublicLook(look)).toEqual({
    homePhotoUrl: null,
    show3d: true,
    homeBikes: {
      hidden: { photoUrl: null, hideBuiltIn: true },
      photo: { photoUrl: '/media/a', hideBuiltIn: false },
    },
    bikes: { photos: ['/media/b', '/media/c'] },
    pickerHidden: ['hidden'],
    stories: {
      'offer-friend': { title: 'Т', text: '', mediaUrl: '/media/m', thumbUrl: '/media/m' },
    },
    social: { instagram: null, telegram: 'https://t.me/park', vk: null, max: null, tiktok: null },
    hiddenStories: [],
  });
  expect(isLookStoryId('offer-old')).toBe(false);
  // Even a default look must come out as a new record, since identity with EMPTY_PUBLIC_LOOK means
  // nothing has arrived.
  expect(toPublicLook(DEFAULT_LOOK)).not.toBe(EMPTY_PUBLIC_LOOK);
});

// The host is lowercased but the path keeps its case. With t.me/ taking 5 characters, 200 typed
// ones pass and 201 fail.
it.each<[SocialKind, string, string | null]>([
  ['vk', ' vk.com/park ', 'https://vk.com/park'],
  ['vk', 'HTTPS://VK.com/Park?w=1#top', 'https://vk.com/Park?w=1#top'],
  ['vk', 'http://vk.com/park', null],
  ['vk', 'https://api.vk.com/park', null],
  ['vk', 'https://vk.com:444/park', null],
  ['vk', 'https://me@vk.com/park', null],
  ['vk', 'vk.com//', null],
  ['vk', 't.me/park', null],
  ['vk', '', null],
  ['telegram', `t.me/${'p'.repeat(195)}`, `https://t.me/${'p'.repeat(195)}`],
  ['telegram', `t.me/${'p'.repeat(196)}`, null],
])('as a page on %s, "%s" is %s', (kind, text, link) => {
  expect(normalizeSocialUrl(kind, text)).toBe(link);
});

/*
 * Checks how the body of a story, offer or banner becomes a stored item, and which errors a wrong
 * one gets. Valid samples of each kind are spread and altered in one or two places, and `check`
 * runs them with a fixed time and one rentable model. The success test looks at the whole value;
 * the table compares the errors as short texts, including their order.
 */
import { expect, it } from 'vitest';
import { validateContentInput } from './content-input';

const NOW = Date.UTC(2026, 2, 11, 3);
const DAY = 24 * 60 * 60_000;
const PHOTO = '0a1b2c3d-0000-4000-8000-00000000000f';

/**
 * The title has outer spaces to show trimming, and the empty text is valid for a story as long as
 * the field is there.
 */
const story = {
  kind: 'story',
  title: ' Новые байки ',
  text: '',
  mediaId: PHOTO,
  thumbId: PHOTO,
  startsAt: NOW,
  draft: false,
  notify: false,
};
/**
 * The new price is half the old one; a case below makes them equal to break the rule that it must
 * be lower.
 */
const promo = { modelId: 'u5-45', priceOld: 1000, priceNew: 500, periodLabel: 'за неделю' };
const offer = { ...story, kind: 'promo', promo };
/**
 * A banner may not carry media, so the photo of the story is cleared.
 */
const banner = { ...story, kind: 'banner', text: 'Скидки', mediaId: null, thumbId: undefined };
const relocation = {
  address: 'ул. Новая, 1',
  workStartsAt: NOW,
  hours: '10–20',
  mapUrl: 'https://yandex.ru/maps',
  confetti: true,
};
/**
 * Each required part is blank or null, as in a form that was only opened. The same object is
 * refused when published and accepted as a draft.
 */
const emptyMove = { ...relocation, address: '', workStartsAt: null, hours: ' ', mapUrl: null };

/**
 * The list names the models that an offer may refer to, so "u2-45" fails although it is well
 * formed.
 */
const check = (body: unknown) => validateContentInput(body, NOW, ['u5-45']);
const errorsOf = (body: unknown) => {
  const result = check(body);
  return result.ok ? [] : result.errors.map(({ field, code }) => `${field} ${code}`);
};

it('gives the item as it will be stored', () => {
  // Optional parts that weren't sent come back as null.
  const value = { ...story, title: 'Новые байки', cta: null, promo: null, endsAt: null };
  expect(check(story)).toEqual({ ok: true, value });
  const news = { ...story, mediaId: null, thumbId: null, relocation, pinned: true };
  // Only the relocation and the pin are compared here.
  expect(check(news)).toMatchObject({ ok: true, value: { relocation, pinned: true } });
});

// Sixty emoji take 120 UTF-16 units and still fit, so titles are counted in characters. An end is
// compared with the start only if the start is valid: a blank start with an end of 0 gives one
// error, not two. A start may be 366 days ahead, and one millisecond more is refused. A blank map
// link gets two errors, while null is accepted in a draft. An offer with a relocation is told that
// it isn't allowed, and the relocation's own fields are still checked.
it.each<[string, object | null, string[]]>([
  ['a scalar', null, ['body invalid']],
  ['60 emoji in the title', { ...story, title: '🚲'.repeat(60) }, []],
  ['61 emoji in the title', { ...story, title: '🚲'.repeat(61) }, ['title too_long']],
  ['no text', { ...story, text: undefined }, ['text required']],
  ['no kind', { ...story, kind: null, mediaId: null }, ['kind required']],
  [
    'a banner with parts of a story',
    { ...banner, mediaId: PHOTO, cta: {}, notify: true },
    ['mediaId not_allowed', 'cta not_allowed', 'notify not_allowed'],
  ],
  ['an offer without a price', { ...offer, promo: null }, ['promo required']],
  ['no discount', { ...offer, promo: { ...promo, priceNew: 1000 } }, ['promo.priceNew order']],
  [
    'an offer for a model that is not for rent',
    { ...offer, promo: { ...promo, modelId: 'u2-45' } },
    ['promo.modelId invalid'],
  ],
  ['a price on a story', { ...story, promo }, ['promo not_allowed']],
  [
    'a button that leads nowhere',
    { ...story, cta: { label: 'Вперёд', action: 'goAway', url: '' } },
    ['cta.action invalid', 'cta.url not_allowed'],
  ],
  ['an end at the start', { ...story, endsAt: NOW }, ['endsAt order']],
  ['an end after no start', { ...story, startsAt: '', endsAt: 0 }, ['startsAt invalid']],
  ['a start too far ahead', { ...story, startsAt: NOW + 366 * DAY + 1 }, ['startsAt invalid']],
  ['a pin set to null', { ...story, pinned: null }, ['pinned required']],
  [
    'an unfinished relocation, published',
    { ...story, mediaId: null, relocation: emptyMove },
    ['relocation.address required', 'relocation.hours required', 'relocation.workStartsAt invalid'],
  ],
  ['an unfinished relocation as a draft', { ...story, draft: true, relocation: emptyMove }, []],
  [
    'an offer with a relocation',
    { ...offer, relocation: { ...relocation, confetti: 1 } },
    ['relocation not_allowed', 'relocation.confetti invalid'],
  ],
  [
    'an empty map link',
    { ...story, relocation: { ...relocation, mapUrl: ' ' } },
    ['relocation.mapUrl required', 'relocation.mapUrl invalid'],
  ],
])('%s', (_case, body, errors) => {
  // The order counts too, so moving a check inside the validator can break a row.
  expect(errorsOf(body)).toEqual(errors);
});

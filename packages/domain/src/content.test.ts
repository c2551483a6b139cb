/*
 * Pins down how an item's state follows from its times and flags, which folder its photos are
 * served from, and which map links pass.
 */
import { expect, it } from 'vitest';
import { contentState, isLive, safeRelocationMapUrl, toPublicContent } from './content';

const item = { startsAt: 100, endsAt: 200, draft: false, removedAt: null };

// The first row is both removed and a draft, and removal wins. The start belongs to the live span
// and the end does not: 100 is live, 200 has ended.
it.each([
  [{ ...item, draft: true, removedAt: 50 }, 150, 'removed'],
  [{ ...item, draft: true }, 150, 'draft'],
  [item, 99, 'scheduled'],
  [item, 100, 'live'],
  [item, 200, 'ended'],
  [{ ...item, endsAt: null }, 1e12, 'live'],
] as const)('%j at %i is %s', (content, now, state) => {
  expect(contentState(content, now)).toBe(state);
  expect(isLive(content, now)).toBe(state === 'live');
});

it('serves the photos of relocation news from a path of their own', () => {
  const story = {
    id: '1',
    kind: 'story' as const,
    title: '',
    text: '',
    mediaId: 'a/b',
    thumbId: null,
    cta: null,
    promo: null,
    endsAt: null,
  };
  // Even a record of empty values counts as a relocation and switches the folder.
  const relocation = { address: '', workStartsAt: null, hours: '', mapUrl: null, confetti: false };
  // The slash in the id is escaped, so the id stays one segment of the path.
  expect(toPublicContent(story)).toMatchObject({ mediaUrl: '/media/a%2Fb', thumbUrl: null });
  expect(toPublicContent({ ...story, relocation })).toMatchObject({
    mediaUrl: '/content/relocation-media/a%2Fb',
    relocation,
  });
});

// Hosts must match whole, and `/mapsx` shows that the section name must end there or at a slash.
it.each([
  ['https://2gis.ru/novosibirsk/firm/1', true],
  ['https://maps.yandex.ru/?ll=82,55', true],
  ['https://yandex.ru/maps', true],
  ['https://YANDEX.ru/maps/65/', true],
  ['https://yandex.ru/mapsx', false],
  ['https://yandex.ru/', false],
  ['http://2gis.ru/1', false],
  ['https://2gis.ru:8443/1', false],
  ['https://user@2gis.ru/1', false],
  ['https://2gis.ru.evil.example/1', false],
  ['2gis.ru/1', false],
])('the map link %s: %s', (link, isSafe) => {
  expect(safeRelocationMapUrl(link)).toBe(isSafe);
});

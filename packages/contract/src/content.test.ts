/*
 * Checks the bodies for changing and restoring content, the public query and two of the content
 * paths. A change may carry any part of an item, even nothing, so these rows are about what null
 * and a left out field mean.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { CONTENT_PATHS } from './content';
import { ContentBody, PublicContentQuery, RestoreContentBody } from './schemas/content';

/**
 * workStartsAt is the last millisecond of the year 9999 in UTC. One more, 253402300800000, is the
 * first of the year 10000 and is refused.
 */
const relocation = {
  address: 'Советская, 1',
  workStartsAt: 253402300799999,
  hours: '',
  mapUrl: null,
  confetti: false,
};

// Null takes a value away where that is allowed: endsAt may be null, a title may not. Restoring
// needs endsAt in any case, so `{}` fails while an explicit null passes.
test.each([
  ['a change of nothing', ContentBody, {}, true],
  ['an end taken away', ContentBody, { endsAt: null }, true],
  ['a title taken away', ContentBody, { title: null }, false],
  [
    'a button with a field too many',
    ContentBody,
    { cta: { label: 'a', action: 'b', c: 1 } },
    false,
  ],
  ['a move in the year 9999', ContentBody, { relocation }, true],
  [
    'a move in the year 10000',
    ContentBody,
    { relocation: { ...relocation, workStartsAt: 253402300800000 } },
    false,
  ],
  ['an item restored for good', RestoreContentBody, { endsAt: null }, true],
  ['an item restored without a word on its end', RestoreContentBody, {}, false],
  ['another value of announcements', PublicContentQuery, { announcements: '0' }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

// `restore` is built on another path function, so this also shows that the id isn't encoded a
// second time.
test('paths encode the id once', () => {
  expect(CONTENT_PATHS.relocationMedia('a/b')).toBe('/content/relocation-media/a%2Fb');
  expect(CONTENT_PATHS.restore('a/b')).toBe('/admin/content/a%2Fb/restore');
});

/*
 * Tests that a creation whose answer got lost isn't made twice. A fake park stores records and
 * fails on demand, so each test decides whether a record exists, whether its answer came and
 * whether the list can be loaded. `createSendOnce` then has to find the lost record by its id and
 * fields, or send again.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from './http/api-error';
import { createSendOnce, EARLIER_ARRIVED, hasFields } from './send-once';

const LOST = new ApiError(0, 'network');
const OLD = { id: 'old', text: 'Шлем' };

/** A park that makes a record of all that reaches it, whatever becomes of its answer. */
const park = {
  items: [OLD],
  failures: [] as (ApiError | null)[],
  isReachable: true,
  send: vi.fn(async () => {
    // One entry is used up by each send. A 400 makes no record, while any other failure is thrown
    // after the record was made, like a lost answer.
    const failure = park.failures.shift();
    if (failure?.status !== 400)
      park.items = [{ id: `${park.items.length}`, text: 'Шлем' }, ...park.items];
    if (failure) throw failure;
    return park.items[0];
  }),
  load: vi.fn(async () => {
    if (!park.isReachable) throw LOST;
    return park.items;
  }),
};

beforeEach(() => {
  // Clears the counted calls but leaves the implementations of `send` and `load` in place.
  vi.clearAllMocks();
  Object.assign(park, { items: [OLD], failures: [], isReachable: true });
});

const note = {
  listed: [OLD],
  load: park.load,
  send: park.send,
  // `OLD` has this text too, so only its id among the listed ones keeps it from being taken for
  // the new record.
  isSent: ({ text }: typeof OLD) => text === 'Шлем',
};

it('is found when its answer was lost', async () => {
  park.failures = [LOST];
  expect(await createSendOnce().send(note)).toEqual({ id: '1', text: 'Шлем' });
});

it('is looked for before the next try, when it could not be at once', async () => {
  const once = createSendOnce();
  // The record `1` is made, but the search for it fails as well. The second try stops at loading
  // the list, before it sends anything.
  Object.assign(park, { failures: [LOST], isReachable: false });
  await expect(once.send(note)).rejects.toBe(LOST);
  await expect(once.send(note)).rejects.toBe(LOST);
  park.isReachable = true;
  // The list has been loaded since: the form still means the lost one.
  expect(await once.send({ ...note, listed: park.items })).toMatchObject({ id: '1' });
  expect(park.send).toHaveBeenCalledOnce();

  // Finding the record has settled the lost one, so the same form now makes record `2`.
  await once.send(note);
  expect(park.send, 'the next one is a new one').toHaveBeenCalledTimes(2);
});

it.each([
  ['opened anew over a list that shows the lost one', undefined],
  ['about something else', 'another'],
])('is sent again when the form is %s', async (_case, about) => {
  const once = createSendOnce();
  Object.assign(park, { failures: [LOST], isReachable: false });
  await expect(once.send(note)).rejects.toBe(LOST);
  park.isReachable = true;
  // `begin` adds id `1` to those known before, which hides the lost record from the search. In the
  // other case the differing `about` already keeps the lost one out of it.
  if (about === undefined) await once.begin(park.items);
  await once.send({ ...note, about, listed: park.items });
  expect(park.send).toHaveBeenCalledTimes(2);
});

it('is not looked for when the park has refused it', async () => {
  const refused = new ApiError(400, 'refused');
  park.failures = [refused];
  await expect(createSendOnce().send(note)).rejects.toBe(refused);
  expect(park.load).not.toHaveBeenCalled();
});

it('takes no older record for its own, and asks for the list when nobody knows it', async () => {
  // This replaces the fake `send` for one call, so no record is made. With `listed` null the list
  // is loaded first, and `OLD` is known as older.
  park.send.mockRejectedValueOnce(LOST);
  await expect(createSendOnce().send({ ...note, listed: null })).rejects.toBe(LOST);
});

it.each([
  ['is sent beside the earlier one', undefined, { id: '2' }],
  ['leads to the earlier one', () => true, { code: EARLIER_ARRIVED }],
])('a corrected one %s', async (_case, isEarlierTry, outcome) => {
  // Record `1` has the old text, so `isSent` doesn't match it. Without `isEarlierTry` the
  // corrected one goes out as `2`; with it the send fails instead.
  const once = createSendOnce();
  Object.assign(park, { failures: [LOST], isReachable: false });
  await expect(once.send(note)).rejects.toBe(LOST);
  park.isReachable = true;
  const corrected = { ...note, isSent: hasFields({ text: 'Два шлема' }), isEarlierTry };
  expect(await once.send(corrected).catch((error) => error)).toMatchObject(outcome);
});

it('is made twice on purpose, though its list could not be loaded in between', async () => {
  const once = createSendOnce();
  // Makes record `1`, which the stale `listed` doesn't show. Unless the helper remembers its own
  // records, the failed second send would be answered with the first one.
  await once.send(note);
  park.send.mockRejectedValueOnce(LOST);
  await expect(once.send(note)).rejects.toBe(LOST);
});

/**
 * Covers what may differ in a kept record: spaces around a text, a null that is left out, a nested
 * object and the order of a list.
 */
const SENT = { title: ' Цены ', mediaId: null, promo: { price: 100 }, riderIds: ['b', 'a'] };

it.each([
  ['as the park keeps it', { title: 'Цены', promo: { price: 100 }, riderIds: ['a', 'b'] }, true],
  ['with another price', { title: 'Цены', promo: { price: 90 }, riderIds: ['a', 'b'] }, false],
  ['for another rider', { title: 'Цены', promo: { price: 100 }, riderIds: ['a', 'c'] }, false],
])('knows a record %s', (_case, record, isSame) => {
  expect(hasFields(SENT)({ id: '1', ...record })).toBe(isSame);
});

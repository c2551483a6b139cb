/*
 * Checks which receipt a message gets, when it is sent, and what is sent again after a failure.
 * Each test passes rows and a `Sight` to `createReceipts` and reads the calls that reached a
 * mocked `acknowledge`.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { ChatBubble, ChatItem } from './chat-items';
import { createReceipts, DELIVERY_PAUSE_MS, RECEIPT_RETRY_MS, type Sight } from './receipts';

afterEach(() => void vi.useRealTimers());

/**
 * By default an incoming message that takes receipts: `canEdit: false` still counts as present,
 * while `undefined` would rule receipts out.
 */
const row = (id: string, more: Partial<ChatBubble> = {}): ChatItem => ({
  kind: 'message',
  key: id,
  bubble: { id, text: '', time: '', mine: false, author: null, canEdit: false, ...more },
});

const none = new Set<string>();
/**
 * The list itself is in view here, but none of its messages is on screen.
 */
const UNSEEN: Sight = { visible: none, loadedPreviews: none, listInView: true, openedPhoto: null };
const SEEN = { ...UNSEEN, visible: new Set(['a']) };
const photo = { url: '' };

function setUp() {
  const acknowledge = vi.fn(async (_ids: string[], _state: string) => null);
  const onRetry = vi.fn();
  return { acknowledge, onRetry, ...createReceipts({ acknowledge, onRetry, onRead: () => {} }) };
}

// The last column is the one receipt expected, or `undefined` for none. In the first row `readAt`
// is already set and "read" is still sent, because being seen is checked before the message's own
// times.
it.each<[string, Partial<ChatBubble>, Sight, string | undefined]>([
  ['on screen', { deliveredAt: 1, readAt: 1 }, SEEN, 'read'],
  ['off screen', {}, UNSEEN, 'delivered'],
  ['off screen and delivered before', { deliveredAt: 1 }, UNSEEN, undefined],
  ['under a menu', {}, { ...SEEN, listInView: false }, 'delivered'],
  ['a photo that has not loaded', { photo }, SEEN, 'delivered'],
  ['a photo with its preview', { photo }, { ...SEEN, loadedPreviews: SEEN.visible }, 'read'],
  ['the opened photo', { photo }, { ...UNSEEN, listInView: false, openedPhoto: 'a' }, 'read'],
  ['our own', { mine: true }, SEEN, undefined],
  ['without details', { canEdit: undefined }, SEEN, undefined],
])('a message that is %s', (_name, bubble, sight, state) => {
  vi.useFakeTimers();
  const { pass, acknowledge } = setUp();
  pass([row('a', bubble)], sight);
  // The second pass, with the message out of sight, must add nothing: one told as read owes no
  // "delivered" afterwards. It also restarts the pause, so the timer is advanced only after it.
  pass([row('a', bubble)], UNSEEN);
  vi.advanceTimersByTime(DELIVERY_PAUSE_MS);
  expect(acknowledge.mock.calls).toEqual(state ? [[['a'], state]] : []);
});

it.each([
  ['comes on screen at once', SEEN, 'read'],
  ['does not before the chat closes', UNSEEN, 'delivered'],
])('a message that %s takes one receipt', (_name, sight, state) => {
  const { pass, stop, acknowledge } = setUp();
  pass([row('a')], UNSEEN);
  pass([row('a')], sight);
  // `stop` sends what is still owed as delivered at once, so this test needs no fake clock. In the
  // first case the read receipt has already gone and nothing is left.
  stop();
  expect(acknowledge.mock.calls).toEqual([[['a'], state]]);
});

it('sends a hundred at a time, and after a failure only what is still missing', async () => {
  vi.useFakeTimers();
  const { pass, acknowledge, onRetry } = setUp();
  const items = Array.from({ length: 150 }, (_, index) => row(`m${index}`));
  // Answers are used in the order of the calls: the batch of 100 succeeds and the batch of 50
  // fails.
  acknowledge.mockResolvedValueOnce(null).mockRejectedValueOnce(new Error('no answer'));
  pass(items, UNSEEN);
  // The batches leave at 1000 ms, and the failure sets a retry for 6000 ms. The async form is
  // needed because that timer is set only once the rejection has been handled.
  await vi.advanceTimersByTimeAsync(DELIVERY_PAUSE_MS + RECEIPT_RETRY_MS);
  expect(onRetry).toHaveBeenCalledOnce();
  // `onRetry` is a mock and makes no pass itself, so the test does. Only `m100` to `m149` are owed
  // again, as the failure took them off the told list.
  pass(items, UNSEEN);
  vi.advanceTimersByTime(DELIVERY_PAUSE_MS);
  expect(acknowledge.mock.calls.map(([ids]) => [ids[0], ids.length])).toEqual([
    ['m0', 100],
    ['m100', 50],
    ['m100', 50],
  ]);
});

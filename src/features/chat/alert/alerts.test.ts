/*
 * Pins down when a chat alert appears and what it says. The first test drives an unread counter
 * and the alert store under fake timers: a load hands out a new count, and a rise makes the
 * watcher fetch the newest message. The other tests call the view functions directly with threads,
 * rooms and text.
 */
import type { StaffChatThread } from '@tavo/contract/schemas/chat';
import type { TeamRoom } from '@tavo/contract/schemas/team-chat';
import { afterEach, expect, it, vi } from 'vitest';
import { createUnreadCounter } from '../conversation/unread-store';
import { ALERT_SHOW_MS, createChatAlerts } from './alert-store';
import { alertText, clientAlert, teamAlert } from './alert-views';

afterEach(() => void vi.useRealTimers());

it('a rise of the count shows each message once, for its full time, to the same sign-in', async () => {
  vi.useFakeTimers();
  let signIn = 1;
  let newest = { unread: 0, key: '', meanwhile: () => {} };
  const alerts = createChatAlerts({
    captureAuthContext: () => signIn,
    isAuthContextCurrent: (context) => context === signIn,
  });
  const counter = createUnreadCounter(async () => newest);
  alerts.watch(counter, async () => {
    // Runs while the watcher waits for the message, so the sign-in can change in exactly that gap.
    newest.meanwhile();
    return { key: newest.key, title: '', text: '', href: '/chat' };
  });
  const shownAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return alerts.store.getState().alert?.key;
  };
  async function count(unread: number, key: string, meanwhile = () => {}) {
    newest = { unread, key, meanwhile };
    await counter.load();
    // Advancing by 0 ms lets pending promises settle before the alert is read.
    return shownAfter(0);
  }

  // The first count has nothing to rise from, so 3 gives no alert. Nor does the fall to 2, which
  // makes the next 3 a rise.
  expect(await count(3, 'first answer')).toBeUndefined();
  expect(await count(2, 'fallen')).toBeUndefined();
  expect(await count(3, 'a')).toBe('a');
  // `b` replaces `a` one millisecond before its time is up, yet stays for the full ALERT_SHOW_MS:
  // the timer of `a` must not end it.
  await shownAfter(ALERT_SHOW_MS - 1);
  await count(4, 'b');
  expect(await shownAfter(ALERT_SHOW_MS - 1)).toBe('b');
  expect(await shownAfter(1)).toBeUndefined();
  // The count rises to 5, but the message with key `b` has been shown already.
  expect(await count(5, 'b')).toBeUndefined();
  expect(await count(6, 'c', () => void (signIn += 1))).toBeUndefined();
});

it('names the newest waiting rider, and nobody else while that thread is open', () => {
  const thread = (id: string, name: string, lastAt: number, more = {}): StaffChatThread => ({
    rider: { id, name, phone: '', riderCode: '' },
    ...{ lastAt, lastText: 'Привет', lastFromStaff: false, unread: 1, ...more },
  });
  // `answered` is the latest at 9, but staff wrote last there. Of the two that wait, `newer` at 2
  // beats `older` at 1.
  const threads = [
    thread('answered', '', 9, { lastFromStaff: true }),
    thread('older', 'Иванов', 1),
    thread('newer', 'иванов иван', 2),
  ];
  expect(clientAlert(threads, 'older')?.title).toBe('Иван И.');
  expect(clientAlert(threads, 'newer')).toBeNull();
  expect(clientAlert(threads.slice(0, 2), null)?.title).toBe('Иванов');
});

it('names the sender in the text of the common room, and in the title of a direct one', () => {
  const from = { fromRole: 'manager', fromTitle: 'manager', fromFirstName: 'Ольга' } as const;
  const last = { ...from, text: 'Обед', mine: false, at: 1 };
  const common: TeamRoom = { room: 'team', kind: 'team', peer: null, last, unread: 1 };
  // The peer carries no first name, so the expected title has to come from the last message's
  // sender.
  const peer = { phone: '9130000004', role: 'manager', title: 'manager' } as const;
  const direct: TeamRoom = { ...common, room: 'dm', kind: 'dm', peer };
  expect(teamAlert([common, direct], null)).toMatchObject({ text: 'Ольга: Обед' });
  expect(teamAlert([direct], null)).toMatchObject({ title: 'Ольга', text: 'Обед' });
  expect(teamAlert([direct], 'dm')).toBeNull();
});

it('cuts a long text between characters', () => {
  // 89 characters and the ellipsis make 90. Each emoji takes two UTF-16 units, so a cut by string
  // index could leave half of one.
  expect(alertText('🚲'.repeat(200))).toBe(`${'🚲'.repeat(89)}…`);
});

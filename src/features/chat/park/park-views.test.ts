/*
 * Checks the view functions of the chats with fixed dates and a small conversation: day labels and
 * author names, the time limit on edits, locally kept edits, and the rows, tabs and badge of the
 * inbox. The first test draws the chat items as plain strings from top to bottom, so one list of
 * expected lines covers order, side, author and time together. The other tests compare returned
 * values directly.
 */
import type { StaffChatMessage } from '@tavo/contract/schemas/chat';
import { expect, it } from 'vitest';
import { type ChatItem, withEdits } from '../conversation/chat-items';
import { editable } from '../conversation/message-rules';
import { chatsBadge, chatsTabs } from './inbox-views';
import { chatItems, threadRow } from './park-views';

/**
 * Noon on 1 January 2026 in local time. The day before falls in another year, so the labels are
 * tested across a year's end.
 */
const NOW = new Date(2026, 0, 1, 12);
/**
 * Months count from zero as in Date: at(2025, 11, 31) is 31 December 2025.
 */
const at = (...date: [number, number, number, number?, number?]) => new Date(...date).getTime();

const RIDER = { fromStaff: false, staffRole: null, staffTitle: null, staffPhone: null };
const MANAGER = { ...RIDER, fromStaff: true, staffTitle: 'manager', staffPhone: '4' } as const;
const OWNER = { ...MANAGER, staffTitle: 'owner', staffPhone: '5' } as const;
/**
 * A staff message with neither title nor phone, for the fallback to the park's name.
 */
const NAMELESS = { ...RIDER, fromStaff: true };

/**
 * Written oldest first for reading, then reversed, since chatItems is given the newest message
 * first. Ids are set before the reversal, so m0 is the oldest.
 */
const talk: StaffChatMessage[] = (
  [
    [NAMELESS, at(2024, 0, 1)],
    [RIDER, at(2025, 11, 31, 23, 58)],
    [MANAGER, at(2025, 11, 31, 23, 59)],
    [MANAGER, at(2026, 0, 1, 0, 1)],
    [MANAGER, at(2026, 0, 1, 0, 2)],
    [OWNER, at(2026, 0, 1, 9, 5)],
  ] as const
)
  .map(([author, createdAt], index) => ({ ...author, id: `m${index}`, text: '', createdAt }))
  .reverse();

/** From the top of the screen; ">" marks the viewer's side. */
const drawn = (items: ChatItem[]) =>
  items
    .map((item) => {
      if (item.kind === 'day') return item.label;
      const { mine, author, time } = item.bubble;
      // A false side mark or an absent author is filtered out, which leaves the bare time for a
      // later message in a run.
      return [mine && '>', author, time].filter(Boolean).join(' ');
    })
    .reverse();

it('names each day, and each author once in a run, as rider and staff see them', () => {
  // The manager's run from 23:59 is cut by midnight, so 00:01 names him again while 00:02 does
  // not.
  expect(drawn(chatItems(talk, { kind: 'rider' }, NOW))).toEqual([
    ...['1 января 2024', 'Парк ТАВО 00:00'],
    ...['Вчера', '> 23:58', 'Парк ТАВО · менеджер 23:59'],
    ...['Сегодня', 'Парк ТАВО · менеджер 00:01', '00:02', 'Парк ТАВО · владелец 09:05'],
  ]);
  // Phone 4 is the manager's, so his messages read as the viewer's own. The owner's stay on the
  // same side but carry a title.
  expect(drawn(chatItems(talk, { kind: 'staff', myPhone: '4' }, NOW))).toEqual([
    ...['1 января 2024', '> Парк ТАВО 00:00'],
    ...['Вчера', '23:58', '> Вы 23:59'],
    ...['Сегодня', '> Вы 00:01', '> 00:02', '> Владелец 09:05'],
  ]);
  // Neither the viewer nor the first message has a phone here. Two nulls must not count as a
  // match, so the park is named and not "Вы".
  expect(drawn(chatItems(talk, { kind: 'staff', myPhone: null }, NOW))[1]).toMatch('Парк ТАВО');
});

it('an edit is offered for a day, and shows until the server has a newer one', () => {
  const message = { ...RIDER, id: 'm', text: 'old', createdAt: 0, canEdit: true };
  // With createdAt at 0, the last millisecond of the 24 hours still allows an edit, and 86,400,000
  // ms exactly does not.
  expect([86_399_999, 86_400_000].map((now) => editable(message, now))).toEqual([true, false]);

  // The local edit is stamped 5. It covers a server message with no edit time, and gives way to
  // one edited at 6.
  const shown = (editedAt: number | null) =>
    withEdits(chatItems([{ ...message, editedAt }], { kind: 'rider' }, NOW), {
      m: { text: 'mine', editedAt: 5 },
    })[0];
  expect(shown(null)).toMatchObject({ bubble: { text: 'mine', editedAt: 5 } });
  expect(shown(6)).toMatchObject({ bubble: { text: 'old', editedAt: 6 } });
});

it('an inbox puts a thread on one line and counts only what the member may see', () => {
  const rider = { id: 'r', name: '  ', phone: '', riderCode: '' };
  // A name of spaces counts as no name, and the line breaks in the text must shrink to one space
  // in the preview.
  const thread = { rider, lastAt: at(2025, 11, 31), lastText: 'a\n\n b', lastFromStaff: true };
  expect(threadRow({ ...thread, unread: 0 }, NOW)).toMatchObject({
    title: 'Без имени',
    preview: 'Вы: a b',
    time: '31 дек',
  });
  // Counts above the display limit are cut: 120 is shown as 99+.
  expect(chatsTabs(5, 120, true).map(({ label }) => label)).toEqual([
    'Клиенты · 5',
    'Команда · 99+',
  ]);
  expect(chatsTabs(5, 0, false)).toEqual([{ key: 'team', label: 'Команда' }]);
  // With access to clients both counts add up, 5 + 2 = 7. Without it the 5 is left out, and the
  // remaining 0 gives no badge.
  expect([chatsBadge(5, 2, true), chatsBadge(5, 0, false)]).toEqual(['7', null]);
});

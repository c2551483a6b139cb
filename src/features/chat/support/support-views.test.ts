/*
 * Checks the functions that turn support data into texts, counts and chat items, and those that
 * order questions and explain why one wasn't saved. They take plain values, the current moment
 * included, so no store or server is involved. Most cases vary one base record a little and
 * compare the Russian text.
 */
import type { SupportAuthor, SupportMe } from '@tavo/contract/schemas/support';
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { faqDraftProblem, faqFailureText, faqMove } from './faq-views';
import { authorTitle, entryBadge, statusText, supportItems } from './support-views';

/** In March 2026, park time; the 14th is a Saturday. */
const parkTime = (day: number, hour: number) => Date.UTC(2026, 2, day, hour - 7);
/**
 * The desk opens next on Monday the 16th at 8:00 park time, which is 01:00 UTC, as the helper
 * takes 7 hours off.
 */
const OFF: SupportMe = {
  ...{ agent: false, unread: 2, agentUnread: 3 },
  ...{ online: false, away: false, nextOnlineAt: parkTime(16, 8) },
};

// `online` wins over `away`, and `away` hides the next opening. The last three rows keep the same
// Monday opening and move the present: from Saturday it is named by its weekday, from Sunday it is
// tomorrow, and at 1:00 on Monday it is today.
it.each([
  [null, 14, 'ответим с 8:00 в будний день'],
  [{ ...OFF, online: true, away: true }, 14, 'Специалист на связи'],
  [{ ...OFF, away: true }, 14, 'ответим в рабочее время'],
  [OFF, 14, 'ответим в понедельник с 8:00'],
  [OFF, 15, 'ответим завтра с 8:00'],
  [OFF, 16, 'ответим сегодня с 8:00'],
])('the status %j reads on the %ith at 1:00 "%s"', (me, day, text) => {
  expect(statusText(me, parkTime(day, 1))).toContain(text);
});

// With 2 unread in the user's own thread and 3 in the inbox, a rider gets 2 and an agent 2 + 3 =
// 5.
it("counts the inbox into the entry's dot for an agent only", () => {
  expect([null, OFF, { ...OFF, agent: true }].map(entryBadge)).toEqual([0, 2, 5]);
});

it("puts the desk's messages on the agent's side, and names them once in a run", () => {
  // Newest first: two messages from the desk, then an older one from the author.
  const messages = [true, true, false].map((fromSupport, index) => ({
    ...{ id: `m${index}`, text: '', createdAt: 9 - index },
    fromSupport,
  }));
  // Items of other kinds are skipped, so each string stands for one message: its side, then its
  // label.
  const seenBy = (viewer: 'author' | 'agent') =>
    supportItems(messages, viewer, new Date(0)).flatMap((item) =>
      item.kind === 'message' ? `${item.bubble.mine} ${item.bubble.author}` : [],
    );
  // The label of the desk's run falls on its older message, the second here, which is where the
  // run begins in time.
  expect(seenBy('author')).toEqual(['false null', 'false Техподдержка', 'true null']);
  expect(seenBy('agent')).toEqual(['true null', 'true Вы', 'false null']);
});

// A blank name counts as none, and an empty phone tail leaves no dot behind. For staff the title
// goes before the role, and the programmer's signature comes without the phone.
it.each<[Partial<SupportAuthor>, string]>([
  [{ name: ' ', phoneTail: '' }, 'Клиент без карточки'],
  [{ name: 'Орлов Максим' }, 'Орлов Максим · 00-02'],
  [{ role: 'manager' }, 'Менеджер · 00-02'],
  [{ role: 'owner', title: 'programmer' }, 'Программист'],
])('the author %j is "%s"', (author, title) => {
  const rider = { role: 'rider', title: null, name: '', phoneTail: '00-02' } as const;
  expect(authorTitle({ ...rider, ...author })).toBe(title);
});

// The result is the new order of ids; moving the first one up or the last one down gives the order
// unchanged.
it('moves a question within the list, never out of it', () => {
  const items = ['a', 'b', 'c'].map((id) => ({ id }));
  const moved = (index: number, delta: number) => faqMove(items, index, delta).join('');
  expect([moved(1, -1), moved(1, 1), moved(0, -1), moved(2, 1)]).toEqual([
    'bac',
    'acb',
    'abc',
    'abc',
  ]);
});

// A question of spaces alone counts as empty.
it('tells why a question was not saved', () => {
  expect(faqDraftProblem({ question: ' ', answer: 'Да' })).toBe('Заполните и вопрос, и ответ');
  expect(faqFailureText(new ApiError(409, 'too_many'))).toMatch('слишком много');
  expect(faqFailureText(new ApiError(403, 'forbidden'))).toMatch('только для технического');
});

/*
 * Checks that a photo counts as arrived only when it is surely the viewer's own. Messages pass
 * through the real view functions first, so the tests also cover how these set `isViewer`.
 */
import { expect, it } from 'vitest';
import { type ChatViewer, chatItems } from '../park/park-views';
import { supportItems } from '../support/support-views';
import { photoArrival } from './arrival';

/**
 * With nothing held, the time limit is parkJustNow() alone, and `createdAt` must lie after it.
 */
const PHOTO = { id: 'm', text: '', createdAt: Date.now(), canEdit: false, photo: { url: '/p' } };

// The phone decides among staff: '4' matches the viewer, while '5' is a colleague on the same side
// of the chat.
it.each<[string, ChatViewer, string | null, boolean]>([
  ['a rider', { kind: 'rider' }, null, true],
  ['a member', { kind: 'staff', myPhone: '4' }, '4', true],
  ["a member, of a colleague's", { kind: 'staff', myPhone: '4' }, '5', false],
])('a photo that the chat shows was sent by %s', (_who, viewer, staffPhone, has) => {
  const fromStaff = staffPhone !== null;
  const message = { ...PHOTO, fromStaff, staffPhone, staffRole: null, staffTitle: null };
  expect(photoArrival([])(chatItems([message], viewer, new Date()))).toBe(has);
});

it('nobody knows which agent has sent a photo', () => {
  const shown = supportItems([{ ...PHOTO, fromSupport: true }], 'agent', new Date());
  expect(photoArrival([])(shown)).toBe(false);
});

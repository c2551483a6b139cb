/*
 * Checks that a rider's name and text reach staff pushes only under a late enough consent edition.
 * The second row has that consent but a single-word name, so the text is shown under the general
 * title.
 */
import { expect, test } from 'vitest';
import { riderMessagePush } from './staff-push';

test.each([
  ['2026-10-20', 'иванов иван', true, 'Иван', 'Техподдержка · Иван'],
  ['2026-10-20', 'Иван', true, 'Клиент', 'Техподдержка · клиент'],
  ['2026-10-19', 'Иванов Иван', false, 'Клиент', 'Техподдержка · клиент'],
  ['legacy-1', 'Иванов Иван', false, 'Клиент', 'Техподдержка · клиент'],
  [null, 'Иванов Иван', false, 'Клиент', 'Техподдержка · клиент'],
])('consent %s of %s: text shown %s', (edition, name, showText, chat, support) => {
  expect(riderMessagePush('chat', name, edition)).toEqual({ title: chat, showText });
  expect(riderMessagePush('support', name, edition)).toEqual({ title: support, showText });
});

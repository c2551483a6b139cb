/*
 * Pins the fitted titles and the welcome layout to worked numbers.
 */
import { expect, it } from 'vitest';
import { ru } from '@/i18n';
import { fitTitle, welcomeLayout } from './fit-title';

it.each([
  ['Вход по\nномеру', 320, 1, [34, 37, -0.68]],
  ['Регистрация\nпо номеру', 240, 1.3, [27, 29, -0.54]],
  ['Регистрация\nпо номеру', 240, 2, [27, 29, -0.54]],
  ['Регистрация', 240, 0.85, [34, 37, -0.68]],
  ['Электровелосипедопользователям', 200, 1, [18, 20, -0.36]],
])('fits "%s" into %d points at text size %d', (title, width, scale, expected) => {
  // The values come in the order in which fitTitle builds them: size, line height, letter spacing.
  expect(Object.values(fitTitle(title, width, scale))).toEqual(expected);
});

// At 640 the emblem gets exactly what is left, at 800 it is held to the content width of 320, and
// at 400 it falls back to the minimum of 140.
it.each([
  [640, 271],
  [800, 320],
  [400, 140],
])('gives the emblem what a screen %d points high has left: %d', (height, emblemHeight) => {
  const screen = { width: 360, height, fontScale: 1, insetTop: 24, insetBottom: 16 };
  expect(welcomeLayout(screen, ru.auth.welcomeTitle, ru.auth.welcomeHint)).toEqual({
    title: { fontSize: 29.5, lineHeight: 32, letterSpacing: -0.59 },
    contentWidth: 320,
    emblemHeight,
  });
});

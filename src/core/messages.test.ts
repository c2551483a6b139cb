/*
 * Checks which text an error gets: one with the wait it names or a default, one with the server's
 * own detail, or the general one. 61 seconds read as 2 minutes, so minutes are rounded up. The
 * code `constructor` stands for names that a plain object would inherit.
 */
import { expect, test } from 'vitest';
import { ApiError } from './http/api-error';
import { messageFor } from './messages';

const GENERAL = 'Что-то пошло не так. Попробуйте ещё раз';

test.each([
  [new ApiError(429, 'cooldown'), 'Повторить можно через 60 с'],
  [new ApiError(400, 'cooldown', 15), 'Повторить можно через 15 с'],
  [new ApiError(429, 'password_locked', 61), 'Слишком много ошибок. Повторить через 2 мин'],
  [new ApiError(429, 'password_locked'), 'Слишком много ошибок. Повторить через 1 мин'],
  [new ApiError(400, 'weak_password', undefined, 'Короткий пароль'), 'Короткий пароль'],
  [new ApiError(400, 'weak_password'), GENERAL],
  [new ApiError(403, 'blacklisted'), 'Вы в чёрном списке, обратитесь за разъяснением в парк'],
  [new ApiError(0, 'network'), 'Нет связи с сервером. Проверьте интернет'],
  [new ApiError(401, 'unauthorized'), GENERAL],
  [new ApiError(500, 'constructor'), GENERAL],
  [new TypeError('bug'), GENERAL],
])('%o', (error, text) => {
  expect(messageFor(error)).toBe(text);
});

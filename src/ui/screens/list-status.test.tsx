/*
 * Checks the text `ListStatus` shows for pairs of load status and rows.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { ListStatus } from './list-status';

const error = new ApiError(0, 'network');

// An error speaks up even above kept rows, while loading is silent once there are some. No retry
// is passed in, so no button adds its title to the text.
test.each([
  ['idle', [], ru.common.loading],
  ['loading', null, ru.common.loading],
  ['loading', ['kept'], ''],
  ['error', [], ru.errors.network],
  ['error', ['kept'], ru.errors.network],
  ['ready', [], 'Пусто'],
  ['ready', ['row'], ''],
] as const)('a list that is %s with the rows %j says "%s"', (status, rows, text) => {
  const list = render(<ListStatus load={{ status, error }} rows={rows} emptyText="Пусто" />);
  expect(list.container.textContent).toBe(text);
});

/*
 * Checks on the shared store that hiding by id clears a toast only while that id is the current
 * one, even when both texts are equal.
 */
import { expect, it } from 'vitest';

import { hideToast, showToast, toastStore } from './toast-store';

it('a replaced toast cannot take the newer one with it', () => {
  showToast('Сохранено');
  const first = toastStore.getState();
  showToast('Сохранено', 'error');
  const second = toastStore.getState();
  expect([first.tone, second.tone, second.id - first.id]).toEqual(['ok', 'error', 1]);
  hideToast(first.id);
  expect(toastStore.getState().text).toBe('Сохранено');
  hideToast(second.id);
  expect(toastStore.getState().text).toBeNull();
});

import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { use3d } from './use-3d';

vi.mock('../scene/late-code', () => ({}));
afterEach(() => void vi.useRealTimers());

it('runs no 3D code during the wait, and none for a view that has gone by then', async () => {
  vi.useFakeTimers();
  const [stays, goes] = [vi.fn(async () => 'bike'), vi.fn(async () => 'bike')];
  const { result } = renderHook(() => use3d('u5', stays, 2000));
  const { unmount } = renderHook(() => use3d('u5', goes, 2000));
  await act(() => vi.advanceTimersByTimeAsync(1999));
  await act(vi.dynamicImportSettled);
  expect(stays).not.toHaveBeenCalled();

  unmount();
  await act(() => vi.advanceTimersByTimeAsync(1));
  await act(vi.dynamicImportSettled);
  expect(result.current.loaded?.thing).toBe('bike');
  expect(goes).not.toHaveBeenCalled();
});

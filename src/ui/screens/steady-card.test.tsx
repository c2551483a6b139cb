/*
 * Checks that a card refuses presses after its offer changes, until the new offer has been in view
 * for the whole hold of 1200 ms.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, it, onTestFinished, vi } from 'vitest';
import { SteadyCard } from './steady-card';

/**
 * Hoisted because `vi.mock` runs before the imports. Changing the flag draws nothing by itself, so
 * a rerender must follow.
 */
const view = vi.hoisted(() => ({ isSeen: true }));
vi.mock('./use-may-move', () => ({ useIsSeen: () => view.isSeen }));

it('takes a press for what it offers only once that has been in view for a while', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const card = (offer: string) => (
    <SteadyCard name="Смирнова Ольга" offer={offer}>
      {null}
    </SteadyCard>
  );
  const { rerender } = render(card('accept'));
  const takesPresses = () => getComputedStyle(screen.getByRole('article')).pointerEvents !== 'none';
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  expect(takesPresses()).toBe(true);

  rerender(card('on the way'));
  pass(1000);
  expect(takesPresses()).toBe(false);
  // That makes 1500 ms in all, past the hold; at 1000 it was still running.
  pass(500);
  expect(takesPresses()).toBe(true);

  // Under a sheet nobody reads it.
  view.isSeen = false;
  rerender(card('resolve'));
  pass(5000);
  view.isSeen = true;
  // The 5000 ms out of view started no timer, so the whole hold begins only now.
  rerender(card('resolve'));
  expect(takesPresses()).toBe(false);
  pass(1500);
  expect(takesPresses()).toBe(true);
});

/*
 * Checks that the card's chosen day moves on with the clock when nobody picks another.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { nskMoment } from '@tavo/domain/park-time';
import { expect, it, onTestFinished, vi } from 'vitest';
import { NewDayCard } from './new-day-card';

it('adds today, also when the card has stood open over midnight', () => {
  vi.useFakeTimers({ now: nskMoment('2026-03-11', 23 * 60) });
  onTestFinished(() => void vi.useRealTimers());
  const days: string[] = [];
  const onAdd = async ({ day }: { day: string }) => days.push(day) > 0;
  const hours = { week: [], exceptions: [], durationMin: 15 };
  render(<NewDayCard hours={hours} disabled={false} busy={false} onAdd={onAdd} />);
  // The first press comes at 23:00 and the second an hour later, at midnight. The card calls onAdd
  // before its first await, so both days are recorded by the time of the check.
  for (const hours of [0, 1]) {
    act(() => vi.advanceTimersByTime(hours * 3_600_000));
    fireEvent.click(screen.getByRole('button', { name: 'Добавить' }));
  }
  expect(days).toEqual(['2026-03-11', '2026-03-12']);
});

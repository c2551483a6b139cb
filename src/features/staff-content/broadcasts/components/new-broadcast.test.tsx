import { act, fireEvent, render, screen } from '@testing-library/react';
import { nskMoment } from '@tavo/domain/park-time';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { ru } from '@/i18n';
import type { AppSheetProps } from '@/ui/sheets/sheet';
import { showToast } from '@/ui/sheets/toast-store';
import type { BroadcastForm } from '../broadcast-form';
import { createBroadcast } from '../broadcasts-calls';
import { NewBroadcast } from './new-broadcast';

// Children are rendered just while the sheet is visible, so before the question is asked there is
// one send button, and afterwards there are two.
vi.mock('@/ui/sheets/sheet', () => ({
  SheetActions: 'div',
  AppSheet: ({ visible, children }: AppSheetProps) => visible && <div>{children}</div>,
}));
// Two buttons replace the real fields, each handing over a whole set of values in one press.
// AT_NINE is read on the click, so it may be declared below this hoisted mock.
vi.mock('./broadcast-fields', () => ({
  BroadcastFields: ({ onChange }: { onChange: (form: Partial<BroadcastForm>) => void }) => (
    <>
      <button onClick={() => onChange(AT_NINE)}>11.03 09:00</button>
      <button onClick={() => onChange({ ...AT_NINE, when: 'tomorrow10' })}>Завтра в 10:00</button>
    </>
  ),
}));
vi.mock('@/ui/sheets/toast-store', () => ({ showToast: vi.fn() }));
vi.mock('../use-preview-line', () => ({ usePreviewLine: () => null }));
// The promise never settles, so neither the success toast nor a failure toast can mix with the
// toasts that the tests compare.
vi.mock('../broadcasts-calls', () => ({
  createBroadcast: vi.fn(() => new Promise(() => {})),
}));

const AT_NINE: Partial<BroadcastForm> = {
  title: 'Метель',
  text: 'Заканчивайте пораньше',
  advertising: false,
  when: 'custom',
  customAt: '11.03 09:00',
};

/** The last one of that name: the sheet's lies above the form's. */
const press = (name: string) =>
  act(async () => {
    const button = screen.getAllByRole('button', { name }).at(-1);
    if (button) fireEvent.click(button);
  });

beforeEach(() => vi.clearAllMocks());

// Columns are the day and hour of the confirmation, the expected number of sends and the expected
// toasts. At 08:00 on the same day 09:00 is still ahead, so it is sent; at 21:00 on the next day
// it has passed, so it is refused.
it.each([
  ['2026-03-11', 8, 1, []],
  // Without a year, the typed day would now be that of next year.
  ['2026-03-12', 21, 0, [[ru.broadcasts220.customBad, 'error']]],
])('a broadcast for 11.03 09:00 that is confirmed on %s at %i', async (day, hour, sent, toasts) => {
  // Just Date is faked: real timers keep running for React and the awaited presses.
  vi.useFakeTimers({ now: nskMoment('2026-03-11', 8 * 60), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  render(<NewBroadcast onChanged={async () => {}} />);
  await press('11.03 09:00');
  await press('Отправить');

  vi.setSystemTime(nskMoment(day, hour * 60));
  await press('Отправить');
  expect(createBroadcast).toHaveBeenCalledTimes(sent);
  expect(vi.mocked(showToast).mock.calls).toEqual(toasts);
});

it('a broadcast for tomorrow keeps its day though it is confirmed after midnight', async () => {
  // This case is built on the device's local time, one minute before midnight, so that two minutes
  // later "tomorrow" means another date.
  vi.useFakeTimers({ now: new Date(2026, 2, 11, 23, 59), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  render(<NewBroadcast onChanged={async () => {}} />);
  await press('Завтра в 10:00');
  await press('Отправить');

  vi.setSystemTime(new Date(2026, 2, 12, 0, 1));
  await press('Отправить');
  const [, body] = vi.mocked(createBroadcast).mock.lastCall ?? [];
  // Still 12 March at 10:00. A body worked out again at 00:01 would have given 13 March.
  expect(body?.sendAt).toBe(new Date(2026, 2, 12, 10).getTime());
});

/*
 * Renders the controls into a DOM and checks them by what assistive technology and a click can
 * tell: role, name, state and the arguments their handlers get. One table covers the controls that
 * share this pattern, and separate tests cover busy, muted and inert ones.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { type ReactElement } from 'react';
import { afterEach, describe, expect, it, vi } from 'vitest';

import { haptics } from '@/platform/haptics/haptics';

import { PrimaryButton } from './buttons';
import { IconButton } from './icon-button';
import { Segmented } from './segmented';
import { CheckRow, Chip, Toggle } from './selection';
import { SosButton } from './sos-button';

// Lets controls that ask for screen focus render without a navigator; the answer is always yes.
vi.mock('expo-router', () => ({ useIsFocused: () => true }));

// Without this, earlier renders would stay in the document and `getByRole` would fail on finding
// several buttons.
afterEach(cleanup);

describe('what a control tells and does', () => {
  const options = [
    { key: 'new', label: 'Новые' },
    { key: 'all', label: 'Все' },
  ];
  // Each row holds a name, a render function, the role query and the arguments expected after one
  // click. A switch that is on must report `false`, and the empty list means a call with no
  // arguments at all.
  const cases: [string, (heard: (value?: unknown) => void) => ReactElement, object, unknown[]][] = [
    [
      'Segmented, its chosen cell',
      (heard) => <Segmented options={options} value="all" onChange={heard} />,
      { role: 'radio', name: 'Все', checked: true },
      ['all'],
    ],
    [
      'Toggle',
      (heard) => <Toggle value onChange={heard} accessibilityLabel="Звук" />,
      { role: 'switch', name: 'Звук', checked: true },
      [false],
    ],
    [
      'CheckRow',
      (heard) => <CheckRow label="Согласен" checked={false} onChange={heard} />,
      { role: 'checkbox', name: 'Согласен', checked: false },
      [true],
    ],
    [
      'Chip',
      (heard) => <Chip label="20 Ач" selected={false} onPress={heard} />,
      { role: 'button', name: '20 Ач' },
      [],
    ],
  ];
  it.each(cases)('%s', (_name, control, { role, ...state }: { role?: string }, values) => {
    const heard = vi.fn();
    render(control(heard));
    fireEvent.click(screen.getByRole(role ?? '', state));
    expect(heard).toHaveBeenCalledExactlyOnceWith(...values);
  });
});

it('a busy button keeps its name and takes no press', () => {
  const onPress = vi.fn();
  render(<PrimaryButton busy title="Отправить" onPress={onPress} />);
  const button = screen.getByRole('button', { name: 'Отправить', busy: true });
  fireEvent.click(button);
  expect(button.getAttribute('aria-disabled')).toBe('true');
  expect(onPress).not.toHaveBeenCalled();
});

// The counts add up over both renders: the first click gives one press and no tick, the second
// brings them to two and one.
it('a muted SOS button still answers, only without the tick', () => {
  const tick = vi.spyOn(haptics, 'selection');
  const onPress = vi.fn();
  const { rerender } = render(<SosButton muted label="SOS" onPress={onPress} />);
  fireEvent.click(screen.getByRole('button'));
  expect([onPress.mock.calls.length, tick.mock.calls.length]).toEqual([1, 0]);
  rerender(<SosButton label="SOS" onPress={onPress} />);
  fireEvent.click(screen.getByRole('button'));
  expect([onPress.mock.calls.length, tick.mock.calls.length]).toEqual([2, 1]);
});

it('an icon that does nothing is no button', () => {
  render(<IconButton />);
  expect(screen.queryByRole('button')).toBeNull();
});

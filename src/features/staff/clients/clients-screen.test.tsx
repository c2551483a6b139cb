/*
 * Renders the client list screen and the card sheet with the network and the heavy native parts
 * replaced. The panel and client stores are real, so each case sets the permissions and filters it
 * needs before rendering. The checks cover what a pull requests, where a member without access is
 * sent, and that cards of different riders don't mix.
 */
import type { AdminMe, ClientList } from '@tavo/contract/schemas/staff';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { panel } from '../panel/panel';
import { ClientCardSheet } from './client-card-sheet';
import { clients } from './clients';
import { ClientsScreen } from './clients-screen';

const request = vi.hoisted(() => vi.fn<(path: string) => Promise<unknown>>());
vi.mock('@/core/http/request', () => ({ request }));
vi.mock('@/core/session/session', () => ({
  session: { authorized: (call: (token: string) => unknown) => call('token') },
}));
vi.mock('@/core/session/on-session-change', () => ({ resetOnSessionChange() {} }));
// Renders the target path as text, so a redirect can be read from the container.
vi.mock('expo-router', () => ({ Redirect: ({ href }: { href: string }) => href }));
vi.mock('@gorhom/bottom-sheet', () => ({}));
vi.mock('react-native-svg', () => ({}));
vi.mock('@/ui/controls/selection', () => ({}));
// Ignores visible and always renders the children, so a closed sheet's content can still be
// examined.
vi.mock('@/ui/sheets/sheet', () => ({
  AppSheet: ({ children }: { children: unknown }) => children,
}));
vi.mock('./components/client-filters', () => ({ ClientFilters: () => null }));
vi.mock('../frame/use-staff-back-exit', () => ({ useStaffBackExit() {} }));
// A browser has no pull gesture: a button stands for it.
vi.mock('../frame/staff-frame', () => ({
  StaffListScreen: (props: { refreshControl: ReactElement<RefreshControlProps> }) => (
    <button onClick={props.refreshControl.props.onRefresh}>pull</button>
  ),
}));

const allow = (...actions: string[]) =>
  panel.store.setState({ me: { role: 'manager', actions } as AdminMe });

// Unmounts first, then empties the shared store and the request. The panel store isn't reset,
// which is why each case calls allow itself.
afterEach(() => {
  cleanup();
  clients.reset();
  request.mockReset();
});

it('loads the search and the tab that it was left with when the list is pulled', async () => {
  allow('viewRiders');
  clients.store.setState({ query: 'a ', tab: 'overdue' });
  request.mockResolvedValue({ items: [], syncedAt: null } as Partial<ClientList>);
  render(<ClientsScreen />);
  // The async act lets the load settle before the request is examined. The space after "a" must
  // arrive as %20, so the query is sent as it was left, untrimmed.
  await act(async () => fireEvent.click(screen.getByText('pull')));
  expect(request.mock.calls[0]?.[0]).toBe('/admin/clients?q=a%20&tab=overdue');
});

// Neither member has viewRiders; the one who manages bookings lands on the tickets, the one with
// no permission on the general page.
it.each([
  [['manageBookings'], '/tickets'],
  [[], '/more'],
])('sends a member with only %o to %s', (actions, path) => {
  allow(...actions);
  expect(render(<ClientsScreen />).container.textContent).toBe(path);
});

it("never shows one client's card under another's id", async () => {
  allow();
  const rider = { name: 'Орлов Максим', phone: '', rent: {}, consents: {}, bikeId: null };
  // Only rider 1 gets an answer. Any other request stays pending, so a name on screen after the
  // switch could only come from the old card.
  request.mockImplementation((path) =>
    path === '/admin/riders/1' ? Promise.resolve({ rider, tickets: [] }) : new Promise(() => {}),
  );
  const { rerender } = render(<ClientCardSheet riderId="1" onClose={() => {}} />);
  await screen.findByText(rider.name);

  // Closing passes null, yet the name must remain, as the sheet keeps its last card while it goes
  // away.
  rerender(<ClientCardSheet riderId={null} onClose={() => {}} />);
  expect(screen.queryByText(rider.name)).not.toBeNull();
  rerender(<ClientCardSheet riderId="2" onClose={() => {}} />);
  expect(screen.queryByText(rider.name)).toBeNull();
});

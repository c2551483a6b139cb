/*
 * Tests the clients store against a fake fetch whose answers each test releases by hand. Because
 * every call stays pending until then, a test can choose the order in which requests finish and
 * inspect the state in between. The cases cover overtaken searches, resets, news, bursts and what
 * is kept between loads.
 */
import type { ClientList } from '@tavo/contract/schemas/staff';
import { afterEach, expect, it, vi } from 'vitest';
import { createClients } from './clients-store';

afterEach(() => void vi.useRealTimers());

/**
 * Builds a fresh store for each test. Every fetch is appended to calls with its search and its two
 * ways to finish, so calls[0] is the oldest request.
 */
function setUp() {
  const calls: { query: string; tab: string; answer(): void; fail(): void }[] = [];
  const clients = createClients({
    authorized: (call) => call('token'),
    fetch: (_token, query, tab) =>
      new Promise((resolve, reject) => {
        // Only the key is filled, and it repeats the query, so an expectation can tell which
        // search the rows came from.
        const list = { items: [{ key: query }] } as ClientList;
        calls.push({
          query,
          tab,
          answer: () => resolve(list),
          fail: () => reject(new TypeError()),
        });
      }),
  });
  return { clients, calls, state: clients.store.getState };
}

it('shows the newest search whichever is answered last, and nothing after a reset', async () => {
  const { clients, calls, state } = setUp();
  // Three searches start at once and are then settled newest first. The failure and the late
  // answer that follow must leave the newest rows in place.
  const loads = ['и', 'ив', 'иван'].map((query) => clients.load({ query }));
  calls[2]?.answer();
  calls[1]?.fail();
  calls[0]?.answer();
  await Promise.all(loads);
  expect(state()).toMatchObject({ status: 'ready', list: { items: [{ key: 'иван' }] } });

  const late = clients.load({ query: 'орл', tab: 'rent' });
  clients.reset();
  calls[3]?.answer();
  await late;
  expect(state()).toMatchObject({ status: 'idle', query: '', tab: 'all', list: null });
});

it('follows news once a list was asked for, and keeps it when that fails', async () => {
  const { clients, calls, state } = setUp();
  // Nothing has been asked for yet, so this sends no request, and calls[0] below belongs to the
  // load after it.
  await clients.refresh();
  const first = clients.load({ query: 'орл' });
  calls[0]?.answer();
  await first;

  const news = clients.refresh();
  calls[1]?.fail();
  await news;
  expect(state()).toMatchObject({
    status: 'ready',
    list: { items: [{ key: 'орл' }] },
    error: { code: 'unknown' },
  });
  expect(calls.map(({ query }) => query)).toEqual(['орл', 'орл']);
});

it('asks twice, not twenty times, for twenty changes in half a second', async () => {
  vi.useFakeTimers();
  const { clients, calls } = setUp();
  const first = clients.load();
  calls[0]?.answer();
  await first;

  // Twenty rounds of 25 ms make 500 ms. Each round answers the latest call, so no pending request
  // is what holds the others back.
  for (let change = 0; change < 20; change++) {
    void clients.refresh();
    calls.at(-1)?.answer();
    await vi.advanceTimersByTimeAsync(25);
  }
  // One call is the first load and the other the first piece of news. The rest of the burst adds a
  // single call later, which makes three.
  expect(calls).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(5000);
  expect(calls).toHaveLength(3);
});

it('loads the search and the tab that it was left with when the list is pulled', async () => {
  const { clients, calls } = setUp();
  const first = clients.load({ query: 'a ', tab: 'overdue' });
  calls[0]?.answer();
  await first;
  // No argument is given, so the held search is sent as it was, trailing space included.
  void clients.load();
  expect(calls[1]).toMatchObject({ query: 'a ', tab: 'overdue' });
});

it('counts the rows of another search as absent, and keeps those of the same', async () => {
  const { clients, calls, state } = setUp();
  const first = clients.load({ query: 'орл' });
  calls[0]?.answer();
  await first;
  void clients.load({ query: 'орл' });
  expect(state()).toMatchObject({ status: 'ready', list: { items: [{ key: 'орл' }] } });
  // Only the tab changes, yet the rows are dropped at once while the query stays.
  void clients.load({ tab: 'rent' });
  expect(state()).toMatchObject({ status: 'loading', query: 'орл', tab: 'rent', list: null });
});

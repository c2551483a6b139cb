/*
 * Runs the workshop store against a mocked API and checks what it holds when answers are late,
 * lost or refused. Each test starts from loaded, which has done one load already, and then changes
 * the mocks for the calls to come. Call counts therefore include that first load. The lost answers
 * are ApiErrors with status 0 and the code 'network'.
 */
import type { RiderTicket } from '@tavo/contract/schemas/tickets';
import { expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { EARLIER_ARRIVED } from '@/core/send-once';
import { ticketOf } from './visit-testing';
import type { WorkshopApi } from './visits-api';
import { createWorkshop } from './visits-store';

/**
 * Its text is the trimmed form of what book sends, so the store can recognise it as the booking it
 * made.
 */
const BOOKED = ticketOf({}, { text: 'скрипят' });
const { slotAt } = BOOKED.booking;
const pageOf = (...items: RiderTicket[]) => ({ items, nextCursor: null });

async function loaded(...tickets: RiderTicket[]) {
  const api = {
    mine: vi.fn<WorkshopApi['mine']>(async () => pageOf(...tickets)),
    busy: vi.fn<WorkshopApi['busy']>(async () => ({ busy: [] })),
    create: vi.fn<WorkshopApi['create']>(async () => BOOKED),
    cancel: vi.fn<WorkshopApi['cancel']>(async () => ticketOf({ status: 'cancelled' })),
  };
  const workshop = createWorkshop({ api, authorized: (call) => call('token') });
  await workshop.load();
  const book = () => workshop.create(['Тормоза'], ' скрипят ', slotAt);
  return { api, workshop, book, state: workshop.store.getState };
}

/**
 * A promise that the test settles by hand, to fix the order in which answers arrive. The executor
 * runs at once, so the returned answer is already the real resolve.
 */
function held<T>() {
  let answer: (value: T) => void = () => {};
  return { promise: new Promise<T>((resolve) => (answer = resolve)), answer };
}

it('shares a load, but runs it again for news', async () => {
  const { api, workshop } = await loaded();
  await Promise.all([workshop.load(), workshop.load()]);
  // One call from loaded and one that both loads share.
  expect(api.mine).toHaveBeenCalledTimes(2);
  await Promise.all([workshop.load(), workshop.refresh()]);
  // The refresh does not join the load under way, so this step adds two calls.
  expect(api.mine).toHaveBeenCalledTimes(4);
});

it('keeps a booking that an older load knows nothing of', async () => {
  const { api, workshop, book, state } = await loaded();
  const old = held<ReturnType<typeof pageOf>>();
  // The load under way gets the held, outdated page, and later ones get the page with the booking.
  api.mine.mockReturnValueOnce(old.promise).mockResolvedValue(pageOf(BOOKED));
  const load = workshop.load();
  await book();
  // Subscribed after the booking is in the list, so a length of 0 would mean that the old page had
  // wiped it, even for a moment.
  const lengths: number[] = [];
  workshop.store.subscribe(({ tickets }) => lengths.push(tickets.length));
  old.answer(pageOf());
  await load;
  expect(lengths).not.toContain(0);
  expect(state().tickets).toEqual([BOOKED]);
  expect(api.create).toHaveBeenCalledWith('token', {
    reasons: ['Тормоза'],
    text: 'скрипят',
    slotAt,
  });
});

it('lists a booking once, in its later state, when its event was faster than its answer', async () => {
  const { api, workshop, book, state } = await loaded();
  // Both tickets have the id 'ticket', so the late answer finds its booking in the list already
  // and must not replace the confirmed one.
  const [slow, taken] = [held<RiderTicket>(), ticketOf({ status: 'confirmed' })];
  api.create.mockReturnValue(slow.promise);
  api.mine.mockResolvedValue(pageOf(taken));
  const booking = book();
  await workshop.refresh();
  slow.answer(BOOKED);
  await booking;
  expect(state().tickets).toEqual([taken]);
});

it('looks for a booking whose answer was lost, and fails only if it is not there', async () => {
  const earlier = ticketOf({ status: 'cancelled' }, { id: 'earlier' });
  const { api, book, state } = await loaded(earlier);
  // Each create fails from here on, so the second book can only succeed by finding the booking
  // among the tickets.
  api.create.mockRejectedValue(new ApiError(0, 'network'));
  await expect(book()).rejects.toMatchObject({ code: 'network' });
  api.mine.mockResolvedValue(pageOf(BOOKED, earlier));
  await book();
  expect(state().tickets).toEqual([BOOKED, earlier]);
});

it('takes no corrected booking for the earlier one, which the park has', async () => {
  const { api, workshop, book, state } = await loaded();
  api.create.mockRejectedValueOnce(new ApiError(0, 'network'));
  await expect(book()).rejects.toMatchObject({ code: 'network' });
  api.mine.mockResolvedValue(pageOf(BOOKED));
  // The listed ticket is open but has other reasons and another text. It counts as the earlier
  // try, and the corrected booking is not sent.
  await expect(workshop.create(['Цепь'], '', slotAt)).rejects.toMatchObject({
    code: EARLIER_ARRIVED,
  });
  expect(api.create).toHaveBeenCalledOnce();
  expect(state().tickets).toEqual([BOOKED]);
});

it('books anew when the park has refused the lost booking since', async () => {
  const { api, workshop, book } = await loaded();
  api.create.mockRejectedValueOnce(new ApiError(0, 'network'));
  await expect(book()).rejects.toMatchObject({ code: 'network' });
  // The fields match what was sent, but a rejected booking is closed and can't stand for the new
  // one, so create runs again.
  api.mine.mockResolvedValue(pageOf(ticketOf({ status: 'rejected' }, { text: 'скрипят' })));
  await workshop.load();
  await book();
  expect(api.create).toHaveBeenCalledTimes(2);
});

it('looks for a cancellation whose answer was lost, too', async () => {
  const { api, workshop, state } = await loaded(BOOKED);
  const cancelled = ticketOf({ status: 'cancelled' });
  api.cancel.mockRejectedValue(new ApiError(0, 'network'));
  await expect(workshop.cancel(BOOKED.id)).rejects.toMatchObject({ code: 'network' });
  // The first try failed although the ticket was still listed as pending; now the park lists it as
  // cancelled.
  api.mine.mockResolvedValue(pageOf(cancelled));
  await workshop.cancel(BOOKED.id);
  expect(state().tickets).toEqual([cancelled]);
  expect(api.cancel, 'it is looked for before the next try').toHaveBeenCalledOnce();
});

it('knows the taken time before it tells of the refusal', async () => {
  const { api, book, state } = await loaded();
  api.create.mockRejectedValue(new ApiError(409, 'slot_taken'));
  // The busy times are loaded again before the refusal reaches the caller, so the state already
  // has the taken slot when book rejects. This answer names neither hours nor a rental bike, and
  // both become null.
  api.busy.mockResolvedValue({ busy: [slotAt] });
  await expect(book()).rejects.toMatchObject({ code: 'slot_taken' });
  expect(state()).toMatchObject({ tickets: [], busy: [slotAt], hours: null, hasRentalBike: null });
});

it('keeps what it has when a reload fails', async () => {
  const { api, workshop, state } = await loaded(BOOKED);
  // Tickets and busy times are fetched together, so one failure fails the load. The old tickets
  // and the 'ready' status stay, with the error beside them.
  api.busy.mockRejectedValue(new Error('broken'));
  await workshop.load();
  expect(state()).toMatchObject({ status: 'ready', tickets: [BOOKED], error: { code: 'unknown' } });
});

it('gives the next rider nothing of a booking under way', async () => {
  const { api, workshop, book, state } = await loaded();
  api.busy.mockResolvedValue({ busy: [slotAt] });
  const booking = book();
  // The reset comes while create is under way. Its answer then belongs to an outdated state: no
  // ticket is added, and the busy times are not fetched for the next rider.
  workshop.reset();
  await booking;
  expect(state()).toMatchObject({ status: 'idle', tickets: [], busy: [] });
});

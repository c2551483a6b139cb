/*
 * Drives `useLoad` and `useLoadOf` with promises that the tests mostly end by hand, so that
 * answers can come late, out of order or after the screen has moved on. `openScreen` collects its
 * loads in the order they began, and an index into that list names the one to end. The live ticks
 * are the real ones, while `expo-router` is mocked and `view` decides whether the screen has
 * focus. `view` is shared by the whole file, so a test that hides the screen has to show it again.
 */
import { act, render, renderHook } from '@testing-library/react';
import { MINUTE_MS, nskMoment } from '@tavo/domain/park-time';
import { expect, onTestFinished, test, vi } from 'vitest';
import { ApiError } from './http/api-error';
import { countLiveEvent, useLiveTick } from './live/ticks';
import { useLoad, useLoadOf } from './use-load';

/**
 * `vi.mock` is lifted above the imports, so what its factory reads has to be hoisted as well.
 */
const view = vi.hoisted(() => ({ isSeen: true }));
vi.mock('expo-router', () => ({
  useNavigation: () => null,
  useIsFocused: () => view.isSeen,
}));

/** A screen whose loads end when the test says so. */
function openScreen(merge?: (previous: string | null, fresh: string) => string) {
  const loads: { key: string; end(data: string | null): void; fail(error: unknown): void }[] = [];
  const screen = renderHook(
    ({ key }) =>
      useLoad<string | null>(
        () => new Promise((end, fail) => loads.push({ key, end, fail })),
        key,
        merge as (previous: string | null, fresh: string | null) => string | null,
      ),
    { initialProps: { key: 'a' } },
  );
  const load = (index: number) => loads[index]!;
  return {
    ...screen,
    loads,
    end: (index: number, data: string | null) => act(async () => load(index).end(data)),
    fail: (index: number, error: unknown) => act(async () => load(index).fail(error)),
    // Not awaited inside `act`: the promise of `reload` ends with the load, which the test ends
    // later, so waiting here would hang.
    reload: () => act(async () => void screen.result.current.reload()),
    shown: () => {
      const { status, data, error } = screen.result.current;
      return [status, data, error];
    },
  };
}

test('only the newest of several loads counts', async () => {
  const { end, reload, shown } = openScreen();
  expect(shown()).toEqual(['loading', null, null]);
  await reload();
  await end(1, 'second');
  // Load 1 was the newest and has ended, so `isLoading` is false and this late answer is dropped.
  await end(0, 'first');
  expect(shown()).toEqual(['ready', 'second', null]);
});

test('a new key keeps the old data on screen until its own arrive', async () => {
  const { end, loads, rerender, reload, shown } = openScreen();
  await end(0, 'of a');
  await reload();
  rerender({ key: 'b' });
  // Both keys belong to the same subject, but data are on screen already, so the overtaken answer
  // changes nothing.
  await end(1, 'late of a');
  expect(shown()).toEqual(['ready', 'of a', null]);
  await end(2, 'of b');
  expect(shown()).toEqual(['ready', 'of b', null]);
  expect(loads.map(({ key }) => key)).toEqual(['a', 'a', 'b']);
});

test('a failure keeps what was there, and the next load forgets it', async () => {
  const { end, fail, reload, shown } = openScreen();
  await fail(0, 'broken');
  expect(shown()).toEqual(['error', null, 'broken']);
  await reload();
  expect(shown()).toEqual(['loading', null, null]);
  await end(1, 'data');
  await reload();
  await fail(2, 'broken');
  // The success of load 1 has cleared the earlier failure, so this one shows above the data just
  // because it doesn't count as unanswered; an unanswered one would be held back until it repeats.
  expect(shown()).toEqual(['error', 'data', 'broken']);
  await reload();
  expect(shown()).toEqual(['ready', 'data', null]);
});

test('a change on screen isn’t undone by a load that began before it', async () => {
  const { end, reload, result, shown } = openScreen();
  await end(0, 'data');
  await reload();
  // With load 1 under way, `updateData` starts load 2 at once. That makes load 1 an overtaken one,
  // and its answer can't replace the changed data.
  act(() => result.current.updateData((data) => `${data}, changed`));
  await end(1, 'older data');
  expect(shown()).toEqual(['ready', 'data, changed', null]);
  // What the dropped answer would have told is asked for again.
  await end(2, 'newer data');
  expect(shown()).toEqual(['ready', 'newer data', null]);
  act(() => result.current.updateData(() => null));
  expect(shown()).toEqual(['ready', 'newer data', null]);
});

test('a change that finds nothing to change leaves the load running', async () => {
  const { end, result, shown } = openScreen();
  // Nothing has loaded, so the update gets null and gives null back: `updateData` returns before
  // it touches the state or starts another load.
  act(() => result.current.updateData((data) => data && `${data}, changed`));
  await end(0, 'data');
  expect(shown()).toEqual(['ready', 'data', null]);
});

test('fresh data may be merged into what is shown', async () => {
  // The first merge gets null for `previous`, hence the fallback: '' and 'a' make 'a', then 'a'
  // and 'b' make 'ab'.
  const { end, reload, shown } = openScreen((previous, fresh) => `${previous ?? ''}${fresh}`);
  await end(0, 'a');
  await reload();
  await end(1, 'b');
  expect(shown()).toEqual(['ready', 'ab', null]);
});

test('news that overtake every load don’t hide that the park keeps silent', async () => {
  const { end, fail, rerender, shown } = openScreen();
  rerender({ key: 'b' });
  // Load 1 is still running, yet the failure of the overtaken load 0 is told, since there are no
  // data it could disturb.
  await fail(0, 'no answer');
  expect(shown()).toEqual(['error', null, 'no answer']);
  await end(1, 'of b');
  expect(shown()).toEqual(['ready', 'of b', null]);
});

test('news that overtake every load don’t keep the screen empty', async () => {
  const { end, fail, rerender, shown } = openScreen();
  // Four new keys start loads 1 to 4, so load 4 is the newest. The answer of load 1 fills the
  // empty screen and takes the failure away; that of load 2 then finds data and is ignored.
  for (const key of ['b', 'c', 'd', 'e']) rerender({ key });
  await fail(0, 'no answer');
  await end(1, 'of b');
  expect(shown()).toEqual(['ready', 'of b', null]);
  await end(2, 'of c');
  expect(shown()).toEqual(['ready', 'of b', null]);

  // What the park has deleted doesn't come back with an older answer.
  const gone = new ApiError(404, 'not_found');
  // The newest load ends here and clears the data. Load 3 then meets an empty screen, but with no
  // load running any more an overtaken answer doesn't count.
  await fail(4, gone);
  await end(3, 'of d');
  expect(shown()).toEqual(['error', null, gone]);
});

test('a load without a tick follows a stream that opens anew', async () => {
  const { end, shown } = openScreen();
  await end(0, 'old');
  // The key stays the same; the count behind `useLiveTick()` inside the hook changes, which runs
  // the loading effect again.
  act(() => countLiveEvent('ready'));
  await end(1, 'new');
  expect(shown()).toEqual(['ready', 'new', null]);
});

test('a hidden screen hears of a stream that opens anew when it is seen again', async () => {
  const { loads, end, shown, rerender } = openScreen();
  await end(0, 'old');
  view.isSeen = false;
  rerender({ key: 'a' });
  act(() => countLiveEvent('ready'));
  // Two events while hidden come to one load on return, because the effect sees one changed tick,
  // however far it has moved.
  act(() => countLiveEvent('ready'));
  expect(loads).toHaveLength(1);

  view.isSeen = true;
  rerender({ key: 'a' });
  await end(1, 'new');
  expect(shown()).toEqual(['ready', 'new', null]);
  expect(loads).toHaveLength(2);
});

test('a screen that is gone loads nothing', async () => {
  const { loads, result, unmount } = openScreen();
  unmount();
  // Unmounting has set `isMounted` to false, so `reload` returns before it calls the fetcher.
  await result.current.reload();
  expect(loads).toHaveLength(1);
});

test('nothing of one subject is ever shown under another', async () => {
  const loads: { end(data: string): void; fail(error: unknown): void }[] = [];
  // Filled during render, so a single frame with another subject's data would add an entry.
  // Repeated frames collapse, and the set keeps the order of first appearance.
  const drawn = new Set<string>();
  const { result, rerender } = renderHook(
    ({ subject, tick }) => {
      const fetcher = () => new Promise<string>((end, fail) => loads.push({ end, fail }));
      const load = useLoadOf(subject, fetcher, tick);
      drawn.add(`${subject}: ${load.status} ${load.data}`);
      return load;
    },
    { initialProps: { subject: 'new', tick: 0 } },
  );
  await act(async () => loads[0]!.end('new ones'));
  rerender({ subject: 'new', tick: 1 });
  expect(result.current.data).toBe('new ones');

  // This `updateData` is bound to the subject 'new'. Called once 'issued' is on screen, it finds
  // another subject in `latest` and does nothing.
  const { updateData: updateNew } = result.current;
  rerender({ subject: 'issued', tick: 1 });
  act(() => updateNew(() => 'a changed new one'));
  // Load 1 began for 'new' and is overtaken by load 2 for 'issued'; though the screen is empty,
  // the differing subject keeps its answer out.
  await act(async () => loads[1]!.end('late new ones'));
  await act(async () => loads[2]!.fail('broken'));
  rerender({ subject: 'cancelled', tick: 1 });

  expect([...drawn]).toEqual([
    'new: loading null',
    'new: ready new ones',
    'issued: loading null',
    'issued: error null',
    'cancelled: loading null',
  ]);
});

test('a record that the park has deleted leaves the screen', async () => {
  const { end, fail, reload, shown } = openScreen();
  await end(0, 'client');
  await reload();
  const gone = new ApiError(404, 'not_found');
  await fail(1, gone);
  expect(shown()).toEqual(['error', null, gone]);
});

test('a screen and its part load once for a new day', async () => {
  // One second before the park's midnight; the two minutes below leave room for the day to turn at
  // a minute's tick after midnight rather than at midnight itself.
  vi.useFakeTimers({ now: nskMoment('2026-03-12', 0) - 1000 });
  onTestFinished(() => void vi.useRealTimers());
  const fetcher = vi.fn(async () => 'figures');
  function Part({ tick }: { tick: number }) {
    useLoad(fetcher, tick);
    return null;
  }
  function Screen() {
    return <Part tick={useLiveTick('workshop.updated')} />;
  }
  render(<Screen />);
  await act(() => vi.advanceTimersByTimeAsync(2 * MINUTE_MS));
  // Once on mounting and once for the new day. `Part` gets the day twice, through its `tick` and
  // through the hook's own live tick; were the two told in separate renders, the effect would run
  // a third time.
  expect(fetcher).toHaveBeenCalledTimes(2);
});

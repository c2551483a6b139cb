/*
 * Runs `createFreshLoad` on fetches that end only when a test settles them, and checks the order
 * of what follows in one diary. `answer` and `refuse` take the index of a fetch in `asked`, so
 * that fetch must have begun before they are called.
 */
import { expect, test } from 'vitest';
import { createFreshLoad } from './fresh-load';
import { settled } from './session/session-testing';

/** Loads that end when the test says so, and a diary of what came of them. */
function setUp() {
  const asked: { resolve(answer: string): void; reject(error: string): void }[] = [];
  const diary: string[] = [];
  const loads = createFreshLoad<string>({
    fetch: () => new Promise((resolve, reject) => asked.push({ resolve, reject })),
    take: (answer) => diary.push(`took ${answer}`),
    fail: (error) => diary.push(`failed ${String(error)}`),
  });
  const end = (how: 'resolve' | 'reject') => (index: number, value: string) => {
    asked[index]![how](value);
    return settled();
  };
  // Logs the name once the promise resolves; `take` runs before the waiters are released, so
  // "took" comes first.
  const watch = (name: string, call: Promise<void>) => void call.then(() => diary.push(name));
  return { loads, asked, diary, watch, answer: end('resolve'), refuse: end('reject') };
}

// Fetch 1 begins when fetch 0 ends, before the second news, so that news waits for fetch 2.
test('steady news starve nobody, and each waits for a load begun after it', async () => {
  const { loads, asked, diary, watch, answer } = setUp();
  watch('loaded', loads.load());
  watch('first news', loads.refresh());
  await answer(0, 'a');
  watch('second news', loads.refresh());
  await answer(1, 'b');
  await answer(2, 'c');
  expect(diary).toEqual(['took a', 'loaded', 'took b', 'first news', 'took c', 'second news']);
  expect(asked).toHaveLength(3);
});

// An outdated round tells neither `take` nor `fail` and hands its waiters on, so "loaded" waits
// for the second fetch.
test.each(['answer', 'refuse'] as const)(
  'after a change of our own the load runs again, whether they %s',
  async (ending) => {
    const test = setUp();
    test.watch('loaded', test.loads.load());
    test.loads.outdate();
    await test[ending](0, 'old');
    await test.answer(1, 'new');
    expect(test.diary).toEqual(['took new', 'loaded']);
  },
);

test('a load that fails after news runs again', async () => {
  const { loads, diary, watch, answer, refuse } = setUp();
  void loads.load();
  watch('news', loads.refresh());
  await refuse(0, 'once');
  await answer(1, 'a');
  expect(diary).toEqual(['failed once', 'took a', 'news']);
});

// The dropped round still releases its waiters. It must not clear `running`, or the third `load`
// would begin a fetch of its own in place of joining the second.
test('a reset drops the answer and the news, and leaves the next load alone', async () => {
  const { loads, asked, diary, watch, answer } = setUp();
  void loads.load();
  watch('news', loads.refresh());
  loads.reset();
  void loads.load();
  await answer(0, 'old');
  void loads.load();
  await answer(1, 'new');
  expect(diary).toEqual(['news', 'took new']);
  expect(asked).toHaveLength(2);
});

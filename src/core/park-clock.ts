import type { HttpAnswer } from '@/platform/http/http-fetch.types';
import type { KeyValueStore } from '@/platform/storage/storage.types';
import { quietly } from './quietly';

/** The park's servers differ a little, and a clock that keeps jumping is worse than a small error. */
export const TOLERANCE_MS = 5_000;
/** `Date` names whole seconds. */
const GRAIN_MS = 1_000;
const STORAGE_KEY = 'tavo.clockOffset';

interface ParkClockDependencies {
  storage: Pick<KeyValueStore, 'getItem' | 'setItem'>;
  phoneNow?: () => number;
  /** Nobody can set it, but it stands while the phone sleeps. */
  steadyNow?: () => number;
}

export type ParkClock = ReturnType<typeof createParkClock>;

/** Tells the park's time on a phone whose own clock may be wrong, or be set while the app runs. */
export function createParkClock({
  storage,
  phoneNow = () => Date.now(),
  steadyNow = () => performance.now(),
}: ParkClockDependencies) {
  const moment = () => ({ phone: phoneNow(), steady: steadyNow() });
  const since = ({ phone, steady }: ReturnType<typeof moment>) =>
    Math.max(phoneNow() - phone, steadyNow() - steady);
  /** The phone was set since, or it has slept: nobody can tell which. */
  const isDoubtful = ({ phone, steady }: ReturnType<typeof moment>) =>
    Math.abs(phoneNow() - phone - (steadyNow() - steady)) > TOLERANCE_MS;

  /** The park's time at one moment; null until it is known. */
  let known: { time: number; at: ReturnType<typeof moment> } | null = null;
  let keptOffset = 0;
  /** By an answer of this run. */
  let isConfirmed = false;
  const listeners = new Set<(correctionMs: number) => void>();

  const now = () => (known ? Math.round(known.time + since(known.at)) : phoneNow());

  const isGuess = () => !known || !isConfirmed || isDoubtful(known.at);

  function setTo(time: number, wasGuess = false) {
    const correction = time - now();
    known = { time, at: moment() };
    if (!wasGuess && Math.abs(correction) <= TOLERANCE_MS) return;
    for (const listener of [...listeners]) listener(correction);
  }

  /** Call it as a request leaves; what it returns takes the headers of the park's answer. */
  function ask() {
    const sent = moment();
    return (headers: HttpAnswer['headers']) => {
      const earliest = Date.parse(headers.get('date') ?? '');
      const isFromCache = Number(headers.get('age')) > 0;
      if (Number.isNaN(earliest) || isFromCache || isDoubtful(sent)) return;
      const wasGuess = isGuess();
      const latest = earliest + GRAIN_MS + since(sent);
      const expected = now();
      const isRight = expected >= earliest - TOLERANCE_MS && expected <= latest + TOLERANCE_MS;
      // Ahead of the park, "now" would be a plan for the future there.
      setTo(isRight ? expected : earliest, wasGuess);
      isConfirmed = true;
      keepOffset(now() - phoneNow());
    };
  }

  function keepOffset(offset: number) {
    if (Math.abs(offset - keptOffset) <= TOLERANCE_MS) return;
    keptOffset = offset;
    void quietly(() => storage.setItem(STORAGE_KEY, String(offset)));
  }

  /** For a start without a network: takes the phone to be as wrong as it was last time. */
  async function restore(): Promise<void> {
    const offset = Number(await quietly(() => storage.getItem(STORAGE_KEY)));
    if (known || !Number.isFinite(offset)) return;
    keptOffset = offset;
    setTo(phoneNow() + offset);
  }

  /** Calls `listener` whenever the clock was put right, or a guess confirmed; gives back the way to stop. */
  function onSet(listener: (correctionMs: number) => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  return { now, isGuess, ask, restore, onSet };
}

import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { session } from '@/core/session/session';

/** The sign-in requests of a screen, one at a time. Leaving the screen gives up the one under way. */
export function useLoginAttempt<Kind extends string>() {
  const [running, setRunning] = useState<Kind | null>(null);
  const held = useRef<number | null>(null);

  useFocusEffect(
    useCallback(
      () => () => {
        if (held.current === null) return;
        session.cancelLoginAttempt(held.current);
        held.current = null;
        setRunning(null);
      },
      [],
    ),
  );

  /**
   * Answers whether the request led to the next step. Fails with the server's failure, unless the
   * attempt was given up: then nobody waits for it.
   */
  async function run(kind: Kind, request: (attempt: number) => Promise<unknown>): Promise<boolean> {
    if (held.current !== null) return false;
    const attempt = session.beginLoginAttempt();
    held.current = attempt;
    setRunning(kind);
    const isHeld = () => held.current === attempt;
    const isWanted = () => isHeld() && session.isLoginAttemptCurrent(attempt);
    try {
      await request(attempt);
      return isWanted();
    } catch (error) {
      if (isWanted()) throw error;
      return false;
    } finally {
      // Before the caller opens the next screen, or leaving this one would cancel the step just won.
      if (isHeld()) {
        held.current = null;
        setRunning(null);
      }
    }
  }

  return { running, run };
}

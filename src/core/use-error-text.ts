import { useCallback, useEffect, useState } from 'react';
import { ApiError } from './http/api-error';
import { messageFor } from './messages';
import { parkNow } from './park-now';

type FailureText = (failure: unknown) => string;

/** A wait that the park asks for. */
interface Wait {
  /** By the park's clock: the phone's may be set back meanwhile. */
  endsAt: number;
  textAt: (secondsLeft: number) => string;
}

/**
 * What went wrong, in the screen's own words or in those for a failure. A wait in them counts down,
 * and its end takes them away. The functions never change.
 */
export function useErrorText(initial: string | null = null) {
  const [error, setText] = useState(initial);
  const [wait, setWait] = useState<Wait | null>(null);

  const setError = useCallback((text: string | null) => {
    setText(text);
    setWait(null);
  }, []);

  const tellFailure = useCallback((failure: unknown, textOf: FailureText = messageFor) => {
    setText(textOf(failure));
    setWait(waitIn(failure, textOf));
  }, []);

  useEffect(() => {
    if (wait === null) return undefined;
    const timer = setInterval(() => {
      // Not a count of the ticks: a phone that sleeps has none.
      const secondsLeft = Math.ceil((wait.endsAt - parkNow()) / 1000);
      if (secondsLeft > 0) setText(wait.textAt(secondsLeft));
      else setError(null);
    }, 1000);
    return () => clearInterval(timer);
  }, [wait, setError]);

  return { error, setError, tellFailure };
}

function waitIn(failure: unknown, textOf: FailureText): Wait | null {
  if (!(failure instanceof ApiError) || failure.retryAfterSec === undefined) return null;
  const { status, code, retryAfterSec, detail, fields } = failure;
  return {
    endsAt: parkNow() + retryAfterSec * 1000,
    textAt: (left) => textOf(new ApiError(status, code, left, detail, fields)),
  };
}

/** Runs a transfer with a signal that fires when the time is up, or when `caller` does. */
export async function withTimeLimit<T>(
  ms: number,
  transfer: (signal: AbortSignal) => Promise<T>,
  caller?: AbortSignal,
): Promise<T> {
  const controller = new AbortController();
  const cancel = () => controller.abort();
  const deadline = setTimeout(cancel, ms);
  caller?.addEventListener('abort', cancel);
  try {
    return await transfer(controller.signal);
  } finally {
    clearTimeout(deadline);
    caller?.removeEventListener('abort', cancel);
  }
}

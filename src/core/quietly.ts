/** Runs work whose failure changes nothing for the user; null stands for a failure. */
export async function quietly<T>(task: () => T | Promise<T>): Promise<T | null> {
  try {
    return await task();
  } catch {
    return null;
  }
}

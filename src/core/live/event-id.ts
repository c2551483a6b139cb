/** Which record an event is about, if its data names one. */
export function eventId(data: string | null): string | null {
  try {
    const { id } = JSON.parse(data ?? 'null') as Record<string, unknown>;
    return typeof id === 'string' ? id : null;
  } catch {
    return null;
  }
}

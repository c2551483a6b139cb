/** For data from outside: the server, the park's site, the device's storage. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** What is no record reads as one without fields. */
export const recordOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {});

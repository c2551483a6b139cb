type RequiredKey<T> = { [K in keyof T]-?: undefined extends T[K] ? never : K }[keyof T] & string;
type KeysOfEachForm<T> = T extends unknown ? readonly RequiredKey<T>[] : never;
type RecordKeys<T> = readonly RequiredKey<T>[] | { oneOf: readonly KeysOfEachForm<T>[] };

/**
 * By which keys an answer is known as the one asked for: `['id', 'status']` for a record,
 * `{ oneOf: [[…], […]] }` for a union, `{ each: […] }` for a list. A key that holds null is present.
 */
export type AnswerKeys<T> = [NonNullable<T>] extends [readonly (infer Item)[]]
  ? { each: RecordKeys<Item> }
  : RecordKeys<NonNullable<T>>;

interface CallOptions {
  accessToken: string;
  method?: 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE';
  body?: object;
}

/** The app's JSON client, as far as the API factories of this package use it. */
export interface JsonRequest {
  <T>(path: string, options: CallOptions & { keys: AnswerKeys<T> }): Promise<T>;
  (path: string, options: CallOptions): Promise<unknown>;
}

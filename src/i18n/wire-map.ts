export type WireMap<T = string> = Readonly<Record<string, T>>;

/**
 * Texts keyed by what the server sends. It may send a value that this version doesn't know, so
 * every lookup may be undefined; without a prototype, "constructor" finds nothing either.
 * Only `unknown`, the fallback that some maps bring along, is always there.
 */
export function wireMap<T = string>(
  texts: Record<string, T> & { unknown: T },
): WireMap<T> & { readonly unknown: T };
export function wireMap<T = string>(texts: Record<string, T>): WireMap<T>;
export function wireMap<T>(texts: Record<string, T>): WireMap<T> {
  return Object.assign(Object.create(null) as Record<string, T>, texts);
}

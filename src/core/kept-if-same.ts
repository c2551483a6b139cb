/**
 * Most loads bring what is held already. Keeping the very record then spares every screen that
 * shows it, hidden tabs too, from being drawn anew.
 */
export const keptIfSame = <Data>(held: Data, fresh: Data): Data =>
  JSON.stringify(held) === JSON.stringify(fresh) ? held : fresh;

/** The same for each field of a record, but a failure that comes again is news: it is retried. */
export const keptFields = <State, Fresh extends Partial<State>>(held: State, fresh: Fresh): Fresh =>
  Object.fromEntries(
    Object.entries(fresh).map(([key, value]) => [
      key,
      value instanceof Error ? value : keptIfSame(held[key as keyof State], value),
    ]),
  ) as Fresh;

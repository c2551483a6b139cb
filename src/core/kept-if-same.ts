/**
 * Most loads bring what is held already. Keeping the very record then spares every screen that
 * shows it, hidden tabs too, from being drawn anew.
 */
export const keptIfSame = <Data>(held: Data, fresh: Data): Data =>
  JSON.stringify(held) === JSON.stringify(fresh) ? held : fresh;

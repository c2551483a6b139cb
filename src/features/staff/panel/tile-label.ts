/** Marks what leads somewhere; the mark never wraps onto a line of its own. */
export const tileLabel = (label: string, opens: boolean) => (opens ? `${label}\u00a0›` : label);

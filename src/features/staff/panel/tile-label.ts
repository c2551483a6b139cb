/** Marks what leads somewhere. */
export const tileLabel = (label: string, opens: boolean) => (opens ? `${label} ›` : label);

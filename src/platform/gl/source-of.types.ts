/** What three's loaders take for a built-in file. */
export type SourceOf = (asset: number) => string;

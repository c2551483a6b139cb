export interface Position {
  coords: { latitude: number; longitude: number; accuracy: number | null };
  /** When the phone was there. */
  timestamp: number;
}

export interface Positions {
  /** The last one known, of any age and accuracy. */
  lastKnown(): Promise<Position | null>;
  /** Tells of each new one until it is stopped. */
  watch(onPosition: (position: Position) => void): () => void;
}

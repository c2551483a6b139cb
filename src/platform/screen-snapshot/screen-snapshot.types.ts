export interface ScreenSnapshot {
  /** Takes a picture of the whole screen; gives the address of its file. */
  take(): Promise<string>;
  discard(uri: string): void;
}

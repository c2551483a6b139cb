export interface BackButton {
  /**
   * Hears every press until stopped. The newest listener is asked first; one that returns true
   * keeps the press to itself.
   */
  subscribe(listener: () => boolean): () => void;
  exitApp(): void;
}

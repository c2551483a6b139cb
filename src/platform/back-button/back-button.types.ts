export interface BackButton {
  /**
   * Hears every press until stopped. The newest listener is asked first; one that returns true
   * keeps the press to itself.
   */
  subscribe(listener: () => boolean): () => void;
  /** While a modal is open the presses are its own, and no listener hears them; gives the way out. */
  yieldToModal(): () => void;
  exitApp(): void;
}

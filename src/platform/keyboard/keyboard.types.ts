export interface ScreenKeyboard {
  /**
   * Calls `tell` with each new height above the window's foot, 0 when the keyboard goes; gives back
   * the way to stop.
   */
  subscribe(tell: (height: number) => void): () => void;
}

export interface Haptics {
  /** The light tick of a choice; silent where the device can't. */
  selection(): void;
}

import { selectionAsync } from 'expo-haptics';

/** The light tick of a choice. A phone without a motor just stays silent. */
export function selectionHaptic(): void {
  selectionAsync().catch(() => undefined);
}

/**
 * Returns without doing anything, so a choice gives no tick in a browser.
 */
export function selectionHaptic(): void {}

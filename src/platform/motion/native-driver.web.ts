/**
 * Tells animations to stay in JavaScript, as a browser has no native driver.
 */
export const hasNativeDriver = false;

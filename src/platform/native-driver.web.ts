/**
 * Says that animations have no native driver in a browser and run in JavaScript.
 */
export const hasNativeDriver = false;

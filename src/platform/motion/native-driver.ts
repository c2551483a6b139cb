/** Whether React Native's own animations run outside of JavaScript. */
export const hasNativeDriver = true;

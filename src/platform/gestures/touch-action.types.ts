import type { ViewStyle } from 'react-native';

/** Which drags over a view the system may take for scrolling; the others stay the app's. */
export type TouchAction = (allowed: 'none' | 'pan-y') => ViewStyle;

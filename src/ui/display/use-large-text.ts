import { useWindowDimensions } from 'react-native';

/** From this text size on, half of a phone's line is too little for a long word. */
const LARGE_TEXT = 1.25;

/** Whether what stands side by side had better stand one under the other. */
export const useLargeText = () => useWindowDimensions().fontScale >= LARGE_TEXT;

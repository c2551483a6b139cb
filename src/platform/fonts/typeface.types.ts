import type { TextStyle } from 'react-native';

/** The style that picks one face of the brand's font family. */
export type Typeface = (face: string, weight: TextStyle['fontWeight']) => TextStyle;

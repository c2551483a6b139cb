import type { ViewStyle } from 'react-native';

/** A CSS gradient as the background; with a tile (a CSS size) it repeats, else it fills the view. */
export type BackgroundImage = (gradient: string, tile?: string) => ViewStyle;

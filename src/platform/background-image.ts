import { type ViewStyle } from 'react-native';

/** A CSS gradient as the background; with a tile (a CSS size) it repeats, else it fills the view. */
export function backgroundImage(gradient: string, tile?: string): ViewStyle {
  if (tile === undefined) return { experimental_backgroundImage: gradient };
  return {
    experimental_backgroundImage: gradient,
    experimental_backgroundSize: tile,
    experimental_backgroundRepeat: 'repeat',
  };
}

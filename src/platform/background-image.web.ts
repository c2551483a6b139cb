/*
 * Writes the gradient under the plain CSS names that a browser knows; the cast lets them pass as a
 * ViewStyle.
 */
import { type ViewStyle } from 'react-native';

export function backgroundImage(gradient: string, tile?: string): ViewStyle {
  const style =
    tile === undefined
      ? { backgroundImage: gradient }
      : { backgroundImage: gradient, backgroundSize: tile, backgroundRepeat: 'repeat' };
  return style as ViewStyle;
}

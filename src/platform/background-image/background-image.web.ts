/*
 * Builds the background from standard CSS properties; size and repeat are present only with a
 * tile.
 */
import type { BackgroundImage } from './background-image.types';

export const backgroundImage: BackgroundImage = (gradient, tile) => {
  const style = {
    backgroundImage: gradient,
    ...(tile !== undefined && { backgroundSize: tile, backgroundRepeat: 'repeat' }),
  };
  return style as object;
};

import type { BackgroundImage } from './background-image.types';

/**
 * Without a tile the spread gets false and adds no keys at all.
 */
export const backgroundImage: BackgroundImage = (gradient, tile) => ({
  experimental_backgroundImage: gradient,
  ...(tile !== undefined && {
    experimental_backgroundSize: tile,
    experimental_backgroundRepeat: 'repeat',
  }),
});

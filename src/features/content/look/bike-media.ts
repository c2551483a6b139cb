import type { PublicLook } from '@tavo/contract/schemas/look';
import { type BikeLine, findBikeVariant } from '@tavo/domain/bikes';
import { mediaUrlOf } from '@/features/content/publications/media-url';

export const BUILT_IN_PHOTO_LINES: readonly BikeLine[] = [
  'w33',
  'u3-pro',
  'u5',
  'u2',
  'u2-pro',
  'u9',
];

/** `still` is the line's built-in photo, `emblem` the park's mark where there is no picture. */
export type HeroMedia = { kind: 'photo'; uri: string } | { kind: '3d' | 'still' | 'emblem' };

/** The key of the model's own 3D view; null for the many that have none. */
export function own3dKey(modelId: string | null): 'u5' | null {
  return modelId === 'u5-45' ? 'u5' : null;
}

export function photoLineOf(modelId: unknown): BikeLine | null {
  const line = findBikeVariant(modelId)?.line;
  return line && BUILT_IN_PHOTO_LINES.includes(line) ? line : null;
}

/** What the home screen shows of the rider's bike. */
export function homeHeroMedia(look: PublicLook, bikeId: string | null, apiUrl: string): HeroMedia {
  const own = bikeId === null ? undefined : look.homeBikes[bikeId];
  if (own?.photoUrl) return { kind: 'photo', uri: mediaUrlOf(apiUrl, own.photoUrl) };
  if (own?.hideBuiltIn) return { kind: 'emblem' };
  if (look.show3d && own3dKey(bikeId)) return { kind: '3d' };
  return { kind: photoLineOf(bikeId) ? 'still' : 'emblem' };
}

/** The park's own photos of the models, in the order of `modelIds`. */
export function pickerPhotos(
  look: PublicLook,
  modelIds: readonly string[],
  apiUrl: string,
): string[] {
  return modelIds
    .flatMap((modelId) => look.bikes[modelId] ?? [])
    .map((path) => mediaUrlOf(apiUrl, path));
}

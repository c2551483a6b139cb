/*
 * Finds the bundled picture of a bike, by its line or by a model id that is first resolved to a
 * line, and passes on two shared background and fallback images.
 */
import { type BikeLine } from '@tavo/domain/bikes';
import { photoLineOf } from '@/features/content/look/bike-media';
import u2Pro from '../../../../assets/bike/photo-u2-pro.webp';
import u2 from '../../../../assets/bike/photo-u2.webp';
import u3Pro from '../../../../assets/bike/photo-u3-pro.webp';
import u5 from '../../../../assets/bike/photo-u5.webp';
import u9 from '../../../../assets/bike/photo-u9.webp';
import w33 from '../../../../assets/bike/photo-w33.webp';

/** The light behind cut-out bikes. */
export { default as STAGE_GLOW } from '../../../../assets/bike/stage-glow.webp';
/** Stands in for a model that has no picture of its own. */
export { default as PARK_PHOTO } from '../../../../assets/stories/tavo-bike-street.webp';

/**
 * Keyed by the whole `BikeLine` union, so a new line without a picture fails the type check.
 */
const PHOTOS: Readonly<Record<BikeLine, number>> = {
  w33,
  'u3-pro': u3Pro,
  u5,
  u2,
  'u2-pro': u2Pro,
  u9,
};

export const linePhoto = (line: BikeLine): number => PHOTOS[line];

export function bikePhotoOf(modelId: unknown): number | null {
  const line = photoLineOf(modelId);
  // An id without a line gives null, and the caller has to choose a substitute.
  return line && linePhoto(line);
}

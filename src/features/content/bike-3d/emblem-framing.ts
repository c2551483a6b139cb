import { LOGO_RATIO } from '@/ui/brand/logo-art';

/** Vertical field of view of the camera that looks at the emblem, in degrees. */
export const EMBLEM_FOV = 28;

const DISTANCE = 2.6;
const ASPECT = 1.25;

/** In narrower boxes the camera steps back, so that the emblem keeps its share of the width. */
export function emblemCameraZ(aspect: number): number {
  return aspect < ASPECT ? (DISTANCE * ASPECT) / aspect : DISTANCE;
}

/** The height at which the flat logo looks as large as the solid emblem in the same box. */
export function emblemLogoHeight(width: number, height: number): number {
  if (width <= 0 || height <= 0) return 0;
  const visible = 2 * emblemCameraZ(width / height) * Math.tan((EMBLEM_FOV / 2) * (Math.PI / 180));
  return Math.round(height / LOGO_RATIO / visible);
}

import type { Area } from './area';
import { seedCast } from './cast/cast';
import type { Park } from './park';

/** The cast first, then each area's own seeds. */
export function seed(park: Park) {
  seedCast(park);
  const seeded = new Set<Area>();

  function seedArea(area: Area) {
    if (seeded.has(area)) return;
    seeded.add(area);
    area.seedAfter?.forEach(seedArea);
    area.seed?.(park);
  }
  park.areas.forEach(seedArea);
}

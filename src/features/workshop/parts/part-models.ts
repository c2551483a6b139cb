import { BIKE_VARIANTS } from '@tavo/domain/bikes';

export const PART_MODEL_OPTIONS = BIKE_VARIANTS.map(({ id, name }) => ({
  id: id as string,
  label: name.replace(/^ZEVOVO\s+/i, '').trim(),
}));

export const partModelLabel = (modelId: string) =>
  PART_MODEL_OPTIONS.find(({ id }) => id === modelId)?.label ?? modelId;

function placeOf(modelId: string): number {
  const place = PART_MODEL_OPTIONS.findIndex(({ id }) => id === modelId);
  return place < 0 ? PART_MODEL_OPTIONS.length : place;
}

/** In the catalog's order; ids that it doesn't know follow as they stood. */
export const inCatalogOrder = (models: readonly string[]) =>
  [...models].sort((a, b) => placeOf(a) - placeOf(b));

export const toggleModel = (models: readonly string[], id: string) =>
  inCatalogOrder(models.includes(id) ? models.filter((other) => other !== id) : [...models, id]);

/** A part that names no models fits them all. */
export const fitsModel = ({ models }: { models: readonly string[] }, modelId: string | null) =>
  models.length === 0 || (modelId !== null && models.includes(modelId));

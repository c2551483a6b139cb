import { shortModelName } from '@tavo/domain/model-cards';
import { findBikeTariff } from '@tavo/domain/tariffs';

/** A model without its battery, as staff call it; one that the price list lacks goes by its id. */
export function modelName(modelId: string | null): string {
  if (modelId === null) return '—';
  const tariff = findBikeTariff(modelId);
  return tariff ? shortModelName(tariff.name) : modelId;
}

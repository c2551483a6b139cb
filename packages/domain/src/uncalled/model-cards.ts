/*
 * Labels a bike by name, adding the number if present.
 */
import type { BikeCard } from '../model-cards';

export function bikeLabel(card: Pick<BikeCard, 'name' | 'no'>): string {
  return card.no ? `${card.name}, борт № ${card.no}` : card.name;
}

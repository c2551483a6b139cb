import { BIKE_TARIFFS, type BikeTariff, onTariffRowsChange } from './tariffs';

export interface BikeCard {
  id: string;
  name: string;
  tariff: BikeTariff;
  /** The board number of one physical bike; empty for a model. */
  no: string;
  vin: string;
  hue: number;
  tint: string;
}

/** The models for rent, kept in step with the price list. */
export const BIKES: BikeCard[] = [];
export const BIKE_MODEL_IDS: string[] = [];

function fillFromTariffs(): void {
  BIKES.splice(0, BIKES.length, ...BIKE_TARIFFS.map(cardOf));
  BIKE_MODEL_IDS.splice(0, BIKE_MODEL_IDS.length, ...BIKES.map((card) => card.id));
}

function cardOf(tariff: BikeTariff): BikeCard {
  const name = shortModelName(tariff.name);
  return { id: tariff.id, name, tariff, no: '', vin: '', hue: 0, tint: '#ffffff' };
}

/** The name without its battery: "ZEVOVO U3 pro" for "ZEVOVO U3 pro 30ah". */
export function shortModelName(name: string): string {
  return name.replace(/\s+\d+\s*ah$/i, '').trim() || name.trim();
}

fillFromTariffs();
onTariffRowsChange(fillFromTariffs);

export function bikeAt(index: number): BikeCard {
  const card = BIKES[index] ?? BIKES[0];
  if (!card) throw new Error('В прайсе нет ни одной модели (packages/domain/src/tariffs)');
  return card;
}

export function bikeIndexOf(id: string | null): number {
  return Math.max(0, BIKE_MODEL_IDS.indexOf(id ?? ''));
}

export function bikeById(id: string | null): BikeCard {
  return bikeAt(bikeIndexOf(id));
}

export function bikeSubline(card: Pick<BikeCard, 'no' | 'tariff'>): string {
  const capacity = `${card.tariff.batteryAh} А·ч`;
  return card.no ? `Борт № ${card.no} · ${capacity}` : `Аккумулятор ${capacity}`;
}

/** The board number at the end of a title from the park's records, such as "аа031". */
export function bikeNumberFromTitle(title: string | null): string | null {
  const word = title?.trim().split(/\s+/).at(-1) ?? '';
  return word.length <= 12 && /\d/.test(word) && /\p{L}/u.test(word) ? word : null;
}

import type { CatalogPrices } from '@tavo/contract/schemas/finance';
import type { AvailabilityResponse } from '@tavo/contract/schemas/orders';
import { batteryStockKey, extraBatterySeries, orderStockBlock } from '@tavo/domain/bike-stock';
import {
  type BikeLine,
  findBikeVariant,
  resolveBikeLines,
  resolveHiddenLines,
} from '@tavo/domain/bikes';
import { BIKE_MODEL_IDS } from '@tavo/domain/model-cards';
import type { NewOrder } from '@tavo/domain/orders';
import { applyPriceOverrides } from '@tavo/domain/tariffs';
import { Refusal } from '../server/refusal';

type BikeChoice = Pick<NewOrder, 'modelId' | 'extraBattery' | 'extraAh'>;

/** What the park has to offer: its prices, the lines it shows, and what stands in the yard. */
export function createShowroom() {
  const prices: Record<string, number> = {};
  const lines = new Map<BikeLine, boolean>();
  const stock: AvailabilityResponse = {};

  const lineSettings = () => [...lines].map(([line, hidden]) => ({ line, hidden }));

  /** Bikes that are booked but gone, to the workshop say: the next free ones make up for them. */
  const owed = new Map<string, number>();

  function count(key: string | null, change: 1 | -1) {
    const entry = key === null ? undefined : stock[key];
    if (key === null || entry?.kind !== 'count') return;
    const free = entry.free - (owed.get(key) ?? 0) + change;
    stock[key] = { kind: 'count', free: Math.max(0, free) };
    owed.set(key, Math.max(0, -free));
  }

  function move(choice: BikeChoice, change: 1 | -1) {
    for (const key of stockKeys(choice)) count(key, change);
  }

  return {
    prices,
    /** The free units outside the workshop, less those that open orders hold. */
    stock,
    count,
    setLine: (line: BikeLine, hidden: boolean) => void lines.set(line, hidden),
    catalogPrices: (): CatalogPrices => ({ prices, lines: resolveBikeLines(lineSettings()) }),

    /** The models that can be booked. Several parks may share the process and its price table. */
    modelsOnOffer(): string[] {
      applyPriceOverrides(prices);
      const hidden = resolveHiddenLines(lineSettings());
      return BIKE_MODEL_IDS.filter((id) => {
        const line = findBikeVariant(id)?.line;
        return line && !hidden.has(line);
      });
    },

    /** Sets a bike, and its extra battery, aside for an order; refuses what isn't there. */
    take(choice: BikeChoice) {
      const block = orderStockBlock(choice, stock);
      if (block) {
        const isUnknown =
          block === 'model' && (stock[choice.modelId]?.kind ?? 'unknown') === 'unknown';
        const field = block === 'model' ? 'modelId' : 'extraBattery';
        const code = isUnknown ? 'availability_unknown' : 'out_of_stock';
        throw new Refusal(400, 'invalid', { fields: [{ field, code }] });
      }
      move(choice, -1);
    },
    giveBack: (choice: BikeChoice) => move(choice, 1),
  };
}

export type Showroom = ReturnType<typeof createShowroom>;

function stockKeys({ modelId, extraBattery, extraAh }: BikeChoice): string[] {
  const line = findBikeVariant(modelId)?.line;
  const series = line && extraBattery && extraAh ? extraBatterySeries(line, extraAh) : null;
  return series ? [modelId, batteryStockKey(series)] : [modelId];
}

/*
 * Holds rent, deposit and extra-battery prices in kopecks and lets one set of overrides replace
 * them at run time. createPriceTable wraps each number in a cell with a key, a reader and a
 * writer, and applyPriceOverrides writes through those cells into the same objects that importers
 * hold. Variants with built-in prices stay listed, while the others join the rows only when all
 * their cells have a valid override. Listeners hear of a change in the list of rows, not of a
 * change in a price. One table is built when the module loads, so its importers share that state.
 */
import {
  BATTERY_CAPACITIES,
  BIKE_VARIANTS,
  type BatteryAh,
  type BikeLine,
  type BikeVariant,
  type MainBatteryAh,
  mainCapacities,
} from './bikes';

export const RENT_TERMS = ['week', 'twoWeeks', 'month'] as const;
export type RentTerm = (typeof RENT_TERMS)[number];

export const RENT_TERM_LABELS: Readonly<Record<RentTerm, string>> = {
  week: 'неделя',
  twoWeeks: 'две недели',
  month: 'месяц',
};

/**
 * Left without readonly because the price cells assign to its properties.
 */
type TermPrices = Record<RentTerm, number>;
export interface BikeTariff {
  readonly id: string;
  readonly name: string;
  readonly line: BikeLine;
  readonly batteryAh: MainBatteryAh;
  readonly priceKopecks: TermPrices;
  /**
   * Writable, unlike the other fields: the deposit cell assigns it directly, while term prices
   * change inside their own object.
   */
  depositKopecks: number;
}

/**
 * Amounts are in kopecks, so 50_000 is 500 roubles; referralKopecks is what referralRewardCredit
 * grants.
 */
export const PROMO = {
  seriesEvery: 4,
  seriesPercent: 50,
  firstRentKopecks: 50_000,
  referralKopecks: 100_000,
} as const;

/**
 * The highest value isPrice accepts, inclusive: 1,000,000 roubles.
 */
export const MAX_PRICE_KOPECKS = 100_000_000;

/** Rent of one extra battery; changed in place when the server's prices come. */
export const EXTRA_BATTERY_PRICES: Readonly<Record<BatteryAh, TermPrices>> = {
  30: { week: 120_000, twoWeeks: 240_000, month: 350_000 },
  45: { week: 160_000, twoWeeks: 320_000, month: 550_000 },
};

/**
 * Having an entry here is what makes a variant built-in and keeps its row listed. The table copies
 * these numbers out, so overrides leave this object unchanged.
 */
const BUILT_IN_PRICES: Partial<Record<string, TermPrices & { deposit: number }>> = {
  'w33-max-30': { week: 330_000, twoWeeks: 620_000, month: 1_150_000, deposit: 100_000 },
  'u3-pro-30': { week: 390_000, twoWeeks: 750_000, month: 1_370_000, deposit: 200_000 },
  'u3-pro-45': { week: 440_000, twoWeeks: 830_000, month: 1_540_000, deposit: 200_000 },
  'u5-45': { week: 480_000, twoWeeks: 910_000, month: 1_690_000, deposit: 200_000 },
  'u2-45': { week: 500_000, twoWeeks: 950_000, month: 1_750_000, deposit: 200_000 },
  'u2-pro-45': { week: 500_000, twoWeeks: 950_000, month: 1_750_000, deposit: 200_000 },
  'u9-52': { week: 650_000, twoWeeks: 1_250_000, month: 2_300_000, deposit: 200_000 },
};

const NO_PRICES = { week: 0, twoWeeks: 0, month: 0, deposit: 0 };

/**
 * For example, `rent:u5-45:week`; the prefixes keep rent, deposit and battery prices apart in one
 * flat map of overrides.
 */
export const rentPriceKey = (modelId: string, term: RentTerm) => `rent:${modelId}:${term}`;
export const depositPriceKey = (modelId: string) => `deposit:${modelId}`;
export const batteryPriceKey = (ah: BatteryAh, term: RentTerm) => `battery:${ah}:${term}`;

interface PriceCell {
  key: string;
  read: () => number;
  write: (kopecks: number) => void;
}

/**
 * The closures keep the prices object, not its numbers, so a write shows to everyone who holds
 * that object.
 */
function termCells(prices: TermPrices, keyOf: (term: RentTerm) => string): PriceCell[] {
  return RENT_TERMS.map((term) => ({
    key: keyOf(term),
    read: () => prices[term],
    write: (kopecks) => (prices[term] = kopecks),
  }));
}

/**
 * Four cells for a row: three terms and the deposit. A variant without built-in prices needs all
 * four overridden to be listed.
 */
function rowCells(row: BikeTariff): PriceCell[] {
  const deposit: PriceCell = {
    key: depositPriceKey(row.id),
    read: () => row.depositKopecks,
    write: (kopecks) => (row.depositKopecks = kopecks),
  };
  return [...termCells(row.priceKopecks, (term) => rentPriceKey(row.id, term)), deposit];
}

function isPrice(value: unknown): value is number {
  // Number.isInteger is false for strings, NaN and fractions, so '330000' is refused; 0 is a valid
  // price.
  return Number.isInteger(value) && Number(value) >= 0 && Number(value) <= MAX_PRICE_KOPECKS;
}

/**
 * The price list. A variant without built-in prices has a row only while the server gives all of
 * its prices. Rows and battery prices change in place, so whoever holds one reads the prices in
 * force.
 */
export function createPriceTable(
  variants: readonly BikeVariant[],
  builtInPrices: typeof BUILT_IN_PRICES,
  batteryPrices: Readonly<Record<BatteryAh, TermPrices>>,
) {
  const entries = variants.map((variant) => {
    // The rest pattern makes a new terms object for each variant, so rows that start from
    // NO_PRICES don't share their zeros.
    const { deposit, ...terms } = builtInPrices[variant.id] ?? NO_PRICES;
    const row: BikeTariff = { ...variant, priceKopecks: terms, depositKopecks: deposit };
    return { row, cells: rowCells(row), isBuiltIn: variant.id in builtInPrices };
  });
  const batteryCells = BATTERY_CAPACITIES.flatMap((ah) =>
    termCells(batteryPrices[ah], (term) => batteryPriceKey(ah, term)),
  );
  // Battery cells count as built-in: they have a base price to fall back to and don't affect which
  // rows are listed.
  const builtInCells = [
    ...entries.filter((entry) => entry.isBuiltIn).flatMap((entry) => entry.cells),
    ...batteryCells,
  ];
  const ownerCells = entries.filter((entry) => !entry.isBuiltIn).flatMap((entry) => entry.cells);

  // Read before any override is applied, since the cells themselves are overwritten later and this
  // is the only record of the base prices.
  const basePrices = new Map(builtInCells.map((cell) => [cell.key, cell.read()]));
  const ownerKeys = ownerCells.map((cell) => cell.key);
  let ownerPrices = new Map<string, number>();

  const rows = entries.filter((entry) => entry.isBuiltIn).map((entry) => entry.row);
  const listeners: (() => void)[] = [];

  // Prices of variants without built-in ones come from the accepted overrides, not from their
  // cells, so an unset zero or a number from an earlier call isn't reported.
  function currentPrices(): Record<string, number> {
    return Object.fromEntries([
      ...builtInCells.map((cell) => [cell.key, cell.read()] as const),
      ...ownerPrices,
    ]);
  }

  // Each call replaces the previous overrides instead of adding to them. With { 'rent:u5-45:week':
  // 500_000 } that price becomes 500_000; a later call with {} brings back 480_000. An invalid
  // value counts as absent.
  function applyPriceOverrides(prices: Readonly<Record<string, unknown>>): void {
    for (const cell of builtInCells) {
      const price = prices[cell.key];
      cell.write(isPrice(price) ? price : (basePrices.get(cell.key) ?? 0));
    }
    ownerPrices = new Map();
    for (const cell of ownerCells) {
      const price = prices[cell.key];
      // The skipped cell keeps its last number, but its key is missing from ownerPrices, so the
      // filter below leaves the whole row out.
      if (!isPrice(price)) continue;
      ownerPrices.set(cell.key, price);
      cell.write(price);
    }
    replaceRows(
      entries
        .filter(
          ({ isBuiltIn, cells }) => isBuiltIn || cells.every(({ key }) => ownerPrices.has(key)),
        )
        .map((entry) => entry.row),
    );
  }

  // Rows are compared by identity and order, so a call that changes only prices ends here without
  // telling the listeners.
  function replaceRows(next: BikeTariff[]): void {
    const isSame = next.length === rows.length && next.every((row, index) => row === rows[index]);
    if (isSame) return;
    // Spliced in place because BIKE_TARIFFS is this very array; a new array would leave importers
    // with the old list. Listeners run afterwards and see the new rows.
    rows.splice(0, rows.length, ...next);
    listeners.forEach((listener) => listener());
  }

  const isPriceKey = (value: unknown): value is string =>
    typeof value === 'string' && (basePrices.has(value) || ownerKeys.includes(value));

  return {
    rows: rows as readonly BikeTariff[],
    priceKeys: [...basePrices.keys()],
    ownerPriceKeys: ownerKeys,
    allPriceKeys: [...entries.flatMap((entry) => entry.cells), ...batteryCells].map(
      (cell) => cell.key,
    ),
    isPriceKey,
    basePriceOrNull: (key: string) => basePrices.get(key) ?? null,
    currentPrices,
    // The key check comes first because a plain object also answers to inherited names such as
    // 'constructor'. A known key that has no accepted price gives null.
    priceOf: (key: string) => (isPriceKey(key) ? (currentPrices()[key] ?? null) : null),
    applyPriceOverrides,
    onTariffRowsChange: (listener: () => void) => void listeners.push(listener),
  };
}

/**
 * The battery prices are passed without a copy, so overrides show in EXTRA_BATTERY_PRICES itself.
 */
const table = createPriceTable(BIKE_VARIANTS, BUILT_IN_PRICES, EXTRA_BATTERY_PRICES);

export const BIKE_TARIFFS = table.rows;
export const PRICE_KEYS: readonly string[] = table.priceKeys;
export const OWNER_PRICE_KEYS: readonly string[] = table.ownerPriceKeys;
export const ALL_PRICE_KEYS: readonly string[] = table.allPriceKeys;
/**
 * These can be taken off the table because they are closures and don't use `this`.
 */
export const {
  isPriceKey,
  basePriceOrNull,
  currentPrices,
  priceOf,
  applyPriceOverrides,
  onTariffRowsChange,
} = table;

/**
 * Gives 0 for an unknown key and for a variant without built-in prices; use basePriceOrNull to
 * tell those from a real zero.
 */
export function basePrice(key: string): number {
  return basePriceOrNull(key) ?? 0;
}

export function isRentTerm(value: unknown): value is RentTerm {
  return RENT_TERMS.some((term) => term === value);
}

/**
 * Searches only the rows listed now, so the result for one id can change after
 * applyPriceOverrides.
 */
export function findBikeTariff(id: unknown): BikeTariff | null {
  return BIKE_TARIFFS.find((row) => row.id === id) ?? null;
}

export function variantFor(line: string, ah: unknown): BikeTariff | null {
  // Compared strictly, so the string '45' doesn't match the capacity 45. A capacity the line does
  // have can still give null below while its row isn't listed.
  if (!mainCapacities(line).some((capacity) => capacity === ah)) return null;
  return BIKE_TARIFFS.find((row) => row.line === line && row.batteryAh === ah) ?? null;
}

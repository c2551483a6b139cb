/** Capacities of extra batteries in ampere-hours. */
export const BATTERY_CAPACITIES = [30, 45] as const;
/**
 * Derived from the list above, so a capacity added there reaches both this type and isBatteryAh.
 */
export type BatteryAh = (typeof BATTERY_CAPACITIES)[number];
/**
 * 52 Ah exists as a main battery only; no line offers it as an extra one.
 */
export type MainBatteryAh = BatteryAh | 52;

/**
 * The order matters, since BIKE_LINES follows it. The ids also serve as keys of the stock map, so
 * a changed id loses its stock entry.
 */
export const BIKE_VARIANTS = [
  { id: 'w33-max-30', name: 'ZEVOVO W-33 max+ 30ah', line: 'w33', batteryAh: 30 },
  { id: 'u3-pro-30', name: 'ZEVOVO U3 pro 30ah', line: 'u3-pro', batteryAh: 30 },
  { id: 'u3-pro-45', name: 'ZEVOVO U3 pro 45ah', line: 'u3-pro', batteryAh: 45 },
  { id: 'u5-45', name: 'ZEVOVO U5 45ah', line: 'u5', batteryAh: 45 },
  { id: 'u2-45', name: 'ZEVOVO U2 45ah', line: 'u2', batteryAh: 45 },
  { id: 'u2-pro-45', name: 'ZEVOVO U2 PRO 45ah', line: 'u2-pro', batteryAh: 45 },
  { id: 'u9-52', name: 'ZEVOVO U9 52ah', line: 'u9', batteryAh: 52 },
] as const;

/**
 * Taken from the table, so a variant with a new line widens the type by itself.
 */
export type BikeLine = (typeof BIKE_VARIANTS)[number]['line'];
export interface BikeVariant {
  readonly id: string;
  readonly name: string;
  readonly line: BikeLine;
  readonly batteryAh: MainBatteryAh;
}

/**
 * A Set keeps the first occurrence, so `u3-pro`, with two variants, appears once, at the place of
 * its first.
 */
export const BIKE_LINES: readonly BikeLine[] = [
  ...new Set(BIKE_VARIANTS.map((variant) => variant.line)),
];

/** Lines that riders see only once the server shows them. */
export const NEW_LINES: ReadonlySet<BikeLine> = new Set<BikeLine>(['u9']);

/**
 * Last resort of extraAhLikeMain, for a line whose list of extra capacities is empty.
 */
export const DEFAULT_EXTRA_AH: BatteryAh = 30;

/**
 * Holds only the lines that differ from the defaults, which are 45 Ah for the main battery and 30
 * or 45 Ah for the extra one. `u5`, `u2` and `u2-pro` are absent and get those defaults from
 * mainCapacities and extraCapacities.
 */
const BATTERY_OPTIONS: Partial<
  Record<string, { main: readonly MainBatteryAh[]; extra: readonly BatteryAh[] }>
> = {
  w33: { main: [30], extra: [30] },
  'u3-pro': { main: [30, 45], extra: [30, 45] },
  u9: { main: [52], extra: [45] },
};

/**
 * Takes any value and compares strictly, so unchecked input can be passed in; a number or
 * undefined gives null.
 */
export function findBikeVariant(id: unknown): BikeVariant | null {
  return BIKE_VARIANTS.find((variant) => variant.id === id) ?? null;
}

/**
 * For ids that must exist: it throws where findBikeVariant would return null.
 */
export function lineOfModel(id: string): BikeLine {
  const variant = findBikeVariant(id);
  if (!variant) throw new Error(`lineOfModel: неизвестная модель ${id}`);
  return variant.line;
}

/**
 * Strict comparison means that the string '45' is no capacity; text has to be converted to a
 * number first.
 */
export function isBatteryAh(value: unknown): value is BatteryAh {
  return BATTERY_CAPACITIES.some((capacity) => capacity === value);
}

export function isMainBatteryAh(value: unknown): value is MainBatteryAh {
  return isBatteryAh(value) || value === 52;
}

/**
 * Accepts any string, and a line without an entry, even an unknown one such as `x1`, gets [45].
 */
export function mainCapacities(line: string): readonly MainBatteryAh[] {
  return BATTERY_OPTIONS[line]?.main ?? [45];
}

export function extraCapacities(line: string): readonly BatteryAh[] {
  return BATTERY_OPTIONS[line]?.extra ?? [30, 45];
}

/**
 * Unlike extraCapacities, it offers nothing for an unknown model, because the defaults apply to
 * lines and no line was found.
 */
export function extraCapacitiesFor(modelId: unknown): readonly BatteryAh[] {
  const variant = findBikeVariant(modelId);
  return variant ? extraCapacities(variant.line) : [];
}

/** The extra battery that goes with a main one: the same capacity where the line has it. */
export function extraAhLikeMain(line: string, ah: number): BatteryAh {
  const options = extraCapacities(line);
  // For `u9` with 52 Ah the options are [45]: nothing equals 52, so the first option, 45, is
  // taken.
  return options.find((option) => option === ah) ?? options[0] ?? DEFAULT_EXTRA_AH;
}

/**
 * `line` is a plain string, so a setting may name a line that the catalogue lacks;
 * resolveBikeLines passes over it.
 */
interface LineSetting {
  line: string;
  hidden: boolean;
}

export function lineHiddenByDefault(line: BikeLine): boolean {
  return NEW_LINES.has(line);
}

/**
 * Goes through the catalogue and not the settings, so the result has each line once, in catalogue
 * order, whatever the settings hold.
 */
export function resolveBikeLines(
  settings: readonly LineSetting[],
): { line: BikeLine; hidden: boolean }[] {
  // A later setting for the same line overwrites an earlier one.
  const hiddenByLine = new Map(settings.map(({ line, hidden }) => [line, hidden]));
  // `??` keeps an explicit false. With `||` a setting could never show `u9`, which is hidden by
  // default.
  return BIKE_LINES.map((line) => ({
    line,
    hidden: hiddenByLine.get(line) ?? lineHiddenByDefault(line),
  }));
}

export function resolveHiddenLines(settings: readonly LineSetting[]): ReadonlySet<BikeLine> {
  const hidden = resolveBikeLines(settings).filter((setting) => setting.hidden);
  return new Set(hidden.map((setting) => setting.line));
}

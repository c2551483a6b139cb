/*
 * Builds the bike models on offer from the tariff table, one for each line that is not hidden,
 * with the cheapest variant as the default. Lines without a tariff are listed separately, and the
 * photo places cover both sorts. The remaining helpers pick a variant of a built model or format
 * it. Which variant leads is settled when the model is built, so build again after prices change.
 */
import {
  BIKE_LINES,
  BIKE_VARIANTS,
  type BikeLine,
  type MainBatteryAh,
  mainCapacities,
  NEW_LINES,
  resolveHiddenLines,
} from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import { formatPrice } from '@tavo/domain/money';
import { BIKE_TARIFFS, type BikeTariff, type RentTerm } from '@tavo/domain/tariffs';
import { ru } from '@/i18n';

/** One bike line on offer; its variants differ by main battery only. */
export interface PickerModel {
  /** The default variant, the cheapest one. */
  id: string;
  name: string;
  line: BikeLine;
  tariff: BikeTariff;
  /**
   * The second variant in price order, or null when the line has a single one.
   */
  alt: BikeTariff | null;
  isNew: boolean;
}

/** A line that the park shows before it has prices. */
export interface UnpricedModel {
  id: string;
  line: BikeLine;
  name: string;
  batteryAh: MainBatteryAh;
  isNew: boolean;
}

type LineSet = ReadonlySet<string>;

export function pickerModels(hiddenLines: LineSet = resolveHiddenLines([])): PickerModel[] {
  // A set keeps the order of first appearance, so the models follow the order of the tariff table.
  const lines = [...new Set(BIKE_TARIFFS.map(({ line }) => line))];
  return lines.filter((line) => !hiddenLines.has(line)).flatMap((line) => modelOf(line) ?? []);
}

function modelOf(line: BikeLine): PickerModel | null {
  const capacities = mainCapacities(line);
  // Sorts a filtered copy, so the shared table keeps its order. The lower weekly price goes first;
  // at equal prices the larger battery does, as 45 - 30 = 15 puts the 45 ahead of the 30. Only the
  // first two rows are used.
  const [tariff, alt = null] = BIKE_TARIFFS.filter(
    (row) => row.line === line && capacities.includes(row.batteryAh),
  ).sort((a, b) => a.priceKopecks.week - b.priceKopecks.week || b.batteryAh - a.batteryAh);
  if (!tariff) return null;
  const { id, name } = tariff;
  return { id, name: shortModelName(name), line, tariff, alt, isNew: NEW_LINES.has(line) };
}

export function unpricedModels(hiddenLines: LineSet = resolveHiddenLines([])): UnpricedModel[] {
  const priced = new Set(BIKE_TARIFFS.map(({ line }) => line));
  return BIKE_LINES.filter((line) => !hiddenLines.has(line) && !priced.has(line)).map((line) => {
    const { id, name, batteryAh } = firstVariant(line);
    return { id, line, name: shortModelName(name), batteryAh, isNew: NEW_LINES.has(line) };
  });
}

/** The places for which staff upload photos, one for each line, hidden ones included. */
export function pickerPhotoModels(): { id: string; label: string }[] {
  // The empty set is passed on purpose: the default would leave hidden lines without their
  // variants here.
  const models = pickerModels(new Set());
  return BIKE_LINES.map((line) => {
    const model = models.find((one) => one.line === line);
    // A line without a tariff still gets its place, named after its first variant.
    if (!model) return { id: firstVariant(line).id, label: firstVariant(line).name };
    const { id, tariff, alt } = model;
    return { id, label: alt ? `${tariff.name} / ${alt.batteryAh}ah` : tariff.name };
  });
}

function firstVariant(line: BikeLine) {
  const variant = BIKE_VARIANTS.find((one) => one.line === line);
  // Each line needs a variant in the table; a missing one throws here instead of yielding a place
  // without an id.
  if (!variant) throw new Error(`no variant of the line ${line}`);
  return variant;
}

export function modelHas(model: PickerModel, modelId: string | null): boolean {
  return modelId !== null && (modelId === model.id || modelId === model.alt?.id);
}

export function tariffOf({ tariff, alt }: PickerModel, modelId: string | null): BikeTariff {
  // Null and foreign ids give the default tariff too, so ask `modelHas` first where the difference
  // matters.
  return alt !== null && alt.id === modelId ? alt : tariff;
}

export function modelLine(model: PickerModel, tariff: BikeTariff = model.tariff): string {
  return `${model.name} · ${ru.battery8.ah(tariff.batteryAh)}`;
}

export function termPrice(tariff: BikeTariff, term: RentTerm): string {
  // Prices are stored in kopecks and are formatted only here, for display.
  return formatPrice(tariff.priceKopecks[term]);
}

import type { RiderOrder } from '@tavo/contract/schemas/orders';
import {
  type BatteryAh,
  type BikeLine,
  DEFAULT_EXTRA_AH,
  extraAhLikeMain,
  extraCapacities,
  findBikeVariant,
  type MainBatteryAh,
  mainCapacities,
} from '@tavo/domain/bikes';
import { shortModelName } from '@tavo/domain/model-cards';
import { rubText } from '@tavo/domain/money';
import { quoteDiscount, quoteOrder } from '@tavo/domain/order-quote';
import { orderBatteries } from '@tavo/domain/orders';
import { BIKE_TARIFFS, type RentTerm, variantFor } from '@tavo/domain/tariffs';
import { ru } from '@/i18n';

/** What the rider or a manager can change in an order, apart from its day. */
export interface EditDraft {
  line: BikeLine;
  mainAh: MainBatteryAh;
  term: RentTerm;
  extraBattery: boolean;
  /** Always one that the line allows, also while no extra battery is wanted. */
  extraAh: BatteryAh;
}

/** What somebody has set in a draft. */
export type DraftChanges = Partial<EditDraft>;

export type DraftPatch = Partial<Omit<EditDraft, 'line'> & { modelId: string }>;

type Configured = Pick<RiderOrder, 'modelId' | 'term' | 'extraBattery' | 'mainAh' | 'extraAh'>;

const NO_TOTAL = '—';

/** Hidden lines too: the server decides whether one can be had. */
export function editLines(): { line: BikeLine; label: string }[] {
  return BIKE_TARIFFS.filter(
    (row) => row === BIKE_TARIFFS.find(({ line }) => line === row.line),
  ).map(({ line, name }) => ({ line, label: shortModelName(name) }));
}

export function mainAhOptions(line: BikeLine): readonly MainBatteryAh[] {
  return mainCapacities(line).filter((ah) => variantFor(line, ah) !== null);
}

export const extraAhOptions: (line: BikeLine) => readonly BatteryAh[] = extraCapacities;

export function draftOf(order: Configured): EditDraft {
  const variant = findBikeVariant(order.modelId);
  const line = variant?.line ?? BIKE_TARIFFS[0]?.line ?? 'w33';
  const { main, extra } = orderBatteries(order);
  const mainAh = allowed(main ?? variant?.batteryAh ?? 30, mainAhOptions(line));
  const extraAh = allowed(extra ?? extraAhLikeMain(line, mainAh), extraAhOptions(line));
  return { line, mainAh, term: order.term, extraBattery: order.extraBattery, extraAh };
}

/** What nobody has set follows the order, which others may change meanwhile. */
export function changedDraft(order: Configured, changes: DraftChanges): EditDraft {
  const draft = { ...draftOf(order), ...changes };
  return withLine(draft, draft.line);
}

export function withLine(draft: EditDraft, line: BikeLine): EditDraft {
  return {
    ...draft,
    line,
    mainAh: allowed(draft.mainAh, mainAhOptions(line)),
    extraAh: allowed(draft.extraAh, extraAhOptions(line)),
  };
}

function allowed<Ah extends MainBatteryAh>(wanted: Ah, options: readonly Ah[]) {
  return options.includes(wanted) ? wanted : (options[0] ?? DEFAULT_EXTRA_AH);
}

export function draftModelId({ line, mainAh }: EditDraft): string | null {
  return variantFor(line, mainAh)?.id ?? null;
}

/** Only what differs from the order; null when there is nothing to send. */
export function draftPatch(order: Configured, draft: EditDraft): DraftPatch | null {
  const modelId = draftModelId(draft);
  if (modelId === null) return null;
  const { mainAh, term, extraBattery, extraAh } = draft;
  const { main, extra } = orderBatteries(order);
  const patch = {
    ...(modelId !== order.modelId && { modelId }),
    ...(mainAh !== main && { mainAh }),
    ...(term !== order.term && { term }),
    ...(extraBattery !== order.extraBattery && { extraBattery }),
    ...(extraBattery && extraAh !== extra && { extraAh }),
  };
  return Object.keys(patch).length > 0 ? patch : null;
}

/** Until something is changed, an order costs what it was booked at, whatever the prices do. */
export function editedTotal(
  order: Configured & Pick<RiderOrder, 'startDate' | 'quote'>,
  draft: EditDraft,
  arePricesKnown: boolean,
): string {
  const isSame = draftModelId(draft) === order.modelId && draftPatch(order, draft) === null;
  if (isSame) return rubText(order.quote.total);
  if (!arePricesKnown) return NO_TOTAL;
  return draftTotal(order.startDate, draft, quoteDiscount(order.quote) > 0);
}

/** Names the park's sum when it isn't the one that was read before saving. */
export const savedText =
  (doneText: string, shownTotal: string) =>
  ({ quote }: Pick<RiderOrder, 'quote'>) => {
    const total = rubText(quote.total);
    return total === shownTotal ? doneText : `${doneText}. ${ru.orders226.rowTotal}: ${total}`;
  };

export function draftTotal(
  startDate: string,
  draft: EditDraft,
  firstRentDiscount: boolean,
): string {
  const modelId = draftModelId(draft);
  if (modelId === null) return NO_TOTAL;
  const { term, extraBattery, extraAh } = draft;
  const order = { modelId, term, startDate, extraBattery, extraAh: extraBattery ? extraAh : null };
  try {
    return rubText(quoteOrder(order, null, { firstRentDiscount }).total);
  } catch {
    return NO_TOTAL;
  }
}

/*
 * Maps calendar days to colours and marks, and lists the legend entries that explain them.
 * `dayLook` merges the look of a day's kind with its payment, maintenance and today marks, and
 * `numberColor` settles the number's colour for the theme. Days and legend swatches share the
 * `Marks` shape, so the same components can draw both. A change to a day's mark usually needs the
 * same change in the swatches.
 */
import { ru } from '@/i18n';
import { brand, inkAlpha, type Palette } from '@/ui/theme/palettes';
import type { CalendarDay, DayKind } from './calendar-days';

const { rent, buyout226 } = ru;

/** The marks that a day and its entry in the legend share. */
export interface Marks {
  background?: string;
  border?: string;
  dashed?: boolean;
  ring?: string;
  dot?: string;
  dotHollow?: boolean;
}

export interface DayLook extends Marks {
  text?: string;
  /** The number takes the theme's text colour. */
  themeText?: boolean;
  bold?: boolean;
}

export interface LegendSwatch extends Marks {
  key: string;
  label: string;
}

const MAINTENANCE_BORDER = '#ffd166';
/**
 * `numberColor` recognises this tint and the next by value, so a look has to use these constants
 * to be corrected in the light theme.
 */
const PAST_TEXT = '#ff8f88';
const FUTURE_TEXT = '#c3b0ff';

const filled = (background: string): DayLook => ({ background, text: brand.onAccent, bold: true });

/**
 * Kinds without an entry, `outside` and `blank`, get no fill, and their number falls back to faded
 * ink.
 */
const KIND_LOOKS: Partial<Record<DayKind, DayLook>> = {
  past: { background: 'rgba(255,107,99,0.18)', text: PAST_TEXT },
  future: { background: 'rgba(160,130,255,0.2)', text: FUTURE_TEXT },
  end: filled(brand.returnGreen),
  overdue: { background: brand.overdue, text: '#ffffff', bold: true },
  unpaid: { background: 'rgba(140,140,160,0.14)' },
};

export function dayLook(day: CalendarDay): DayLook {
  // A next payment or a contract edge replaces the look of the kind altogether; the two are not
  // mixed.
  const strong = strongLook(day);
  const dot = day.payment === 'overdue' ? brand.overdue : brand.returnGreen;
  // Later spreads win, so the order matters: today's bold has to follow the kind's look. On a
  // strong fill the dot takes `brand.onAccent`, since a green dot would vanish on the green of the
  // next payment. Today's number takes the theme's text colour except on a strong fill.
  return {
    ...(strong ?? KIND_LOOKS[day.kind]),
    ...(day.payment && { dot: strong ? brand.onAccent : dot, dotHollow: day.payment === 'unpaid' }),
    ...(day.isMaintenance && { border: MAINTENANCE_BORDER }),
    ...(day.isMaintenanceIfExtended && { border: MAINTENANCE_BORDER, dashed: true }),
    ...(day.isToday && { ring: brand.accent, bold: true, themeText: !strong }),
  };
}

/**
 * A next payment that falls on a contract edge shows as the payment, in green.
 */
function strongLook(day: CalendarDay): DayLook | null {
  if (day.isNextPayment) return filled(brand.returnGreen);
  return day.contractEdge ? filled(brand.accent) : null;
}

export function numberColor({ text, themeText }: DayLook, palette: Palette): string {
  // The pale tints are made for a dark ground.
  const isTooPale = palette.mode === 'light' && (text === PAST_TEXT || text === FUTURE_TEXT);
  // `themeText` goes before the look's own text: today keeps the tinted fill of its kind but not
  // the tinted number.
  if (themeText || isTooPale) return palette.text;
  return text ?? inkAlpha(palette, 0.5);
}

/**
 * These fills are more opaque than those in the cells, 0.5 against 0.18 for past days, so the hue
 * can be told in a small swatch.
 */
const PAID_DAYS: LegendSwatch[] = [
  { key: 'today', label: rent.legendToday, ring: brand.accent },
  { key: 'past', label: rent.legendPast, background: 'rgba(255,107,99,0.5)' },
  { key: 'future', label: rent.legendFuture, background: 'rgba(160,130,255,0.55)' },
];

function maintenanceSwatches(ifExtended: string): LegendSwatch[] {
  return [
    { key: 'maintenance', label: rent.legendMaintenance, border: MAINTENANCE_BORDER },
    { key: 'maintenanceIfExtended', label: ifExtended, border: MAINTENANCE_BORDER, dashed: true },
  ];
}

/**
 * `weekly` changes just the wording of the end entry. The overdue entry is added on request, so
 * the legend need not explain a colour that the calendar does not show.
 */
export function legendSwatches({ withOverdue = false, weekly = false }): LegendSwatch[] {
  const overdue = { key: 'overdue', label: rent.legendOverdue, background: brand.overdue };
  return [
    ...PAID_DAYS,
    { key: 'end', label: (weekly ? ru.weekly221 : rent).legendEnd, background: brand.returnGreen },
    ...(withOverdue ? [overdue] : []),
    ...maintenanceSwatches(rent.legendMaintenanceIfExtended),
  ];
}

/**
 * There is no entry for the `end` and `overdue` kinds, because days under a contract do not get
 * them. Late payments are explained by their dot instead.
 */
export function buyoutLegendSwatches(): LegendSwatch[] {
  const green = brand.returnGreen;
  return [
    ...PAID_DAYS,
    { key: 'unpaid', label: buyout226.legendUnpaid, background: 'rgba(140,140,160,0.3)' },
    { key: 'nextPayment', label: buyout226.legendNextPayment, background: green },
    { key: 'paymentPaid', label: buyout226.legendPaymentPaid, dot: green },
    { key: 'paymentDue', label: buyout226.legendPaymentDue, dot: green, dotHollow: true },
    { key: 'paymentOverdue', label: buyout226.legendPaymentOverdue, dot: brand.overdue },
    { key: 'contract', label: buyout226.legendContract, background: brand.accent },
    ...maintenanceSwatches(buyout226.legendMaintenanceIfExtended),
  ];
}

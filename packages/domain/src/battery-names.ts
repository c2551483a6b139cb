/*
 * Reads a battery's number and capacity from its title and builds a short label from them. Both
 * patterns run on what unitDisplayTitle returns, and whatever they don't find is null.
 */
import { unitDisplayTitle } from './unit-numbers';

export interface ParsedBattery {
  number: string | null;
  ah: number | null;
  short: string;
}

const NUMBER = /№\s*([0-9A-Za-zА-Яа-я-]{1,12})/;
/** "45 Ач", "45Ah", "45 А·ч": the letters come from either alphabet. */
const CAPACITY = /(\d{1,3})\s*[AaАа]\s*[·.]?\s*[HhЧч]/;
const SHORT_MAX = 60;

/**
 * Without a match Number gives NaN, and `||` turns both NaN and 0 into null, so `0Ah` means no
 * known capacity. Only `short` is cut, after the patterns have seen the full name.
 */
export function parseBatteryName(title: string): ParsedBattery {
  const name = unitDisplayTitle(title);
  return {
    number: NUMBER.exec(name)?.[1] ?? null,
    ah: Number(CAPACITY.exec(name)?.[1]) || null,
    short: name.slice(0, SHORT_MAX),
  };
}

/**
 * Without a number the name itself is the label, less a leading АКБ: `АКБ запасная` becomes
 * `запасная`.
 */
export function batteryShortLabel({ number, ah, short }: ParsedBattery): string {
  if (number === null) return short.replace(/^АКБ\s*/i, '');
  return ah === null ? `№${number}` : `№${number} (${ah} А·ч)`;
}

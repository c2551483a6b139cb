/*
 * Turns a rider's profile and the state of his call into the texts he reads and shares. `personOf`
 * comes first: its result feeds both the rows on the page and the copied message, which also share
 * `coordsText`, so the two agree on coordinates. Nothing here keeps state.
 */
import type { Me } from '@tavo/contract/schemas/me';
import type { SosStatus } from '@tavo/contract/schemas/sos';
import { fmtDayMonthTime } from '@tavo/domain/calendar';
import { shortModelName } from '@tavo/domain/model-cards';
import { formatRussianMobile } from '@tavo/domain/phones';
import { findBikeTariff } from '@tavo/domain/tariffs';
import { unitDisplayTitle } from '@tavo/domain/unit-numbers';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { mapUrl, withAccuracy } from './place';
import type { SosGeo } from './sos-store';

export interface SosPerson {
  name: string;
  phone: string;
  bike: string | null;
}

export function personOf(me: Pick<Me, 'name' | 'phone' | 'bikeId' | 'bikeTitle'>): SosPerson {
  // The unit's own title wins over the model name: 'аренда U5 №7' gives 'U5 №7'. The bike stays
  // null only if there is neither a title nor a tariff for the id.
  const tariff = me.bikeId === null ? null : findBikeTariff(me.bikeId);
  const model = tariff ? shortModelName(tariff.name) : null;
  const bike = me.bikeTitle === null ? model : unitDisplayTitle(me.bikeTitle);
  return { name: me.name, phone: me.phone, bike };
}

/**
 * There is no default branch, so under strict null checks a status added to `SosGeo` fails to
 * compile until it gets a text here.
 */
export function coordsText(geo: SosGeo): string {
  switch (geo.status) {
    case 'idle':
    case 'loading':
      return ru.sos.geoLoading;
    case 'granted':
      return withAccuracy(`${geo.lat.toFixed(5)}, ${geo.lon.toFixed(5)}`, geo.accuracyM);
    case 'denied':
      return ru.sos.geoDenied;
    case 'unsupported':
      return ru.sos.geoOff;
    case 'timeout':
    case 'error':
      return ru.sos.geoFailed;
  }
}

/** A profile that an earlier run kept can't tell that there is no bike. */
export const sosRows = (person: SosPerson, geo: SosGeo, startedAt: number, isKept = false) => [
  { label: ru.sos.rowName, value: person.name },
  { label: ru.sos.rowPhone, value: formatRussianMobile(person.phone) },
  ...(person.bike === null && isKept
    ? []
    : [{ label: ru.sos.rowBike, value: person.bike ?? ru.sos.noBike }]),
  { label: ru.sos.rowCoords, value: coordsText(geo) },
  { label: ru.sos.rowTime, value: fmtDayMonthTime(new Date(startedAt)) },
  { label: ru.sos.rowRecipients, value: ru.sos.recipients },
];

/**
 * Any status but 'granted' gives the line about missing coordinates, even 'loading', for which the
 * page's row shows `geoLoading`: a copied text can't update later.
 */
export function shareText({ name, phone, bike }: SosPerson, geo: SosGeo): string {
  return [
    ru.sos.shareTitle,
    `${name}, ${formatRussianMobile(phone)}`,
    ...(bike === null ? [] : [`${ru.sos.rowBike}: ${bike}`]),
    ...(geo.status === 'granted'
      ? [`${ru.sos.rowCoords}: ${coordsText(geo)}`, mapUrl(geo.lat, geo.lon)]
      : [ru.sos.shareNoCoords]),
  ].join('\n');
}

/** The rider is not told that his call was taken for a false alarm. */
export const statusText = (status: SosStatus): string | undefined =>
  ru.sos.status[status === 'false_alarm' ? 'resolved' : status];

/**
 * Goes by the error's code, not its HTTP status; anything that isn't an `ApiError` counts as not
 * sent.
 */
export const sosFailureText = (error: unknown): string =>
  error instanceof ApiError && error.code === 'rate_limited' ? ru.sos.tooMany : ru.sos.notSent;

/**
 * `hint` exists only where `go` is false, so callers must check `go` before they read it.
 */
export const confirmStep = (ticked: boolean): { go: true } | { go: false; hint: string } =>
  ticked ? { go: true } : { go: false, hint: ru.sos.confirmNeedCheck };

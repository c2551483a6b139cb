/*
 * Formats a position for display: a map link with six decimals, and coordinates followed by the
 * accuracy in rounded metres, if known.
 */
import { YANDEX_SITE_URL } from '@/config';
import { ru } from '@/i18n';

/** The map wants the longitude first. */
export const mapUrl = (lat: number, lon: number): string =>
  `${YANDEX_SITE_URL}/maps/?pt=${lon.toFixed(6)},${lat.toFixed(6)}&z=17&l=map`;

export const withAccuracy = (coords: string, accuracyM: number | null): string =>
  accuracyM === null ? coords : `${coords} ${ru.sos.accuracy(Math.round(accuracyM))}`;

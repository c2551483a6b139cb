// Settings of the build. Bundling replaces each literal `process.env.EXPO_PUBLIC_…`; where one is
// missing, a browser talks to the local park that served its page.
const page = typeof document === 'undefined' ? '' : document.location.origin;

const withoutEndSlash = (address: string) => address.replace(/\/+$/, '');
const originOf = (address: string) => /^\w+:\/\/[^/]+/.exec(address)?.[0] ?? '';

/** Base address of the server's calls; empty when the build names no server. */
export const API_URL = withoutEndSlash(process.env.EXPO_PUBLIC_API_URL ?? (page && `${page}/api`));

const server = originOf(API_URL);

export const POLICY_URL = `${server}/legal/politika-pdn/`;
export const CONSENT_URL = `${server}/legal/soglasie-pdn/`;
export const ADS_CONSENT_URL = `${server}/legal/soglasie-reklama/`;
export const OFFER_URL = `${server}/legal/oferta-prokata/`;
export const REQUISITES_URL = `${server}/legal/rekvizity/`;

/** The park's public site: a host of its own in production. */
const site = withoutEndSlash(process.env.EXPO_PUBLIC_SITE_URL ?? server);

export const SITE_HOST = site.replace(/^\w+:\/\//, '');
export const RIDER_CARD_DOMAIN = site;
export const INVITE_LANDING_URL = `${site}/app/`;
export const VERSION_URL = `${site}/app/version.json`;
export const SITE_DOWNLOAD_URL = `${server}/app/`;
export const RUSTORE_APP_URL =
  process.env.EXPO_PUBLIC_RUSTORE_URL ?? 'https://www.rustore.ru/catalog/app/app.tavo.park';

/** The site whose web map opens a place or a route. */
export const YANDEX_SITE_URL = withoutEndSlash(
  process.env.EXPO_PUBLIC_YANDEX_SITE_URL ?? 'https://yandex.ru',
);

export const TWO_GIS_SITE_URL = withoutEndSlash(
  process.env.EXPO_PUBLIC_TWO_GIS_SITE_URL ?? 'https://2gis.ru',
);
export const OSM_SITE_URL = withoutEndSlash(
  process.env.EXPO_PUBLIC_OSM_SITE_URL ?? 'https://www.openstreetmap.org',
);
export const OSM_TILES_URL = withoutEndSlash(
  process.env.EXPO_PUBLIC_OSM_TILES_URL ?? 'https://tile.openstreetmap.org',
);

// Bundling doesn't see what is read from here, so that a page can set it before the app starts.
const { env } = process;

/** Key of the map's tile service; without one the app shows its drawn scheme only. */
export const MAP_TILES_KEY =
  env.EXPO_PUBLIC_WEB_MAP_TILES_KEY ?? process.env.EXPO_PUBLIC_MAP_TILES_KEY ?? '';
export const MAP_TILES_URL = withoutEndSlash(
  env.EXPO_PUBLIC_WEB_MAP_TILES_URL ??
    process.env.EXPO_PUBLIC_MAP_TILES_URL ??
    'https://tiles.api-maps.yandex.ru',
);

/** What a browser, which has neither, reports as build number and installer. */
export const WEB_BUILD_NUMBER = env.EXPO_PUBLIC_WEB_BUILD_NUMBER ?? null;
export const WEB_INSTALLER = env.EXPO_PUBLIC_WEB_INSTALLER ?? null;

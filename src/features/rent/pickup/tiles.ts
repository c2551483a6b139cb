/*
 * Chooses where the map tiles come from and describes them as a style for the map library. With a
 * key the source is Yandex, without one OpenStreetMap. The chosen setup goes on to buildMapStyle,
 * while its provider part also gives the credits and the zoom limit, so all three must come from
 * the same setup.
 */
import { MAP_TILES_URL, OSM_SITE_URL, OSM_TILES_URL, YANDEX_SITE_URL } from '@/config';
import { withQuery } from '@/core/http/query';
import { ru } from '@/i18n';

export interface Credit {
  text: string;
  url: string;
}

interface TileProvider {
  id: 'yandex' | 'osm';
  credit: Credit;
  terms?: Credit;
  maxTileZoom: number;
}

interface TileSetup {
  provider: TileProvider;
  urlTemplate: string;
}

/** Shows where no tile has come. */
export const MAP_PLACEHOLDER = '#e8e6e1';

/**
 * A maxTileZoom of 20 lets the camera go up to 19, as mapMaxZoom takes one off.
 */
const YANDEX_TILES: TileProvider = {
  id: 'yandex',
  credit: { text: ru.walletMap.yandexCredit, url: `${YANDEX_SITE_URL}/maps/` },
  terms: { text: ru.walletMap.yandexTerms, url: `${YANDEX_SITE_URL}/legal/maps_termsofuse` },
  maxTileZoom: 20,
};

const OSM_TILES: TileProvider = {
  id: 'osm',
  credit: { text: ru.walletMap.osmCredit, url: `${OSM_SITE_URL}/copyright` },
  maxTileZoom: 19,
};

/**
 * Anything but a string gives null, and so does a string of spaces, since an empty result is
 * falsy.
 */
const normalizeTilesKey = (key: unknown) => (typeof key === 'string' && key.trim()) || null;

/**
 * Uses the same normalising as resolveTileSetup, so both agree on whether there is a key.
 */
export const inAppMapAvailable = (key: unknown) => normalizeTilesKey(key) !== null;

/**
 * Just two scales are asked for: 1.5 and 3 both give 2, while a missing or non-finite ratio gives
 * 1.
 */
const tileScaleFor = (pixelRatio = 1) => (Number.isFinite(pixelRatio) && pixelRatio > 1 ? 2 : 1);

export function resolveTileSetup({
  yandexKey,
  pixelRatio,
}: {
  yandexKey?: string;
  pixelRatio?: number;
}): TileSetup {
  const key = normalizeTilesKey(yandexKey);
  if (key === null) return { provider: OSM_TILES, urlTemplate: `${OSM_TILES_URL}/{z}/{x}/{y}.png` };
  // The braces are left for the map library, which fills in each tile's numbers; only the scale
  // and the key are added here.
  const tile = `${MAP_TILES_URL}/v1/tiles/?x={x}&y={y}&z={z}&lang=ru_RU&l=map&projection=web_mercator`;
  return {
    provider: YANDEX_TILES,
    urlTemplate: withQuery(tile, { scale: tileScaleFor(pixelRatio), apikey: key }),
  };
}

export function buildMapStyle({ provider, urlTemplate }: TileSetup) {
  // 8 is the version of the style format. Layers are drawn in order, so the background must come
  // first to lie under the tiles. `maxzoom` keeps the library from asking for tiles beyond the
  // provider's last level.
  return {
    version: 8,
    sources: {
      tiles: { type: 'raster', tiles: [urlTemplate], tileSize: 256, maxzoom: provider.maxTileZoom },
    },
    layers: [
      { id: 'placeholder', type: 'background', paint: { 'background-color': MAP_PLACEHOLDER } },
      { id: 'tiles', type: 'raster', source: 'tiles' },
    ],
  };
}

/** The camera counts in tiles twice the size of these. */
export const mapMaxZoom = ({ maxTileZoom }: TileProvider) => maxTileZoom - 1;

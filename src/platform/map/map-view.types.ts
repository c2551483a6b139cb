import type { Feature, Polygon } from 'geojson';
import type { ReactElement } from 'react';

/** Longitude, then latitude. */
export type LngLat = [number, number];

/** A flat map that fills its parent; it can be moved and zoomed, but not turned. */
export interface MapViewProps {
  /** A style document of version 8, as JSON. Read once, as are the zoom's limits. */
  mapStyle: string;
  minZoom: number;
  maxZoom: number;
  /** The camera jumps here whenever these change. */
  center: LngLat;
  zoom: number;
  /** How far off a position may be. */
  accuracy: { ring: Feature<Polygon>; color: string } | null;
  /** Each is centred on its place. */
  markers: readonly { id: string; at: LngLat; content: ReactElement }[];
}

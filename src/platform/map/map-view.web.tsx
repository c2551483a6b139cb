/*
 * Draws the map with MapLibre GL, whose map object lives outside React. One effect opens it in the
 * container, and the state receives it only when its style has loaded. The camera, the accuracy
 * ring and the markers wait for that state, because sources and layers can't be added sooner.
 * React still renders the markers' content, through portals into elements that the library moves
 * about.
 */
import { Map, Marker } from 'maplibre-gl';
import { useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { ACCURACY_SOURCE, accuracyFill, accuracyLine } from './accuracy-layers';
import type { MapViewProps } from './map-view.types';

// All that is needed of the library's style sheet, which Expo would link into the first page.
const RULES = `
.maplibregl-canvas, .maplibregl-marker { position: absolute; top: 0; left: 0 }
.maplibregl-canvas { touch-action: none }`;

export function MapView({ center, zoom, accuracy, markers, ...settings }: MapViewProps) {
  const container = useRef<HTMLDivElement>(null);
  // Keeps the settings of the first render. `settings` is a new object each time, and as a
  // dependency it would reopen the map on every render.
  const [first] = useState(settings);
  const [map, setMap] = useState<Map | null>(null);

  useEffect(() => {
    // When no map could be opened this is null, the state stays null too, and the container
    // remains empty.
    const opened = container.current && openMap(container.current, first);
    opened?.once('style.load', () => setMap(opened));
    return () => opened?.remove();
  }, [first]);

  // `jumpTo` returns the map, which React would take for a cleanup; `void` drops it. `center` is
  // compared by identity, so a new array with the same numbers moves the camera back as well.
  useEffect(() => void map?.jumpTo({ center, zoom }), [map, center, zoom]);

  useEffect(() => {
    if (!map || !accuracy) return undefined;
    const layers = [accuracyFill(accuracy.color), accuracyLine(accuracy.color)];
    map.addSource(ACCURACY_SOURCE, { type: 'geojson', data: accuracy.ring });
    for (const layer of layers) map.addLayer(layer);
    return () => {
      // A map that has been removed has no style left to clear.
      if (!map.style) return;
      // The layers go before their source: the library won't remove a source that a layer still
      // uses.
      for (const { id } of layers) map.removeLayer(id);
      map.removeSource(ACCURACY_SOURCE);
    };
  }, [map, accuracy]);

  return (
    <>
      <style>{RULES}</style>
      <div ref={container} style={{ position: 'absolute', inset: 0 }} />
      {map && markers.map((marker) => <MapMarker key={marker.id} map={map} {...marker} />)}
    </>
  );
}

/** Null without WebGL. */
function openMap(
  container: HTMLElement,
  { mapStyle, ...zooms }: Pick<MapViewProps, 'mapStyle' | 'minZoom' | 'maxZoom'>,
) {
  try {
    // Parsed inside the `try`, so a style that isn't valid JSON gives null as well.
    const style = JSON.parse(mapStyle);
    const map = new Map({
      container,
      style,
      ...zooms,
      attributionControl: false,
      dragRotate: false,
      touchPitch: false,
    });
    // The options above stop turning by mouse and tilting by touch. Pinch and keys turn the map
    // too, and here they lose only that, not the zoom.
    map.touchZoomRotate.disableRotation();
    map.keyboard.disableRotation();
    return map;
  } catch {
    return null;
  }
}

/**
 * The marker and the portal share one element, made once. A move replaces the marker around it,
 * while the content stays mounted and keeps its state. The place is split into numbers so that an
 * equal pair in a new array replaces nothing.
 */
function MapMarker({
  map,
  at: [lng, lat],
  content,
}: MapViewProps['markers'][number] & { map: Map }) {
  const [element] = useState(() => {
    // Left to itself, the library makes it a button that is called "Map marker".
    const holder = document.createElement('div');
    return Object.assign(holder, { role: 'none', ariaLabel: '' });
  });
  useEffect(() => {
    const marker = new Marker({ element }).setLngLat([lng, lat]).addTo(map);
    return () => void marker.remove();
  }, [element, map, lng, lat]);
  return createPortal(content, element);
}

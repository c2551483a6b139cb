/*
 * Draws the map with MapLibre's native components. The camera follows its props without animation,
 * the accuracy ring is mounted as a source with two layers only while there is one, and each
 * marker holds its content as a React child.
 */
import { Camera, GeoJSONSource, Layer, Map, Marker } from '@maplibre/maplibre-react-native';
import { StyleSheet } from 'react-native';
import { ACCURACY_SOURCE, accuracyFill, accuracyLine } from './accuracy-layers';
import type { MapViewProps } from './map-view.types';

/**
 * Whatever isn't named here goes on to the camera, so a new prop meant for something else must be
 * taken out of the rest.
 */
export function MapView({ mapStyle, accuracy, markers, ...camera }: MapViewProps) {
  return (
    <Map
      mapStyle={mapStyle}
      // A surface of its own would not fade with the window around it.
      androidView="texture"
      logo={false}
      attribution={false}
      compass={false}
      touchRotate={false}
      touchPitch={false}
      style={StyleSheet.absoluteFill}
    >
      <Camera {...camera} duration={0} />
      {accuracy && (
        <GeoJSONSource id={ACCURACY_SOURCE} data={accuracy.ring}>
          <Layer {...accuracyFill(accuracy.color)} />
          <Layer {...accuracyLine(accuracy.color)} />
        </GeoJSONSource>
      )}
      {markers.map(({ id, at, content }) => (
        <Marker key={id} id={id} lngLat={at} anchor="center">
          {content}
        </Marker>
      ))}
    </Map>
  );
}

/*
 * Draws the map with the pickup point and, once known, the rider, under a route button and the
 * credits of the tile source. The map library loads separately, and the button and credits do not
 * wait for it. The measured size of the frame and the rider's point give the camera, which is
 * worked out again only when one of them changes. The tile source is chosen once per mount and
 * supplies the style, the zoom limit and the credits.
 */
import { type GeoPoint, PARK_COORDS } from '@tavo/domain/park-location';
import { useMemo, useState } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import { MAP_TILES_KEY } from '@/config';
import { useLoad } from '@/core/use-load';
import type { LngLat } from '@/platform/map/map-view.types';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { brand, CONTROL_TEXT_SCALE, fonts, radii } from '@/ui/theme/tokens';
import { accuracyRing, computeMapView, type FrameSize, MIN_VIEW_ZOOM } from '../geometry';
import { yandexRouteUrl } from '../map-links';
import { labelSides, routeLabel, type UserFix } from '../map-views';
import { openMapLink } from '../open-map-link';
import {
  buildMapStyle,
  type Credit,
  MAP_PLACEHOLDER,
  mapMaxZoom,
  resolveTileSetup,
} from '../tiles';
import { Pin } from './pin';

/**
 * The map wants longitude first: { lat: 10, lon: 20 } becomes [20, 10]. Swapped numbers would
 * often still be valid coordinates, just of another place.
 */
const lngLat = ({ lat, lon }: GeoPoint): LngLat => [lon, lat];

/** Few riders open the map: its library comes only then. */
const loadMapView = () => import('@/platform/map/map-view');

/** `user` must stay the same object while the rider's position does, or the camera jumps back. */
export function PickupMap({ user }: { user: UserFix | null }) {
  // Undefined until the library has come; the frame then shows only its background.
  const MapView = useLoad(loadMapView, 'map').data?.MapView;
  const [frame, setFrame] = useState<FrameSize | null>(null);
  // The initialiser runs once per mount, so the map keeps getting the same style string however
  // often this component renders.
  const [{ provider, mapStyle }] = useState(() => {
    const setup = resolveTileSetup({ yandexKey: MAP_TILES_KEY, pixelRatio: PixelRatio.get() });
    return { provider: setup.provider, mapStyle: JSON.stringify(buildMapStyle(setup)) };
  });

  // The first pass has no frame yet and counts with a stock size; the measured frame then gives a
  // new camera.
  const camera = useMemo(() => {
    const { center, zoom } = computeMapView(PARK_COORDS, user?.point, frame);
    return { center: lngLat(center), zoom };
  }, [user, frame]);
  // Null without a rider, and also when his accuracy is missing or not positive: the pin is then
  // drawn without a ring.
  const accuracy = useMemo(() => {
    const ring = user && accuracyRing(user.point, user.accuracyM);
    return ring && { ring, color: brand.accent };
  }, [user]);

  const sides = labelSides(PARK_COORDS, user?.point);
  const markers = [
    ...(user
      ? [{ id: 'user', at: lngLat(user.point), content: <Pin kind="user" side={sides.user} /> }]
      : []),
    { id: 'pickup', at: lngLat(PARK_COORDS), content: <Pin kind="pickup" side={sides.pickup} /> },
  ];

  function measure({ width, height }: FrameSize) {
    // Layout may report the same size again; a new object would then change `frame` and with it
    // the camera. Before the first measurement the width always differs, so `frame.height` is read
    // only when `frame` exists.
    if (width !== frame?.width || height !== frame.height) setFrame({ width, height });
  }

  // The button and the credits come after the map in order to lie over it. The dot between the
  // links appears only for a provider that has terms.
  return (
    <View onLayout={({ nativeEvent }) => measure(nativeEvent.layout)} style={styles.frame}>
      {MapView && (
        <MapView
          mapStyle={mapStyle}
          minZoom={MIN_VIEW_ZOOM}
          maxZoom={mapMaxZoom(provider)}
          {...camera}
          accuracy={accuracy}
          markers={markers}
        />
      )}
      <PressableScale
        accessibilityRole="link"
        onPress={() => openMapLink(yandexRouteUrl(user?.point))}
        style={styles.route}
      >
        <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.routeText}>
          {routeLabel(user !== null)}
        </Text>
      </PressableScale>
      <Text style={styles.credits}>
        <CreditLink {...provider.credit} />
        {provider.terms && ' · '}
        {provider.terms && <CreditLink {...provider.terms} />}
      </Text>
    </View>
  );
}

function CreditLink({ text, url }: Credit) {
  return (
    <Text role="link" onPress={() => openMapLink(url)} style={styles.link}>
      {text}
    </Text>
  );
}

/**
 * The frame has the same colour as the map's own background layer, so nothing flashes when the map
 * appears.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: MAP_PLACEHOLDER },
  route: {
    position: 'absolute',
    top: 12,
    right: 12,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: radii.pill,
    backgroundColor: brand.onAccent,
  },
  routeText: { ...fonts.semibold, fontSize: 13.5, color: brand.accent },
  credits: {
    ...fonts.regular,
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingVertical: 4,
    paddingHorizontal: 8,
    fontSize: 11,
    color: brand.onAccent,
    backgroundColor: 'rgba(255,255,255,0.8)',
  },
  link: { color: '#0078a8' },
});

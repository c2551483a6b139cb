/*
 * Opens the map of the payment point as a signed-in rider, and checks the props that reach the
 * native map's views, since those are all there is to see of it here. The views are found by their
 * native names in the rendered tree.
 */
import { expect, jest, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { router } from 'expo-router';
import { launchSignedIn, press, see, until } from './harness/user';

// The map is off in a build without a key, so the sweep never gets to it.
jest.mock('../src/config', () => ({
  ...jest.requireActual<object>('../src/config'),
  MAP_TILES_KEY: 'key',
}));

const propsOf = (name: string) =>
  screen.UNSAFE_root.findAll(({ type }) => String(type) === name).map(({ props }) => props);

test('the native map gets its style, both pins, the ring and a camera that follows the fix', async () => {
  await launchSignedIn('9130000002');
  router.push('/wallet');
  await press('Наличными');
  await press('Открыть карту пункта оплаты');
  await see(/До пункта примерно/);
  // Tried again until both pins stand, in this order. Each place is longitude first, then
  // latitude.
  await until(() =>
    expect(propsOf('MLRNMarkerView').map(({ lngLat }) => lngLat)).toEqual([
      [82.92043, 55.030204],
      [82.92, 55.03],
    ]),
  );

  expect(propsOf('MLRNAndroidTextureMapView')[0]?.mapStyle).toContain('apikey=key');
  expect(propsOf('MLRNCamera')).toMatchObject([{ stop: { zoom: 16 }, minZoom: 1, maxZoom: 19 }]);
  // `toMatchObject` also compares the length of an array, so there must be just these two layers,
  // the ring's inside and its edge, both from one source.
  expect(propsOf('MLRNLayer')).toMatchObject([
    { source: 'accuracy', layerType: 'fill' },
    { source: 'accuracy', layerType: 'line' },
  ]);

  await press('Закрыть карту');
  // No camera in the tree means that the map itself has gone.
  await until(() => expect(propsOf('MLRNCamera')).toEqual([]));
});

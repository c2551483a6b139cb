/*
 * Shows a flat logo in a fixed box and swaps it for a 3D canvas. The canvas mounts once code and
 * model are loaded, under the logo still showing, and its `reports` feed back into the hook whose
 * `isDrawn` removes the logo.
 */
import { StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/platform/motion/reduced-motion';
import { TavoLogo } from '@/ui/brand/logo';
import { useOnView } from '@/ui/navigation/use-on-view';
import { use3d } from './components/use-3d';
import { emblemLogoHeight } from './emblem-framing';

export interface TavoEmblem3DProps {
  width: number;
  height: number;
}

/** The emblem in metal. The flat logo holds its place, at its size, until it is drawn. */
export function TavoEmblem3D({ width, height }: TavoEmblem3DProps) {
  const { loaded, isDrawn, reports } = use3d('emblem', (code) => code.loadEmblem());
  const reduced = useReducedMotion();
  // Being on view isn't enough to run: reduced motion keeps the canvas mounted but not running.
  const isOnView = useOnView();
  return (
    <View testID="emblem-3d" style={[styles.box, { width, height }]}>
      {!isDrawn && <TavoLogo height={emblemLogoHeight(width, height)} />}
      {loaded && (
        <loaded.code.EmblemCanvas
          model={loaded.thing}
          reduced={reduced}
          isRunning={isOnView && !reduced}
          {...reports}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });

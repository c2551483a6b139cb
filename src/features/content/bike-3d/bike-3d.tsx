import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useForeground } from '@/platform/app-state/use-foreground';
import { Picture } from '@/ui/display/picture';
import { BIKE_MODELS } from './bike-models';
import { use3d } from './components/use-3d';
import { useTurntable } from './components/use-turntable';
import { DEFAULT_SHADOW_COLOR } from './ground-shadow';
import { DEFAULT_YAW } from './spin';

export interface Bike3DProps {
  model: keyof typeof BIKE_MODELS;
  shadowColor?: string;
  /** Read once. */
  yaw?: number;
  /** How long the still stands, at each return to the screen, before any 3D code runs. */
  waitMs?: number;
}

/** Fills its parent with a bike that turns under the finger, or with its still where it can't. */
export function Bike3D({
  model,
  shadowColor = DEFAULT_SHADOW_COLOR,
  yaw = DEFAULT_YAW,
  waitMs,
}: Bike3DProps) {
  const entry = BIKE_MODELS[model];
  const { loaded, isDrawn, reports } = use3d(model, (code) => code.loadBike(entry), waitMs);
  const { turntable, pan, onLayout, isRunning } = useTurntable(yaw, isDrawn);
  // The system may take a hidden app's GL context away.
  const isInForeground = useForeground();

  return (
    <View testID="bike-3d" style={StyleSheet.absoluteFill} onLayout={onLayout}>
      {!isDrawn && (
        <Picture
          source={entry.still}
          contentFit="contain"
          transition={150}
          draggable={false}
          style={StyleSheet.absoluteFill}
        />
      )}
      {loaded && isInForeground && (
        <GestureDetector gesture={pan} touchAction="pan-y">
          <View style={StyleSheet.absoluteFill}>
            <loaded.code.BikeCanvas
              res={loaded.thing}
              turntable={turntable}
              shadowColor={shadowColor}
              isRunning={isRunning}
              {...reports}
            />
          </View>
        </GestureDetector>
      )}
    </View>
  );
}

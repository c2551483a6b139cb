/*
 * Picks one picture of the bike for a stage of fixed proportions, so the card keeps its height
 * whichever is shown. The kind of media decides first, and the logo stands in when a still has no
 * built-in photo or the kind is none of those handled.
 */
import { StyleSheet, View } from 'react-native';
import { Bike3D } from '@/features/content/bike-3d/bike-3d';
import type { HeroMedia } from '@/features/content/look/bike-media';
import { TavoLogo } from '@/ui/brand/logo';
import { Picture } from '@/ui/display/picture';
import { RoundedPicture } from '@/ui/display/rounded-picture';
import { brand, radii } from '@/ui/theme/tokens';
import type { HomeModel } from '../home-model';

interface BikeStageProps {
  media: HeroMedia;
  photo: number | null;
  /**
   * Null for a bike that the catalog lacks.
   */
  modelKey: HomeModel['modelKey'];
}

/** Home is where the app starts: its first loads and the rider's first taps come before the 3D. */
const START_MS = 2000;

export function BikeStage(props: BikeStageProps) {
  return (
    <View style={styles.stage}>
      <BikePicture {...props} />
    </View>
  );
}

function BikePicture({ media, photo, modelKey }: BikeStageProps) {
  if (media.kind === 'photo')
    return (
      <RoundedPicture
        source={{ uri: media.uri }}
        radius={radii.l}
        transition={300}
        style={styles.photo}
      />
    );
  // This branch returns in any case: without a key the stage stays empty and doesn't go on to the
  // logo.
  if (media.kind === '3d')
    return modelKey && <Bike3D model={modelKey} shadowColor="#0a5b6b" waitMs={START_MS} />;
  if (media.kind === 'still' && photo !== null)
    return <Picture source={photo} contentFit="contain" transition={200} style={styles.photo} />;
  return <TavoLogo height={110} color={brand.onAccent} />;
}

/**
 * A stage 270 wide is 200 high, and the inset leaves a photo 246 by 176 of it.
 */
const styles = StyleSheet.create({
  stage: { width: '100%', aspectRatio: 1.35, alignItems: 'center', justifyContent: 'center' },
  photo: { position: 'absolute', inset: 12 },
});

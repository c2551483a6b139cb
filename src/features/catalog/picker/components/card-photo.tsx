/*
 * Turns the photo of a slide into the picture on its card. The source is first resolved to an
 * image; a source without one ends in the logo, a `cover` photo fills the panel, and the rest are
 * shown whole over a soft glow. The layers are positioned absolutely, so the parent must have a
 * size of its own.
 */
import type { ImageSource } from 'expo-image';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TavoLogo } from '@/ui/brand/logo';
import { Picture } from '@/ui/display/picture';
import { RoundedPicture } from '@/ui/display/rounded-picture';
import { radii } from '@/ui/theme/tokens';
import { linePhoto, PARK_PHOTO, STAGE_GLOW } from '../bike-photos';
import type { PhotoView } from '../picker-slides';

/** Where there is a mouse, it swipes the card instead of dragging the picture away. */
const picture = { transition: 150, draggable: false } as const;

/** Keeps the bikes of a street photo in view when it is cropped. */
const PARK_FOCUS = { left: '50%', top: '74%' } as const;

interface CardPhotoProps {
  photo: PhotoView;
}

export const CardPhoto = memo(function CardPhoto({ photo: { source, fit } }: CardPhotoProps) {
  const image = imageOf(source);
  if (image === null) {
    return (
      <View style={[styles.fill, styles.centred]}>
        <TavoLogo height={96} />
      </View>
    );
  }
  // Decided before the kind of source: whatever is marked `cover` fills the panel, without glow or
  // rounded corners.
  if (fit === 'cover') {
    return (
      <Picture
        {...picture}
        source={image}
        contentFit="cover"
        contentPosition={PARK_FOCUS}
        style={styles.fill}
      />
    );
  }
  if (source.kind === 'own') return <OwnPhoto uri={source.uri} style={styles.own} />;
  return (
    <>
      <StageGlow />
      <Picture {...picture} source={image} contentFit="contain" style={styles.cutOut} />
    </>
  );
});

interface OwnPhotoProps {
  uri: string;
  style: object;
}

/** The park uploads bikes without surroundings, which a soft light suits, and whole photos too. */
export function OwnPhoto({ uri, style }: OwnPhotoProps) {
  // The glow comes first so that the picture is painted over it. It fills the parent, while
  // `style` places the picture alone.
  return (
    <>
      <StageGlow />
      <RoundedPicture {...picture} source={{ uri }} radius={radii.l} style={style} />
    </>
  );
}

/**
 * `fill` stretches the light to the proportions of the panel instead of cropping it.
 */
export function StageGlow() {
  return <Picture source={STAGE_GLOW} contentFit="fill" draggable={false} style={styles.fill} />;
}

/**
 * There is no default case, so a new kind of source shows up as a type error here. Null means that
 * there is nothing to load, and the caller draws the logo.
 */
function imageOf(source: PhotoView['source']): number | ImageSource | null {
  switch (source.kind) {
    case 'own':
      return { uri: source.uri };
    case 'builtIn':
      return source.asset === 'park' ? PARK_PHOTO : linePhoto(source.asset);
    case 'emblem':
      return null;
  }
}

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  centred: { alignItems: 'center', justifyContent: 'center' },
  cutOut: { position: 'absolute', top: 14, left: 12, right: 12, bottom: 10 },
  own: { position: 'absolute', inset: 12 },
});

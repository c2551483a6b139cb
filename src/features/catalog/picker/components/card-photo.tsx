import type { ImageSource } from 'expo-image';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TavoLogo } from '@/ui/brand/logo';
import { Picture } from '@/ui/display/picture';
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
  return <CutOutPhoto source={image} style={styles.cutOut} />;
});

interface CutOutPhotoProps {
  source: number | ImageSource;
  style: object;
}

/** A bike without surroundings, on a soft light. */
export function CutOutPhoto({ source, style }: CutOutPhotoProps) {
  return (
    <>
      <StageGlow />
      <Picture source={source} contentFit="contain" style={style} {...picture} />
    </>
  );
}

export function StageGlow() {
  return <Picture source={STAGE_GLOW} contentFit="fill" draggable={false} style={styles.fill} />;
}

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
});

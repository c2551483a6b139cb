/*
 * Fits a picture whole into its box and rounds the picture's own corners. That takes two sizes
 * which arrive in either order, the box's from layout and the picture's from loading; until both
 * are there the picture fills the box.
 */
import type { ImageProps } from 'expo-image';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture } from './picture';

interface Size {
  width: number;
  height: number;
}

export interface RoundedPictureProps extends Omit<ImageProps, 'style' | 'contentFit' | 'onLoad'> {
  radius: number;
  style?: StyleProp<ViewStyle>;
}

/** Shows all of a picture of any shape, with corners of its own instead of those of its box. */
export function RoundedPicture({ radius, style, ...props }: RoundedPictureProps) {
  const [box, setBox] = useState<Size | null>(null);
  const [picture, setPicture] = useState<Size | null>(null);
  return (
    <View style={[styles.box, style]} onLayout={({ nativeEvent }) => setBox(nativeEvent.layout)}>
      <Picture
        {...props}
        contentFit="contain"
        onLoad={({ source }) => setPicture(source)}
        style={[box && picture ? fitInto(box, picture) : styles.whole, { borderRadius: radius }]}
      />
    </View>
  );
}

/**
 * The smaller ratio wins, so neither side overflows: a picture of 400 by 400 in a box of 300 by
 * 200 is scaled by min(0.75, 0.5) to 200 by 200. Small pictures are enlarged likewise.
 */
function fitInto(box: Size, { width, height }: Size): Size {
  const scale = Math.min(box.width / width, box.height / height);
  return { width: width * scale, height: height * scale };
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  whole: { width: '100%', height: '100%' },
});

import { Image, type ImageProps } from 'expo-image';

/** Without a label it is decoration, which a screen reader passes over. */
export function Picture({ accessibilityLabel = '', ...props }: ImageProps) {
  return <Image accessibilityLabel={accessibilityLabel} {...props} />;
}

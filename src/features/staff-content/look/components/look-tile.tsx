/*
 * Draws one square tile of a bike's look: a photo, the built-in picture or the logo, with a
 * caption along the bottom and a cross when the tile can be removed. The tile decides what is
 * shown, and the cross hands the tile's own removal to the parent without applying it. Picture,
 * caption and cross are laid over one another by absolute positions.
 */
import { StyleSheet, Text, View } from 'react-native';
import { bikePhotoOf } from '@/features/catalog/picker/bike-photos';
import { mediaSource } from '@/features/staff-content/publications/media-source';
import { TavoLogo } from '@/ui/brand/logo';
import { CrossIcon } from '@/ui/controls/cross-icon';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { Picture } from '@/ui/display/picture';
import { inkAlpha, palettes, themedStyles } from '@/ui/theme/theme';
import { fonts, radii } from '@/ui/theme/tokens';
import type { LookChange, Tile } from '../bike-cards';

interface LookTileProps<Bike> {
  tile: Tile<Bike>;
  modelId: string;
  /**
   * Gets the change and its toast text together, so the parent needn't know which tile was
   * pressed.
   */
  onRemove: (change: LookChange<Bike>) => void;
}

export function LookTile<Bike>({ tile, modelId, onRemove }: LookTileProps<Bike>) {
  const styles = useStyles();
  const { kind, mediaId, caption, remove } = tile;
  // Looked up just for the built-in kind. For an emblem it stays null although the model may have
  // a picture, since that picture is hidden.
  const shipped = kind === 'builtIn' ? bikePhotoOf(modelId) : null;
  // An own photo goes by its media id. When there is none and no built-in picture either, the null
  // leads to the logo.
  const picture = mediaId === null ? shipped : mediaSource(mediaId);
  return (
    <View style={styles.tile}>
      {picture === null ? (
        <TavoLogo height={22} />
      ) : (
        <Picture source={picture} contentFit="cover" style={styles.picture} />
      )}
      <Text numberOfLines={1} maxFontSizeMultiplier={1} style={styles.caption}>
        {caption}
      </Text>
      {remove && (
        <PressableScale
          accessibilityLabel={remove.label}
          hitSlop={8}
          onPress={() => onRemove(remove)}
          style={styles.remove}
        >
          <CrossIcon color={palettes.dark.text} size={14} />
        </PressableScale>
      )}
    </View>
  );
}

/**
 * Dark in both themes, as it lies over photos. The caption and the cross therefore take the dark
 * palette's text colour, which the current theme's colour might not match in contrast.
 */
const OVER_PICTURE = 'rgba(0,0,0,0.75)';

/**
 * The tile has a fixed size, so the caption neither scales with the system text size nor takes a
 * second line. Hiding the overflow cuts the picture and the caption strip to the rounded corners.
 * The centring acts on the logo, as the absolute parts are out of the flow.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    tile: {
      width: 104,
      height: 104,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radii.m,
      overflow: 'hidden',
      backgroundColor: inkAlpha(palette, 0.08),
    },
    picture: StyleSheet.absoluteFill,
    caption: {
      ...fonts.medium,
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      paddingVertical: 3,
      fontSize: 11,
      textAlign: 'center',
      color: palettes.dark.text,
      backgroundColor: OVER_PICTURE,
    },
    remove: {
      position: 'absolute',
      top: 5,
      right: 5,
      width: 28,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radii.pill,
      backgroundColor: OVER_PICTURE,
    },
  }),
);

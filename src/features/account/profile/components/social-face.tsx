/*
 * Draws the sign of a social network in white on a coloured disc of any size. `FILLS` gives the
 * disc its background and `GLYPHS` the vector drawing laid over it. One kind, `vk`, is written as
 * text instead and so has no glyph.
 */
import type { SocialKind } from '@tavo/domain/social-links';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Circle, Path, Rect, Svg } from 'react-native-svg';
import { backgroundImage } from '@/platform/background-image/background-image';
import { fonts } from '@/ui/theme/tokens';

const WHITE = '#ffffff';

/**
 * Keyed by every `SocialKind`, so a newly added kind doesn't compile until it has a background
 * here and, unless it is drawn as text, a glyph below.
 */
const FILLS: Record<SocialKind, ViewStyle> = {
  instagram: backgroundImage('linear-gradient(45deg, #f9a03f 0%, #e1306c 55%, #833ab4 100%)'),
  telegram: { backgroundColor: '#2aabee' },
  vk: { backgroundColor: '#0077ff' },
  max: backgroundImage('linear-gradient(45deg, #00b2ff 0%, #4c5bff 50%, #9b4dff 100%)'),
  tiktok: { backgroundColor: '#000000' },
};

/**
 * One outline in a given colour, moved by `shift` units both across and down. It is drawn at -0.7,
 * at 0.7 and last at 0: the white one covers the middle and leaves the two colours showing at the
 * edges, so the order matters.
 */
const note = (stroke: string, shift: number) => (
  <Path
    d="M13 3v13.5a4 4 0 1 1-4-4M13 3c.4 3.2 2.6 5.2 6 5.4"
    transform={`translate(${shift} ${shift})`}
    stroke={stroke}
    strokeWidth={2.5}
    strokeLinecap="round"
    strokeLinejoin="round"
  />
);

/** Each is drawn in a box of 24 units. */
const GLYPHS: Record<Exclude<SocialKind, 'vk'>, ReactNode> = {
  instagram: (
    <>
      <Rect x={1} y={1} width={22} height={22} rx={6.5} stroke={WHITE} strokeWidth={2} />
      <Circle cx={12} cy={12} r={5} stroke={WHITE} strokeWidth={2} />
      <Circle cx={18} cy={6} r={1.4} fill={WHITE} />
    </>
  ),
  telegram: <Path d="M22 3 0 11.5l6 2.2L18 6.5 9.5 15.5v5.5l3.3-3.4 5.4 3.9z" fill={WHITE} />,
  max: (
    <Path
      d="M12 2.5a9.5 9.5 0 1 1-4.6 17.8L3.5 21.5l.3-4.7A9.5 9.5 0 0 1 12 2.5z"
      stroke={WHITE}
      strokeWidth={3.6}
      strokeLinejoin="round"
    />
  ),
  tiktok: (
    <>
      {note('#25f4ee', -0.7)}
      {note('#fe2c55', 0.7)}
      {note(WHITE, 0)}
    </>
  ),
};

/** A network's sign on a disc in its own colours. */
export function SocialFace({ kind, size }: { kind: SocialKind; size: number }) {
  // The glyph takes 13/30 of the disc: a size of 50 gives 21.67, rounded to 22. The text sign is
  // scaled from the same size, 50 * 0.32 = 16.
  const side = Math.round((size * 13) / 30);
  return (
    <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, FILLS[kind]]}>
      {kind === 'vk' ? (
        <Text allowFontScaling={false} style={[styles.vk, { fontSize: Math.round(size * 0.32) }]}>
          VK
        </Text>
      ) : (
        <Svg width={side} height={side} viewBox="0 0 24 24" fill="none">
          {GLYPHS[kind]}
        </Svg>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  vk: { ...fonts.bold, letterSpacing: -0.4, color: WHITE },
});

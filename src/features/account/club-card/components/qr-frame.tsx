/*
 * Fits a QR code to its paper: the first draw assumes maxWidth, then onLayout reports the real
 * width and the size is worked out anew.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ru } from '@/i18n';
import { QR_PAPER, QrCode } from '@/ui/display/qr-code';
import { radii } from '@/ui/theme/tokens';

const MARGIN = 24;
const SIDE_MIN = 80;

/** A QR code on its paper, as large as the room allows. */
export function QrFrame({ value, maxWidth }: { value: string; maxWidth: number }) {
  const [width, setWidth] = useState(maxWidth);
  // A width of 288 gives 288 - 48 = 240, and 200.5 gives 152; below 128 the minimum of 80 takes
  // over.
  const size = Math.max(SIDE_MIN, Math.floor(width - 2 * MARGIN));
  return (
    <View
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={[styles.paper, { maxWidth }]}
    >
      <QrCode value={value} size={size} accessibilityLabel={ru.clubCard.qrLabel} />
    </View>
  );
}

/**
 * The width comes from the parent, so a resized code doesn't alter the width just measured.
 */
const styles = StyleSheet.create({
  paper: {
    width: '100%',
    alignSelf: 'center',
    alignItems: 'center',
    padding: MARGIN,
    borderRadius: radii.l,
    backgroundColor: QR_PAPER,
  },
});

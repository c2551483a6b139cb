import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ru } from '@/i18n';
import { backgroundImage } from '@/platform/background-image/background-image';
import { PrimaryButton } from '@/ui/controls/buttons';
import { themedStyles } from '@/ui/theme/theme';

/** What the form leaves free at its end, so that the bar covers nothing. */
export const BOOKING_BAR_SPACE = 96;

/** The form fades out above the button: it would show through a disabled one. */
const FADE = 22;

interface BookingBarProps {
  disabled: boolean;
  onPress: () => void;
}

/** Floats over the end of the form. */
export const BookingBar = memo(function BookingBar({ disabled, onPress }: BookingBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[useStyles().bar, { paddingBottom: 14 + bottom }]}>
      <PrimaryButton large title={ru.orders.submit} disabled={disabled} onPress={onPress} />
    </View>
  );
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      paddingHorizontal: 16,
      paddingTop: FADE,
      pointerEvents: 'box-none',
      ...backgroundImage(`linear-gradient(180deg, ${palette.bg}00 0%, ${palette.bg} ${FADE}px)`),
    },
  }),
);

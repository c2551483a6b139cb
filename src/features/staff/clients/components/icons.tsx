/*
 * Draws three line icons, each a single SVG path that AccentIcon strokes in the theme's accentInk,
 * so the icons follow the theme and take no colour from their callers.
 */
import { Path } from 'react-native-svg';
import { Strokes } from '@/ui/navigation/header-icons';
import { useTheme } from '@/ui/theme/theme';

function AccentIcon({ outline }: { outline: string }) {
  return (
    <Strokes color={useTheme().accentInk}>
      <Path d={outline} />
    </Strokes>
  );
}

export const ChevronDownIcon = () => <AccentIcon outline="M6 9.5l6 6 6-6" />;
export const CheckIcon = () => <AccentIcon outline="M5 12.5l4.5 4.5L19 7.5" />;
export const ShareIcon = () => (
  <AccentIcon outline="M12 15V3.5M8 7.5l4-4 4 4M5 12.5V18a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-5.5" />
);

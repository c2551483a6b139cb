/*
 * Draws the icons of the tabs as unfilled lines. An icon supplies only its shapes and passes its
 * props on to Icon, which sets the grid, the stroke and the round line ends. The colour comes from
 * outside, so the bar can show the selected tab differently without a second set of icons.
 */
import { type ReactNode } from 'react';
import { type ColorValue } from 'react-native';
import { Circle, Path, Rect, Svg } from 'react-native-svg';

export interface TabIconProps {
  color: ColorValue;
  /**
   * Scales the lines too: at 21, a stroke of 1.9 on the grid of 24 is about 1.66 points wide.
   */
  size?: number;
}

function Icon({ color, size = 21, children }: TabIconProps & { children: ReactNode }) {
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={color}
      strokeWidth={1.9}
      strokeLinecap="round"
    >
      {children}
    </Svg>
  );
}

/** A map pin. */
export function HomeIcon(props: TabIconProps) {
  return (
    <Icon {...props}>
      <Path d="M12 21C12 21 5 15.6 5 10a7 7 0 0 1 14 0c0 5.6-7 11-7 11Z" />
      <Circle cx={12} cy={10} r={2.6} />
    </Icon>
  );
}

/** A calendar. */
export function BookingIcon(props: TabIconProps) {
  return (
    <Icon {...props}>
      <Rect x={3} y={5} width={18} height={16} rx={5} />
      <Path d="M3 10h18M8 3v3M16 3v3" />
    </Icon>
  );
}

/** A percent sign. */
export function BonusIcon(props: TabIconProps) {
  return (
    <Icon {...props}>
      <Circle cx={7} cy={7} r={3} />
      <Circle cx={17} cy={17} r={3} />
      <Path d="M18 6L6 18" />
    </Icon>
  );
}

export function WalletIcon(props: TabIconProps) {
  return (
    <Icon {...props}>
      <Rect x={3} y={6} width={18} height={13} rx={4} />
      <Path d="M3 10.5h12M17.5 13h0.01" />
    </Icon>
  );
}

/** A person. */
export function ProfileIcon(props: TabIconProps) {
  return (
    <Icon {...props}>
      <Circle cx={12} cy={8} r={4} />
      <Path d="M4.5 20a7.5 7.5 0 0 1 15 0" />
    </Icon>
  );
}

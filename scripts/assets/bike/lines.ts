/*
 * Holds the measurements, colours and extras of each bike line as plain data, with no drawing of
 * its own. `BikeSpec` gathers the shapes that the other parts ask for, such as a bar, a wheel and
 * a cushion. LINES is keyed by `BikeLine`, so a line added to that type won't compile until it has
 * an entry here. The cushions are shared between entries: a change to BENCH alters three bikes.
 */
import type { BikeLine } from '@tavo/domain/bikes';
import type { BarSpec } from './front';
import type { Colors, Material } from './materials';
import type { Cushion } from './seat';
import type { WheelSpec } from './wheel';

export interface BikeSpec {
  frame: 'city' | 'moped';
  /**
   * Write these as # and six digits, since `linear` reads them at fixed places; a three-digit form
   * gives NaN for blue.
   */
  colors: Colors;
  wheel: WheelSpec;
  /**
   * The y of the bar's middle. The grips end higher by `rise`: 0.99 and 0.05 make 1.04.
   */
  barHeight: number;
  bar: BarSpec;
  /**
   * The name of a material, not a colour. With 'seat' the grips take on the seat's colour.
   */
  grips?: Material;
  seat: Cushion;
  /** Of the body under the seat. */
  bodyWidth?: number;
  /** Where the rear carrier ends; none without a number. */
  rearCarrier?: number;
  /**
   * The flags are left out where a bike lacks the part, so they read as undefined, not false.
   */
  frontCarrier?: boolean;
  basket?: boolean;
  footrest?: boolean;
  speaker?: boolean;
  cupHolder?: boolean;
  legShield?: boolean;
  /** A closed box between the bars and the seat. */
  glovebox?: boolean;
  windscreen?: boolean;
  topCase?: boolean;
  pegs?: boolean;
  /** The battery's panels without their raised bolt, for stickers. */
  plainPanels?: boolean;
}

/**
 * Sections go from front to back, so z falls. The fourth is 0.215 wide with its top at 0.872 and,
 * being 0.07 thick, its underside at 0.802.
 */
const SADDLE: Cushion = {
  sections: [
    [-0.07, 0.855, 0.05, 0.035],
    [-0.13, 0.865, 0.066, 0.05],
    [-0.21, 0.865, 0.13, 0.062],
    [-0.3, 0.872, 0.215, 0.07],
    [-0.35, 0.872, 0.2, 0.062],
  ],
};

const BENCH: Cushion = {
  sections: [
    [-0.06, 0.73, 0.13, 0.06],
    [-0.14, 0.745, 0.2, 0.085],
    [-0.32, 0.745, 0.25, 0.095],
    [-0.5, 0.755, 0.25, 0.1],
    [-0.62, 0.768, 0.2, 0.075],
  ],
};

/**
 * The top climbs from 0.745 at z -0.33 to 0.81 at z -0.57, which raises the rear place by 0.065.
 */
const FOR_TWO: Cushion = {
  sections: [
    [-0.05, 0.74, 0.13, 0.07],
    [-0.15, 0.745, 0.23, 0.1],
    [-0.33, 0.745, 0.27, 0.11],
    [-0.42, 0.78, 0.27, 0.13],
    [-0.57, 0.81, 0.25, 0.13],
    [-0.7, 0.815, 0.2, 0.1],
  ],
};

/** Each line's bike, by what the park says it comes with. */
export const LINES: Readonly<Record<BikeLine, BikeSpec>> = {
  w33: {
    frame: 'city',
    colors: { paint: '#e8d8b5', accent: '#b5713d', seat: '#9a5a2c' },
    wheel: { radius: 0.262, tyre: 0.052, spokes: 'wire' },
    barHeight: 0.99,
    bar: { width: 0.62, rise: 0.05, sweep: 0.17 },
    grips: 'seat',
    seat: SADDLE,
    rearCarrier: -0.86,
    footrest: true,
  },
  'u3-pro': {
    frame: 'city',
    colors: { paint: '#17b3a6', accent: '#0e3f42', seat: '#2f3236' },
    wheel: { radius: 0.262, tyre: 0.076, spokes: 'wire' },
    barHeight: 1.0,
    bar: { width: 0.64, rise: 0.05, sweep: 0.13 },
    seat: SADDLE,
    rearCarrier: -0.88,
    basket: true,
    speaker: true,
  },
  u5: {
    frame: 'moped',
    colors: { paint: '#3b4148', accent: '#4ee2f5', seat: '#2b2d31' },
    wheel: { radius: 0.258, tyre: 0.104, spokes: 'wire' },
    barHeight: 1.0,
    bar: { width: 0.68, rise: 0.06, sweep: 0.09 },
    seat: BENCH,
    rearCarrier: -0.95,
    frontCarrier: true,
    cupHolder: true,
    speaker: true,
  },
  u2: {
    frame: 'moped',
    colors: { paint: '#f0a524', accent: '#2f3237', seat: '#2b2d31' },
    wheel: { radius: 0.25, tyre: 0.084, spokes: 10 },
    barHeight: 0.99,
    bar: { width: 0.66, rise: 0.05, sweep: 0.1 },
    seat: BENCH,
    rearCarrier: -0.93,
  },
  'u2-pro': {
    frame: 'moped',
    colors: { paint: '#d2372f', accent: '#2f3237', seat: '#2b2d31' },
    wheel: { radius: 0.25, tyre: 0.084, spokes: 10 },
    barHeight: 0.99,
    bar: { width: 0.66, rise: 0.05, sweep: 0.1 },
    seat: BENCH,
    rearCarrier: -0.93,
    glovebox: true,
  },
  u9: {
    frame: 'moped',
    colors: { paint: '#2a5fcf', accent: '#cdd5dc', seat: '#2b2d31' },
    wheel: { radius: 0.262, tyre: 0.1, spokes: 5, rim: 'satin' },
    barHeight: 1.01,
    bar: { width: 0.68, rise: 0.05, sweep: 0.1 },
    seat: FOR_TWO,
    bodyWidth: 0.25,
    legShield: true,
    windscreen: true,
    topCase: true,
    pegs: true,
  },
};

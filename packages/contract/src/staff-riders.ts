/**
 * Lists the actions on a rider by name, kept as literal types.
 */
export const RIDER_ACTIONS = [
  'verify',
  'unverify',
  'extendMonth',
  'swapBike',
  'giveBattery',
  'takeBattery',
  'markMaintenance',
  'reset',
] as const;

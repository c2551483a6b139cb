/** The rider's tabs, by their routes; the last has no place in the bar. */
export const RIDER_TABS = ['home', 'rent', 'bonuses', 'wallet', 'profile', 'service'] as const;

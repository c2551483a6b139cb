/**
 * Counts units by stage, kind and place, and words the workshop figures in Russian. Both ways to a
 * `WorkshopTotals` end in `workshopTotalsFromCounts`, which cleans the two numbers before adding
 * them, so the total matches its parts. `countUnits` splits units into bikes and batteries, and
 * `tallyOf` gives each unit one place before counting the stages of those in repair.
 */
export interface WorkshopTotals {
  total: number;
  repair: number;
  cosmetic: number;
}

/**
 * `repair` counts units in the workshop at either stage, while `workshop.repair` counts the repair
 * stage alone. The four places add up to `total`.
 */
interface UnitTally {
  total: number;
  rented: number;
  free: number;
  repair: number;
  other: number;
  workshop: WorkshopTotals;
}

type Place = 'free' | 'rented' | 'other' | 'repair';
interface Unit {
  kind: string;
  state: 'free' | 'rented' | 'other';
  inRepair?: boolean;
  stage?: string | null;
}

export function workshopTotalsFromCounts(repair: unknown, cosmetic: unknown): WorkshopTotals {
  const counts = { repair: wholeCount(repair), cosmetic: wholeCount(cosmetic) };
  return { total: counts.repair + counts.cosmetic, ...counts };
}

function wholeCount(value: unknown): number {
  // Strings, NaN, infinities and negatives become 0, and a fraction is cut down, so 0.9 is 0 as
  // well.
  return typeof value === 'number' && Number.isFinite(value) && value > 0 ? Math.floor(value) : 0;
}

export function workshopTotals(stages: readonly unknown[]): WorkshopTotals {
  return workshopTotalsFromCounts(
    stages.filter((stage) => stage === 'repair').length,
    stages.filter((stage) => stage === 'cosmetic').length,
  );
}

export function workshopSplitText(totals: WorkshopTotals): string {
  return `ремонт ${totals.repair} + косметика ${totals.cosmetic}`;
}

export function workshopLine(totals: WorkshopTotals, label = 'В мастерской'): string {
  return `${label} ${totals.total} = ${workshopSplitText(totals)}`;
}

export function workshopStageWord(stage: unknown): string {
  // Whatever is not `repair`, null included, reads as cosmetic.
  return stage === 'repair' ? 'ремонт' : 'косметика';
}

/**
 * Null and unknown kinds fall into `noCard`, so the four counts add up to the length of the list.
 */
export function workshopKinds(kinds: readonly unknown[]) {
  const counts = { bikes: 0, batteries: 0, others: 0, noCard: 0 };
  for (const kind of kinds) {
    if (kind === 'bike') counts.bikes += 1;
    else if (kind === 'battery') counts.batteries += 1;
    else if (kind === 'other') counts.others += 1;
    else counts.noCard += 1;
  }
  return counts;
}

export function unitPlace(unit: Pick<Unit, 'state' | 'inRepair'>): Place {
  // Being in repair outranks the state: a rented unit in repair is not counted as rented.
  return unit.inRepair ? 'repair' : unit.state;
}

export function countUnits(units: readonly Unit[]): {
  bikes: UnitTally;
  batteries: UnitTally;
} {
  // After this filter, any kind that is not `bike` is tallied as a battery.
  const counted = units.filter((unit) => unit.kind !== 'other');
  return {
    bikes: tallyOf(counted.filter((unit) => unit.kind === 'bike')),
    batteries: tallyOf(counted.filter((unit) => unit.kind !== 'bike')),
  };
}

function tallyOf(units: readonly Unit[]): UnitTally {
  const places = { rented: 0, free: 0, repair: 0, other: 0 };
  for (const unit of units) places[unitPlace(unit)] += 1;
  // A unit in repair without a stage counts as `repair`.
  const stages = units.filter((unit) => unit.inRepair).map((unit) => unit.stage ?? 'repair');
  return { total: units.length, ...places, workshop: workshopTotals(stages) };
}

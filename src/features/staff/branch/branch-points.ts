import type { BranchPoint, BranchPointList } from '@tavo/contract/schemas/staff-metrics';
import { collapseSpaces } from '@tavo/domain/text';

/** The branch in force: the saved one while the list holds it, else the server's default. */
export function currentPointId(list: BranchPointList | null, saved: string | null): string | null {
  if (list === null) return null;
  return list.items.some(({ id }) => id === saved) ? saved : list.defaultId;
}

/** What requests name as their branch; the default one goes unnamed. */
export function pointParam(list: BranchPointList | null, saved: string | null): string | null {
  const id = currentPointId(list, saved);
  return id === list?.defaultId ? null : id;
}

export const showBranchSwitch = (list: BranchPointList) => list.items.length > 1;

export const isEmptyPoint = (point?: BranchPoint) => point?.units === 0 && point.rents === 0;

/** The CRM puts the park's own name, in quotes, into every branch's title. */
export function shortPointTitle(title: string): string {
  const short = collapseSpaces(title.replace(/"[^"]*"|«[^»]*»|“[^”]*”/g, ' ')) || title.trim();
  return short.charAt(0).toUpperCase() + short.slice(1);
}

import Type, { type Static } from 'typebox';
import { closed, Count, nullable, optionalNull, Time, Uuid } from './common';

/** A rent whose deposit differs from the tariff. Sums are whole roubles. */
export const DepositMismatchRow = closed({
  rentId: Type.String(),
  clientName: nullable(Type.String()),
  riderId: nullable(Type.String()),
  bikes: Type.String(),
  /** Null when the CRM's amount can't be read. */
  heldRub: nullable(Count),
  tariffRub: Count,
});
export type DepositMismatchRow = Static<typeof DepositMismatchRow>;

export const DepositsView = closed({
  /** Null, as `at`, when the CRM gave no data. */
  totalRub: nullable(Count),
  dueRub: optionalNull(Count),
  at: nullable(Time),
  /** Rents whose amount can't be read. */
  unreadable: Count,
  mismatches: Type.Array(DepositMismatchRow),
});
export type DepositsView = Static<typeof DepositsView>;

export const StaffPushSetting = closed({
  riderId: Uuid,
  name: Type.String(),
  /** Work pushes wait for the working hours. */
  quietHoursEnabled: Type.Boolean(),
});
export type StaffPushSetting = Static<typeof StaffPushSetting>;

export const StaffPushSettings = closed({
  items: Type.Array(StaffPushSetting, { maxItems: 1000 }),
});
export type StaffPushSettings = Static<typeof StaffPushSettings>;

export const StaffPushSettingPatch = closed({ quietHoursEnabled: Type.Boolean() });
export type StaffPushSettingPatch = Static<typeof StaffPushSettingPatch>;

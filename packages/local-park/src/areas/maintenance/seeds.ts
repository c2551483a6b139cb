/*
 * Seeds two riders with month-long rents through the cast's helpers. The tests of this area sign
 * in and look riders up by these phones, and count on both bikes being due.
 */
import { daysAgo, seedMaintenance, seedRent, seedRider } from '../../cast/histories';
import { TECHNICIAN } from '../../cast/staff';
import type { Park } from '../../park';
import { openClient } from '../../records/clients';
import { unitById } from '../../records/units';
import { addNote } from '../workshop/notes';

/** Two cases that the cast lacks: a note from last time, and a rent that names no bike. */
export function seedMaintenanceCases(park: Park) {
  const clientOn = (phone: string, name: string) =>
    openClient(park, seedRider(park, phone, name, { since: 30, verified: true }));

  const noted = seedRent(park, clientOn('9130000301', 'Фомин Глеб Андреевич'), {
    modelId: 'u5-45',
    term: 'month',
    began: 28,
  });
  // The mark is 14 days old and the next date comes 14 days after a mark, so this bike is due now.
  seedMaintenance(park, noted, 14, 'Проверить натяжение тросов');
  const unit = unitById(park, noted.items[0]?.unitId ?? null);
  const remark = { point: 'tread', text: 'Задняя покрышка стирается' };
  // The clock is set back for this call, so that the note dates from the same day as the mark.
  if (unit)
    park.clock.asOf(daysAgo(park, 14), () =>
      addNote(park, park.accounts.staff(TECHNICIAN), unit, remark),
    );

  const unnamed = {
    kind: 'bike',
    title: 'ZEVOVO U2',
    modelId: 'u2-45',
    unitId: null,
    sumRub: 15_400,
  } as const;
  // With no marks, the 14 days since the rent began make the bike due. The null unit is what gets
  // remarks on it refused.
  seedRent(park, clientOn('9130000302', 'Шарипов Рустам Маратович'), {
    modelId: 'u2-45',
    term: 'month',
    began: 14,
    items: [{ ...unnamed, marks: [] }],
  });
}

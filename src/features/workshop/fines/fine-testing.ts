import type { StaffFine } from '@tavo/contract/schemas/intake';

/** A fine that waits for a decision; a test changes in it what it is about. */
export const fine = (more: Partial<StaffFine> = {}): StaffFine => ({
  id: 'f',
  rider: { kind: 'crm', name: null, phoneTail: '' },
  unitId: null,
  unitTitle: null,
  items: [
    { noteId: 'a', text: 'Фара', amountKopecks: 1499 },
    { noteId: 'b', text: 'Крыло', amountKopecks: 70_000 },
  ],
  totalKopecks: 71_499,
  status: 'pending',
  bucket: 'pending',
  promisedAt: null,
  paidAt: null,
  overdueDays: 0,
  createdAt: 0,
  ...more,
});

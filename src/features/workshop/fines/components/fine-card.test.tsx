import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { fineRows } from '../fine-views';
import { FineCard } from './fine-card';

const { editFineItems } = vi.hoisted(() => ({
  editFineItems: vi.fn(async () => ({ ok: true, value: {} })),
}));

vi.mock('../../units/workshop-calls', () => ({ editFineItems, decideFine: vi.fn() }));

function card(lampKopecks: number, wingKopecks: number) {
  const fine = {
    id: 'f',
    rider: { kind: 'crm', name: 'Белова Анна', phoneTail: '' },
    unitId: null,
    unitTitle: null,
    items: [
      { noteId: 'lamp', text: 'Фара', amountKopecks: lampKopecks },
      { noteId: 'wing', text: 'Крыло', amountKopecks: wingKopecks },
    ],
    totalKopecks: lampKopecks + wingKopecks,
    status: 'pending',
    bucket: 'pending',
    promisedAt: null,
    paidAt: null,
    overdueDays: 0,
    createdAt: 0,
  } as const;
  const [row] = fineRows([{ ...fine, items: [...fine.items] }], 0);
  return row ? <FineCard row={row} onChanged={() => {}} /> : null;
}

it('corrects one amount and keeps what a colleague has corrected meanwhile', () => {
  const { rerender } = render(card(100_000, 70_000));
  fireEvent.click(screen.getByLabelText('Поправить суммы'));
  fireEvent.change(screen.getByLabelText('Фара'), { target: { value: '900' } });
  rerender(card(100_000, 50_000));
  fireEvent.click(screen.getByLabelText('Сохранить суммы'));
  expect(editFineItems).toHaveBeenCalledExactlyOnceWith('f', {
    items: [
      { noteId: 'lamp', amountKopecks: 90_000 },
      { noteId: 'wing', amountKopecks: 50_000 },
    ],
  });
});

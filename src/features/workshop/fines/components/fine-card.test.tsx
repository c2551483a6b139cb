/*
 * Checks that FineCard saves the typed amount together with the newest stored amounts of the other
 * items.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { fine } from '../fine-testing';
import { fineRows } from '../fine-views';
import { FineCard } from './fine-card';

/**
 * vi.mock is moved above the imports, so the mock it refers to has to be created in vi.hoisted.
 */
const { editFineItems } = vi.hoisted(() => ({
  editFineItems: vi.fn(async () => ({ ok: true, value: {} })),
}));

vi.mock('../../floor/floor-calls', () => ({ editFineItems, decideFine: vi.fn() }));

function card(lampKopecks: number, wingKopecks: number) {
  const items = [
    { noteId: 'lamp', text: 'Фара', amountKopecks: lampKopecks },
    { noteId: 'wing', text: 'Крыло', amountKopecks: wingKopecks },
  ];
  const [row] = fineRows([fine({ items })], 0);
  return row ? <FineCard row={row} onChanged={() => {}} /> : null;
}

// The wing falls from 700 to 500 roubles while the editor is open. The request must carry 50,000
// kopecks for it, not the 70,000 seen on opening.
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

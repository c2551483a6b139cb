/*
 * Compares the computed background of a field with that of the card around it.
 */
import { render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';

import { Card } from '../display/cards';
import { AppField } from './field';

// Null tells the field that no sheet surrounds it, so the card alone decides its fill.
vi.mock('@gorhom/bottom-sheet', () => ({ useBottomSheetInternal: () => null }));

const fillOf = (label: string) => getComputedStyle(screen.getByLabelText(label)).backgroundColor;

it('a field stands out from the card that it lies in', () => {
  render(
    <Card accessibilityLabel="Карточка">
      <AppField label="Заметка" />
    </Card>,
  );
  expect(fillOf('Заметка')).not.toBe(fillOf('Карточка'));
});

/*
 * Checks that a title of short words keeps the usual size, and that a long word shrinks to the
 * card's line width of 54.
 */
import { expect, it } from 'vitest';
import { textEm } from '@/ui/display/text-width';
import { captionSize } from './caption-size';

it('keeps the usual size, unless a word would break in the middle', () => {
  expect(captionSize('На 4 неделю скидка 50%', 1)).toEqual({ fontSize: 10.5, lineHeight: 12.4 });
  for (const scale of [1, 1.3, 2]) {
    const { fontSize } = captionSize('Мастерская переехала', scale);
    // The scale is capped at 1.3, so a scale of 2 must give the same size as 1.3.
    expect(fontSize * Math.min(scale, 1.3) * textEm('Мастерская')).toBeCloseTo(54);
  }
});

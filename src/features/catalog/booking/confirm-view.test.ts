/*
 * Checks the rows of the confirmation as plain lines of text, once for a booking with all its
 * optional parts and once for one without them. Both tests start from `bookedU5` and the same
 * quote and override only what the case is about.
 */
import { expect, it } from 'vitest';
import { pickerModels } from '@/features/catalog/picker/picker-models';
import { bookedU5 } from './catalog-testing';
import { type ConfirmRow, confirmSheetView } from './confirm-view';

/**
 * The parts add up: 4800 + 1200 + 2000 − 500 = 7500. The view doesn't check this and prints the
 * total it is given.
 */
const quote = { rent: 4800, battery: 1200, deposit: 2000, discount: 500, total: 7500 };

const u5 = pickerModels().find(({ line }) => line === 'u5');
if (!u5) throw new Error('no U5');

/**
 * Joins a row into `label | value | fine` and turns non-breaking spaces into plain ones, so the
 * expected lines can be typed as usual. Flags such as `text` or `total` aren't compared.
 */
const plain = (rows: ConfirmRow[] | null) =>
  rows?.map(({ label, value, fine }) =>
    [label, value, ...(fine ? [fine] : [])].join(' | ').replaceAll('\u00a0', ' '),
  );

it('lists all that the rider is about to book and to pay', () => {
  const order = { ...bookedU5, helmet: true, comment: 'Позвоните после обеда' };
  // Day index 1 brings «завтра» under the pickup label; index 5 in the next test brings nothing.
  const { what, money } = confirmSheetView(u5, u5.tariff, order, quote, 1);
  expect(plain(what)).toEqual([
    'Модель | ZEVOVO U5 · 45 А·ч',
    'Срок | Неделя',
    'Заберёте | чт 12 мар, 12:00–15:00 | завтра',
    'АКБ | 45 А·ч + доп. 30 А·ч',
    'Шлем | Да, бесплатно',
    'Муфты | Не нужны',
    'Пожелание | Позвоните после обеда',
  ]);
  expect(plain(money)).toEqual([
    'Аренда за неделю | 4 800 ₽',
    'Доп. аккумулятор | 1 200 ₽',
    'Залог | 2 000 ₽ | возвращается после приёма байка по акту без повреждений',
    'СКИДКА | −500 ₽ | на первую аренду',
    'Итого при получении | 7 500 ₽',
  ]);
});

it('leaves out what the booking lacks', () => {
  const order = { ...bookedU5, extraBattery: false, extraAh: null };
  // The quote keeps its battery price, which shows that the battery row depends on the order and
  // not on the sum.
  const { what, money } = confirmSheetView(u5, u5.tariff, order, { ...quote, discount: 0 }, 5);
  expect(plain(what)).toEqual(
    expect.arrayContaining(['Заберёте | чт 12 мар, 12:00–15:00', 'АКБ | 45 А·ч']),
  );
  // The negated check fails as soon as one label matches, so a single pattern covers all three
  // rows.
  expect([...what, ...(money ?? [])].map(({ label }) => label)).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/Пожелание|Доп\. аккумулятор|СКИДКА/)]),
  );
});

/*
 * Checks how a draft of an order's changes is started, adjusted, priced and turned into a patch.
 * The cases run against the real tariff tables of the domain package, so expected capacities and
 * sums follow that data. Most start from one U5 order with a 45 main battery, and override only
 * the fields a case is about.
 */
import type { RiderOrder } from '@tavo/contract/schemas/orders';
import { expect, it } from 'vitest';
import { orderOf } from '../booking/catalog-testing';
import {
  changedDraft,
  draftOf,
  draftPatch,
  draftTotal,
  type EditDraft,
  editedTotal,
  editLines,
  withLine,
} from './edit-draft';

const u5 = orderOf('a');

it('offers each line once', () => {
  // The tariffs hold a row per variant, and `editLines` keeps the first row of each line. The
  // order is therefore that of the table, and a label comes from that first row.
  expect(editLines().map(({ line }) => line)).toEqual([
    'w33',
    'u3-pro',
    'u5',
    'u2',
    'u2-pro',
    'u9',
  ]);
  expect(editLines()[1]?.label).toBe('ZEVOVO U3 pro');
});

// The first row has no capacities, so 45 comes from the variant. In the second, 30 is no extra
// capacity of the u9 and becomes 45. In the third, an unknown model falls back to the first tariff
// line, whose only fit here is 30.
it.each<[Partial<RiderOrder>, Partial<EditDraft>]>([
  [
    { modelId: 'u3-pro-45', mainAh: undefined, extraAh: null },
    { line: 'u3-pro', mainAh: 45, extraAh: 45 },
  ],
  [
    { modelId: 'u9-52', mainAh: 52, extraAh: 30 },
    { line: 'u9', mainAh: 52, extraAh: 45 },
  ],
  [
    { modelId: 'u7-60', extraAh: 45 },
    { line: 'w33', mainAh: 30, extraAh: 30 },
  ],
])('starts the draft of %j with batteries that its line has', (order, draft) => {
  expect(draftOf(orderOf('a', order))).toMatchObject(draft);
});

it('keeps the capacities that another line allows', () => {
  const draft: EditDraft = { ...draftOf(u5), extraAh: 45 };
  expect(withLine(draft, 'u3-pro')).toMatchObject({ mainAh: 45, extraAh: 45 });
  expect(withLine(draft, 'w33')).toMatchObject({ mainAh: 30, extraAh: 30 });
});

it('follows the order in what nobody has set', () => {
  // A wish for 45 survives on the U5, but after the move to w33 it is cut to 30, because
  // `changedDraft` fits the merged draft to its line last.
  const wanted = { extraBattery: true, extraAh: 45 } as const;
  const monthly = orderOf('a', { term: 'month', extraBattery: false });
  const draft = changedDraft(monthly, wanted);
  expect(draft).toMatchObject({ term: 'month', ...wanted });
  expect(draftPatch(monthly, draft)).toEqual(wanted);
  // Staff have moved it to a line that has no such battery.
  const w33 = orderOf('a', { modelId: 'w33-max-30', mainAh: 30 });
  expect(changedDraft(w33, wanted)).toMatchObject({ line: 'w33', mainAh: 30, extraAh: 30 });
});

it("tells a changed order's total only once the park's prices are known", () => {
  // An unchanged draft shows the booked total even without prices; a changed one needs a fresh
  // quote.
  const draft = { ...draftOf(u5), term: 'month' } as const;
  expect(editedTotal(u5, draft, false)).toBe('—');
  expect(editedTotal(u5, draft, true)).toBe('21\u00a0900 ₽');
  expect(editedTotal(u5, draftOf(u5), false)).toBe('7\u00a0500 ₽');
});

// `extraAh` goes out only while an extra battery is wanted. A U5 with 52 has no variant, so the
// patch is null although the term changed too.
it.each<[Partial<RiderOrder>, Partial<EditDraft>, object | null]>([
  [{}, {}, null],
  [{}, { term: 'month' }, { term: 'month' }],
  [{}, { extraBattery: false, extraAh: 45 }, { extraBattery: false }],
  [{ extraBattery: false }, { extraBattery: true }, { extraBattery: true, extraAh: 45 }],
  [{}, { line: 'u3-pro', mainAh: 30 }, { modelId: 'u3-pro-30', mainAh: 30 }],
  [{}, { mainAh: 52, term: 'month' }, null],
])('sends only what changed: %j with %j', (fields, change, patch) => {
  const order = orderOf('a', fields);
  expect(draftPatch(order, { ...draftOf(order), ...change })).toEqual(patch);
});

it('totals a draft, or says that it cannot', () => {
  const draft = draftOf(u5);
  expect(draftTotal('2026-03-12', draft, true)).toBe('7\u00a0500 ₽');
  expect(draftTotal('2026-03-12', draft, false)).toBe('8\u00a0000 ₽');
  // No variant gives the dash before any quote is made; the unreadable date below gets it through
  // the caught exception.
  expect(draftTotal('2026-03-12', { ...draft, mainAh: 52 }, false)).toBe('—');
  expect(draftTotal('завтра', draft, false)).toBe('—');
});

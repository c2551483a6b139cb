/*
 * Checks the rules of the notes on plain data, with nothing rendered or fetched: list order and
 * merging, a note's view, reminder presets, drafts and the moves offered to a role. The builders
 * make an open note of unit 7 and a list of that unit. List tests compare the order as a string of
 * ids.
 */
import type { UnitNote, UnitNoteList } from '@tavo/contract/schemas/workshop';
import { nskDateTimeText, nskMoment } from '@tavo/domain/park-time';
import { can, type Role } from '@tavo/domain/roles';
import { expect, it, vi } from 'vitest';
import { createUnitDrafts, EMPTY_NOTE_DRAFT, noteDraftBody } from './note-drafts-store';
import { applyUnitNoteChange, reconcileUnitNotes } from './note-list';
import { noteView } from './note-views';
import { moveButtons } from './stage-moves';
import { noteTimerPresets, timerPresets } from './timer-presets';

/**
 * The id doubles as the creation time, so a higher id means a newer note. `more` is spread last
 * and can replace any field.
 */
const note = (id: string, more: Partial<UnitNote> = {}): UnitNote => ({
  id,
  unitId: '7',
  inspectionId: null,
  point: null,
  text: id,
  status: 'todo',
  charge: false,
  amountKopecks: 0,
  remindAt: null,
  remindedAt: null,
  authorRole: 'technician',
  authorTitle: 'technician',
  mine: true,
  createdAt: Number(id),
  updatedAt: null,
  rights: { progress: true, text: true, remove: true },
  ...more,
});

const list = (...items: UnitNote[]): UnitNoteList => ({
  unitId: '7',
  unitTitle: null,
  stage: 'repair',
  canAdd: true,
  items,
});
const ids = (shown: UnitNoteList | null) => shown?.items.map(({ id }) => id).join('');
/**
 * A change at 50 is later than the creation of the notes used with it, but earlier than the 60
 * given to note 2 further down.
 */
const done = { status: 'done', updatedAt: 50 } as const;

it('sorts the notes once, and a reload moves no card', () => {
  // Open notes 3, 2 and 1 go newest first. Note 4 is newer but done, so it comes last.
  const shown = reconcileUnitNotes(null, list(note('1'), note('4', done), note('2'), note('3')));
  expect(ids(shown)).toBe('3214');
  // Note 2 is missing here and drops out. 3 keeps its place although it is now done, and 4
  // although it is open again. 6 and 5 are new and follow, the newer first; 9 belongs to unit 8
  // and is left out.
  const fresh = list(
    note('5'),
    note('6'),
    note('4'),
    note('3', done),
    note('1'),
    note('9', { unitId: '8' }),
  );
  expect(ids(reconcileUnitNotes(shown, fresh))).toBe('31465');
});

it.each([
  ['an added note comes first', { id: '3', note: note('3'), created: true }, false, '321'],
  ['a note that is gone does not come back', { id: '3', note: note('3') }, false, '21'],
  ['a done note stays in the full list', { id: '1', note: note('1', done) }, false, '21'],
  ['a done note leaves the open ones', { id: '1', note: note('1', done) }, true, '2'],
  ['an older copy changes nothing', { id: '2', note: note('2', done) }, true, '21'],
  ['a deleted note goes', { id: '2', note: null }, false, '1'],
  ['another unit is ignored', { id: '2', note: null, unitId: '8' }, false, undefined],
])('%s', (_, change, openOnly, expected) => {
  // Note 2 was changed at 60, so its done copy from 50 loses, and 2 stays even among the open
  // ones.
  const shown = list(note('2', { updatedAt: 60 }), note('1'));
  expect(ids(applyUnitNoteChange(shown, { unitId: '7', ...change }, openOnly))).toBe(expected);
});

it('tells whose note it is, what it costs and that its time is up', () => {
  const now = nskMoment('2026-03-11', 600);
  // 150 050 kopecks are 1500.50 roubles, shown as 1 501. A reminder set for this very moment
  // already counts as past.
  const timed = note('1', { createdAt: now, charge: true, amountKopecks: 150_050, remindAt: now });
  expect(noteView(timed, now)).toMatchObject({
    metaText: 'техник (вы) · 11 марта, 10:00',
    chargeText: 'на оплату 1\u00a0501 ₽',
    timerText: 'таймер прошёл 11 марта, 10:00',
    canDone: false,
  });
  expect(noteView({ ...timed, ...done }, now).timerOverdue).toBe(false);
});

it('offers reminders in park time, and the evening only until it comes', () => {
  // 720 minutes is noon: one hour on, then 18:00, then 10:00 in 1, 3, 7, 10 and 14 days.
  expect(
    noteTimerPresets(nskMoment('2026-03-09', 720)).map(({ at }) => nskDateTimeText(at)),
  ).toEqual([
    '9 марта, 13:00',
    '9 марта, 18:00',
    ...[10, 12, 16, 19, 23].map((day) => `${day} марта, 10:00`),
  ]);
  expect(timerPresets(nskMoment('2026-03-09', 18 * 60))).toHaveLength(2);
});

it.each([
  [
    { point: 'helmet', text: '  ' },
    { point: 'helmet', text: 'Шлем' },
  ],
  [
    { text: ' Скрип ', remindAt: 5 },
    { point: null, text: 'Скрип', remindAt: 5 },
  ],
  [{ text: ' ', remindAt: 5 }, null],
] as const)('makes a request of the draft %o', (draft, body) => {
  expect(noteDraftBody({ ...EMPTY_NOTE_DRAFT, ...draft })).toEqual(body);
});

it('keeps a draft for each unit, and no empty one', () => {
  const drafts = createUnitDrafts();
  const empty = drafts.of('7');
  drafts.keep('7', { ...empty, did: 'Колодки' });
  expect([drafts.of('7').did, drafts.of('8').did]).toEqual(['Колодки', '']);

  const told = vi.fn();
  drafts.store.subscribe(told);
  // Unit 8 has no draft, so keeping an empty one tells the subscriber nothing. Emptying unit 7
  // removes its entry and is the one call counted.
  drafts.keep('8', { ...empty });
  drafts.keep('7', { ...empty });
  expect(told).toHaveBeenCalledOnce();
  expect(drafts.of('7')).toBe(empty);
});

it.each<[Role, UnitNoteList['stage'], string[]]>([
  ['technician', 'repair', ['toCosmetic', 'release', 'returnToClient']],
  ['manager', 'repair', []],
  ['manager', 'cosmetic', ['backToRepair', 'release', 'returnToClient']],
  ['owner', null, []],
])('offers the %s the moves from %s', (role, stage, moves) => {
  // `toEqual` checks the order of the buttons too. Without a stage even the owner is offered none.
  expect(moveButtons(stage, (action) => can(role, action)).map(({ move }) => move)).toEqual(moves);
});

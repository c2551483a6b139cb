/*
 * Checks the intake logic without drawing anything: building the request, charging the right
 * client, narrowing old problems, limiting batteries and wording refusals. Most cases start from
 * one complete suggestion and change only what they are about.
 */
import type { IntakeSuggestion } from '@tavo/contract/schemas/intake';
import { expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { initialDraft, type IntakeDraft, setComment, setNoRider, setPoint } from './intake-draft';
import { intakeFailureText } from './intake-failure';
import { intakeRequest, NO_PROBLEMS, remainingProblems } from './intake-request';
import { crmFineHint, draftTotalText, ownerChoice, riderHint } from './intake-views';

/**
 * The default has a rider and a CRM id at once, so it also exercises the rule that the rider wins.
 */
const draftOf = (more: Partial<IntakeSuggestion> = {}) =>
  initialDraft({
    unitId: '7',
    unitTitle: 'аа903',
    rider: { id: 'r', name: 'Ольга', phoneTail: '1001' },
    crmClientName: 'Смирнова',
    crmClientId: '50',
    rentStartedAt: 0,
    batteries: [],
    ...more,
  });

/**
 * The spaces around the text and the currency sign in the amount are deliberate: the request must
 * trim the one and read the other as 150 000 kopecks.
 */
const charged = (draft: IntakeDraft, amountText = '1 500 ₽') =>
  setPoint(draft, 'lights', { ok: false, text: ' Фара ', charge: true, amountText });

it('sends the remarks, and nothing of a point that is in order again', () => {
  // The seat gets text, charge and amount but is never marked as not in order, so it must leave no
  // trace in the items.
  const undone = setPoint(charged(draftOf()), 'seat', {
    text: 'Дыра',
    charge: true,
    amountText: '9',
  });
  // An amount without a charge: 300 is typed, and 0 is expected. The frame is edited last and
  // still comes first in the items.
  const draft = setPoint(undone, 'frame', { ok: false, text: 'Скол', amountText: '300' });
  expect(intakeRequest(setComment(draft, '  '))).toEqual({
    ok: true,
    body: {
      unitId: '7',
      riderId: 'r',
      batteryIds: [],
      items: [
        { point: 'frame', text: 'Скол', charge: false, amountKopecks: 0 },
        { point: 'lights', text: 'Фара', charge: true, amountKopecks: 150_000 },
      ],
    },
  });
  // The thousands are split by a no-break space, which a plain space would not match.
  expect(draftTotalText(draft)).toBe('Итог штрафа: 1\u00a0500 ₽');
});

// Each change is laid over a valid charged point, so only the changed field can cause the problem.
it.each([
  [{ text: '  ' }, 'text'],
  [{ text: 'я'.repeat(1001) }, 'text'],
  [{ amountText: '0' }, 'amount'],
  [{ amountText: '12,50' }, 'amount'],
])('stops at a bad remark (%#)', (change, problem) => {
  expect(intakeRequest(setPoint(charged(draftOf()), 'lights', change))).toEqual({
    ok: false,
    problems: { points: { lights: problem }, riderForFine: false },
  });
});

it('charges a client without the app by his CRM id, and nobody without a client', () => {
  const crm = draftOf({ rider: null });
  expect(intakeRequest(charged(crm))).toMatchObject({ body: { riderId: null, crmClientId: '50' } });
  // The same client without a charge: his CRM id must stay out of the body.
  expect(intakeRequest(crm)).not.toHaveProperty('body.crmClientId');
  expect([crmFineHint(crm), crmFineHint(charged(crm))]).toEqual([null, ru.fines228.crmFineHint]);

  const nobody = setNoRider(charged(crm), true);
  expect(intakeRequest(nobody)).toMatchObject({ ok: false, problems: { riderForFine: true } });
  expect([ownerChoice(nobody), riderHint(nobody)]).toEqual([
    'chosenNone',
    ru.fines228.chosenNoClient,
  ]);
  // Undoing the choice must give back the CRM client, not just any owner.
  expect(setNoRider(nobody, false).owner).toEqual(crm.owner);
  expect(ownerChoice(draftOf({ rider: null, crmClientId: null }))).toBeNull();
});

it('tells of a problem until its cause is gone, and of no new one', () => {
  // The seat is listed as wrong here but is in order in the drafts below, so its problem must
  // disappear.
  const found = { points: { lights: 'text', seat: 'text' }, riderForFine: true } as const;
  const nobody = setNoRider(charged(draftOf()), true);
  expect(remainingProblems(found, nobody)).toEqual({ points: {}, riderForFine: true });
  expect(remainingProblems(found, setNoRider(nobody, false))).toEqual(NO_PROBLEMS);
  // The draft does have a problem now, but nothing was found earlier, so nothing may be told.
  expect(remainingProblems(NO_PROBLEMS, nobody)).toEqual(NO_PROBLEMS);
  // Emptying the text brings back the same kind of problem as the one found, so it is shown again.
  const unnamed = setPoint(nobody, 'lights', { text: '' });
  expect(remainingProblems(found, unnamed).points).toEqual({ lights: 'text' });
});

// Battery 2 is within the first four and changes nothing; battery 5 takes the place of 4.
it.each([
  ['2', ['1', '2', '3', '4']],
  ['5', ['1', '2', '3', '5']],
])('of five batteries names four, with %s that has the remark', (batteryId, batteryIds) => {
  const batteries = ['1', '2', '3', '4', '5'].map((id) => ({ id, title: id }));
  const draft = setPoint(draftOf({ batteries }), 'battery', {
    ok: false,
    text: 'Вздут',
    batteryId,
  });
  expect(intakeRequest(draft)).toMatchObject({
    body: { batteryIds, items: [{ unitId: batteryId }] },
  });
});

const refused = (field: string, code: string) =>
  new ApiError(400, 'invalid', undefined, undefined, [{ field, code }]);

// 'required' has no text of its own and stands for any other rider error. The 403 case is not a
// known refusal and must reach the general messages.
it.each([
  [refused('riderId', 'no_rent_client'), ru.fines228.errNoRentClient],
  [refused('riderId', 'rider_in_app'), ru.fines228.errRiderInApp],
  [refused('riderId', 'required'), ru.staffBatchWorkshop.errRiderForFine],
  [refused('items', 'total_too_big'), ru.staffBatchWorkshop.errFineTooBig],
  [new ApiError(409, 'crm_client_changed'), ru.fines228.errCrmClientChanged],
  [new ApiError(403, 'forbidden'), ru.errors.forbidden],
])('words a refusal (%#)', (error, text) => {
  expect(intakeFailureText(error)).toBe(text);
});

/*
 * Tests the broadcast rules from form to wording: which forms are refused, what request and
 * sending time they give, and how confirmations, list rows and failures read. The clock is fixed
 * at a moment when the park and the device are on different dates, so a mix-up of the two shows in
 * the results.
 */
import type { AdminBroadcast } from '@tavo/contract/schemas/broadcasts';
import { validateBroadcastInputV2 } from '@tavo/domain/broadcasts';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { broadcastFailureText } from './broadcast-failure';
import {
  broadcastBody,
  type BroadcastForm,
  broadcastProblem,
  canPreview,
  EMPTY_BROADCAST,
  sendAtOf,
} from './broadcast-form';
import { AUDIENCE_SEGMENTS } from './broadcast-options';
import { broadcastConfirmText, broadcastMeta, broadcastRowMeta } from './broadcast-views';

/** 10:00 on 11 March in the park, still the 10th in New York. */
const NOW = Date.UTC(2026, 2, 11, 3);
/**
 * The title has outer spaces to be trimmed, and a rider and a model are set although the audience
 * is 'all', so every case carries choices it must leave out or use.
 */
const FORM: BroadcastForm = {
  ...EMPTY_BROADCAST,
  title: ' Гололёд ',
  text: 'Тормозите заранее',
  advertising: false,
  riders: [{ id: '00000000-0000-4000-8000-000000000001', name: 'Орлов' }],
  modelId: 'u5-45',
};

// The device's zone is set for each test, since the presets and the stamps follow it.
beforeEach(() => void vi.stubEnv('TZ', 'America/New_York'));
afterEach(() => void vi.unstubAllEnvs());

// The first case breaks two rules and expects only the title's text. In the last, 09:00 is an hour
// before the park's 10:00, so sending is refused while counting the recipients is still allowed.
it.each<[Partial<BroadcastForm>, string, boolean]>([
  [{ title: '  ', text: '' }, 'Нужен заголовок', false],
  [{ advertising: null }, 'Выберите вид: служебное или реклама', false],
  [{ audience: 'riders', riders: [] }, 'Выберите хотя бы одного клиента', false],
  [{ audience: 'model', modelId: null }, 'Выберите модель байка', false],
  [{ when: 'custom', customAt: '11.03 09:00' }, 'Время — в формате ДД.ММ ЧЧ:ММ и в будущем', true],
])('a form with %j is not sent', (change, problem, isCounted) => {
  const form = { ...FORM, ...change };
  expect([broadcastProblem(form, NOW), canPreview(form)]).toEqual([problem, isCounted]);
});

it.each(AUDIENCE_SEGMENTS)(
  'the park takes a request for $key, whatever else the form holds',
  ({ key }) => {
    // Runs the real domain check on the body, so a newly listed audience is tested without adding
    // a case.
    expect(validateBroadcastInputV2(broadcastBody({ ...FORM, audience: key }, NOW), NOW).ok).toBe(
      true,
    );
  },
);

it("tomorrow is the device's, a typed time the park's", () => {
  // The device is at 23:00 on the 10th, so tomorrow is the 11th; 10:00 in New York is then 14:00
  // UTC.
  expect(sendAtOf('tomorrow10', NOW)).toBe(Date.UTC(2026, 2, 11, 14));
  // The park is seven hours ahead of UTC, so a typed 10:00 is 03:00 UTC.
  expect(sendAtOf('custom', NOW, '12.03 10:00')).toBe(Date.UTC(2026, 2, 12, 3));
});

// The first case keeps the default single sending and says nothing of repeats; the second repeats
// every 24 hours, which reads as every day.
it.each<[Partial<BroadcastForm>, string]>([
  [{}, '«Гололёд» — все клиенты. Отменить после отправки нельзя.'],
  [
    { audience: 'riders', when: 'in1h', repeatCount: 3 },
    '«Гололёд» — выбранным клиентам (1), через час. До отправки её можно отменить. Повторов: 3, каждый день.',
  ],
])('the confirmation of %j says what will happen', (change, text) => {
  expect(broadcastConfirmText({ ...FORM, ...change })).toBe(text);
});

it.each<[Partial<AdminBroadcast>, string, string]>([
  [{ state: 'scheduled' }, 'уйдёт —', 'уйдёт —'],
  [{ state: 'cancelled' }, '10.03 23:00 · отменена', 'отменена'],
  [
    { state: 'sent', sentAt: NOW, recipients: 21 },
    '10.03 23:00 · 21 получатель',
    'ушла 10 марта, 23:00 · получателей: 21',
  ],
])('a broadcast %j tells what became of it', (fields, row, fate) => {
  // With all the times null, the scheduled case shows a dash and the cancelled row falls back to
  // createdAt.
  const unknown = { sendAt: null, sentAt: null, cancelledAt: null, recipients: null };
  const broadcast = {
    ...unknown,
    audience: 'all',
    advertising: true,
    createdAt: NOW,
    ...fields,
  } as AdminBroadcast;
  expect(broadcastRowMeta(broadcast)).toBe(row);
  expect(broadcastMeta(broadcast)).toBe(`всем · реклама · ${fate}`);
});

// The first code has a text of its own, so the wrong field is passed over. 'constructor' is also a
// property that ordinary objects inherit, and it must still lead to the field's text.
it.each([
  ['already_sent', 'Рассылка уже ушла — отменить нельзя'],
  ['constructor', 'Проверьте поле: title'],
])('the refusal %s is told by its code before its fields', (code, text) => {
  const fields = [{ field: 'title', code: 'required' }];
  expect(broadcastFailureText(new ApiError(400, code, undefined, undefined, fields))).toBe(text);
});

/*
 * Checks the rules behind the consent sheet: when the question is due, which edition a put-off
 * belongs to, what the sheet tells and whom the extra switches concern. The time is a fixed
 * argument, so results don't depend on the clock.
 */
import { describe, expect, it } from 'vitest';
import { ru } from '@/i18n';
import {
  CONSENT_REMIND_MS,
  consentUpdateText,
  needsConsentUpdate,
  offersAdsUpdate,
  postponedFor,
  postponeMark,
  showsGoogleSwitch,
} from './consent-update';

const CURRENT = '2026-11-08';
const NOW = 1_800_000_000_000;

describe('the question is due', () => {
  // One millisecond short of CONSENT_REMIND_MS the question still waits; at the full interval it
  // is due. An accepted 'v1' counts as earlier though it isn't a date, while an accepted 'staff'
  // or a current 'draft' brings no question.
  it.each([
    ['2026-10-26', CURRENT, null, true],
    ['2026-10-26', CURRENT, NOW - CONSENT_REMIND_MS + 1, false],
    ['2026-10-26', CURRENT, NOW - CONSENT_REMIND_MS, true],
    ['v1', CURRENT, null, true],
    [CURRENT, CURRENT, null, false],
    ['staff', CURRENT, null, false],
    ['', CURRENT, null, false],
    ['2026-10-26', 'draft', null, false],
  ])('for "%s" while "%s" is current, put off at %s: %s', (accepted, current, at, due) => {
    expect(needsConsentUpdate(accepted, current, at, NOW)).toBe(due);
  });
});

it('remembers an answer for its own edition only', () => {
  const mark = postponeMark(CURRENT, NOW);
  expect(postponedFor(mark, CURRENT)).toBe(NOW);
  // A mark of another edition, broken JSON or one without a time must give null and not throw.
  for (const other of [
    postponeMark('2026-10-26', NOW),
    null,
    'null',
    '{',
    '{"edition":"2026-11-08"}',
  ])
    expect(postponedFor(other, CURRENT)).toBeNull();
});

it('tells what changed since the accepted edition', () => {
  const { consentSmsWorkshop: sms, consent226, consent228, consent229 } = ru;
  const { google, more, keep, old } = consent228;
  // The order of paragraphs counts. The lists don't merely grow with age: from 2026-10-25 to
  // 2026-10-20 the fix gives way to google, more and keep.
  const changes = Object.entries({
    '2026-11-08': [],
    '2026-10-27': [sms],
    '2026-10-25': [sms, consent229.fix],
    '2026-10-20': [sms, google, more, keep],
    '2026-10-09': [sms, google, more, consent226.text],
    '2026-10-01': [old, sms, google, consent226.text, consent226.rustore],
    v1: [old, sms, google, consent226.text, consent226.rustore],
  });
  for (const [accepted, paragraphs] of changes)
    expect(consentUpdateText(accepted), accepted).toEqual(paragraphs);
});

it('offers the advertising tick and the Google switch only to whom they concern', () => {
  // Without an advertising consent there is nothing to update, hence false for null.
  expect([null, '2026-10-06', '2026-10-25'].map(offersAdsUpdate)).toEqual([false, true, false]);
  expect(showsGoogleSwitch('2026-10-25', false)).toBe(true);
  // An undefined setting hides the switch, whereas false shows it; the earlier edition hides it
  // even when the setting is true.
  expect(showsGoogleSwitch('2026-10-25', undefined)).toBe(false);
  expect(showsGoogleSwitch('2026-10-20', true)).toBe(false);
});

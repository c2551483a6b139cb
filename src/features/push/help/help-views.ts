/*
 * Turns what is known about push delivery into localized text with a verdict. Raw inputs, such as
 * a RuStore reason or the phase of a push check, first become findings, whose `ok` is true, false
 * or null. The checklist then maps each finding to a row state, so wording and verdict are decided
 * in one place. The functions hold no state, and the same reason gives the same words in the
 * status lines and in the checklist.
 */
import { PERMISSION_API } from '@/features/push/registration/rustore-bridge';
import { ru } from '@/i18n';
import type { PushCheckState } from './push-check-store';

const { push220, push226, push228 } = ru;

export interface Finding {
  text: string;
  /** Null while it is under way. */
  ok: boolean | null;
}

export interface DeviceStatus {
  granted: boolean;
  /** Why RuStore can't deliver; null when it can. */
  reason: string | null;
}

export interface ChecklistRow {
  key: string;
  title: string;
  state: 'ok' | 'bad' | 'unknown';
  hint: string;
}

const good = (text: string): Finding => ({ text, ok: true });
const bad = (text: string): Finding => ({ text, ok: false });
const open = (text: string): Finding => ({ text, ok: null });

export const pushIntro = (isGoogleOn: boolean) =>
  isGoogleOn ? push220.introGoogle : push220.intro;

/**
 * Negative times read as zero. Fractions are passed on: 59 600 ms goes to `secShort` as 59.6.
 */
export const secondsText = (ms: number) => push226.secShort(Math.max(0, ms / 1000));

/**
 * Null means that no check has been run, which lets the caller choose its own idle text.
 */
export function checkResult(check: PushCheckState): Finding | null {
  switch (check.phase) {
    case 'idle':
      return null;
    case 'sending':
      return open(push226.checkSending);
    case 'waiting':
      return open(push226.checkWaiting);
    case 'arrived':
      return good(push226.checkArrived(secondsText(check.ms)));
    case 'timeout':
      return bad(push226.checkTimeout);
    case 'none':
      return bad(push226.checkNoDevice);
    case 'consent':
      return bad(push228.checkConsent);
    case 'error':
      // This code is tested first because only its variant of the state carries `retryAfterSec`.
      if (check.code === 'too_many') return bad(push226.checkTooMany(check.retryAfterSec));
      return bad(check.code === 'disabled' ? push226.checkDisabled : push226.checkFailed);
  }
}

/**
 * The first match wins, so order matters if patterns come to overlap. The last one is anchored:
 * "module" alone matches, while a longer message that merely contains it falls through to the
 * unknown reason.
 */
const REASONS = [
  [/not_?installed/i, push220.reasonNoRuStore],
  [/unauthorized/i, push220.reasonNotSignedIn],
  [/background|featureunavailable/i, push220.reasonBackground],
  [/outdated/i, push220.reasonOutdated],
  [/^(module|web)$/i, push220.reasonNoModule],
] as const;

export const reasonText = (reason: string) =>
  REASONS.find(([words]) => words.test(reason))?.[1] ?? push220.reasonUnknown;

const rustoreFinding = (reason: string | null) =>
  reason === null ? good(push220.ruStoreOk) : bad(reasonText(reason));

export const pushStatusLines = ({ granted, reason }: DeviceStatus): Finding[] => [
  granted ? good(push220.grantedOk) : bad(push220.grantedNo),
  rustoreFinding(reason),
];

export function pushChecklist(
  { granted, reason, androidApi }: DeviceStatus & { androidApi: number },
  check: PushCheckState,
): ChecklistRow[] {
  // An API level of 0 or less isn't taken for an old Android, so such a device is judged by
  // `granted`.
  const needsNoPermission = androidApi > 0 && androidApi < PERMISSION_API;
  const permission = granted ? good(push226.permissionOk) : bad(push226.permissionNo);
  // The channel and battery rows are always `unknown`, since nothing passed in here tells their
  // state; they only carry a hint.
  return [
    row(
      'permission',
      push226.stepPermission,
      needsNoPermission ? good(push226.permissionOld) : permission,
    ),
    row('channel', push226.stepChannel, open(push226.channelHint)),
    row('rustore', push226.stepRuStore, rustoreFinding(reason)),
    row('battery', push226.stepBattery, open(push226.batteryHint)),
    row('test', push226.stepTest, checkResult(check) ?? open(push226.testIdle)),
  ];
}

/**
 * Null is tested first, or an unfinished finding would count as `bad`.
 */
export const stateOf = ({ ok }: Finding): ChecklistRow['state'] =>
  ok === null ? 'unknown' : ok ? 'ok' : 'bad';

function row(key: string, title: string, finding: Finding): ChecklistRow {
  return { key, title, state: stateOf(finding), hint: finding.text };
}

export const BRAND_TIPS: readonly { brand: string; text: string }[] = push220.brands;

/** The tips for this phone's maker come first. */
export function brandTipsFor(maker: string, tips = BRAND_TIPS) {
  const lowered = maker.toLowerCase();
  const marked = tips.map((tip) => {
    // "Infinix, Tecno, itel" gives three names, and one of them inside the maker string is enough.
    // Empty names are refused below, because every string includes the empty one.
    const names = tip.brand.toLowerCase().split(/,\s*/);
    return { ...tip, mine: names.some((name) => name !== '' && lowered.includes(name)) };
  });
  // Two passes keep the original order within each group; an unknown maker leaves the list as it
  // was.
  return [...marked.filter(({ mine }) => mine), ...marked.filter(({ mine }) => !mine)];
}

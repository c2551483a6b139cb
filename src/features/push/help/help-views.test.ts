/*
 * Checks how a device's push state becomes checklist rows, how brand tips are ordered for a maker,
 * and what happens when Android refuses to open its notification page.
 */
import { expect, it, vi } from 'vitest';
import { browserFacilities } from '@/platform/push/browser-facilities';
import { brandTipsFor, pushChecklist } from './help-views';
import { createPhoneSettings } from './phone-settings';

// API 31 is below the permission's first version, so a missing grant still reads `ok`. "some
// module broke" contains "module", but that pattern must match the whole reason, so it gets the
// fallback words.
it.each([
  [31, 'HOST_APP_NOT_INSTALLED', 'ok', 'не установлен'],
  [33, 'HostAppBackgroundWorkPermissionNotGranted', 'bad', 'не может работать в фоне'],
  [33, 'UnauthorizedException', 'bad', 'не выполнен вход'],
  [33, 'some module broke', 'bad', 'не ответил'],
])(
  'without the permission on API %i, with RuStore saying %s',
  (androidApi, reason, state, words) => {
    const status = { androidApi, reason, granted: false };
    // The skipped second row is the channel one; the rows are picked by position.
    const [permission, , rustore] = pushChecklist(status, { phase: 'idle' });
    expect(permission?.state).toBe(state);
    expect(rustore?.hint).toContain(words);
  },
);

it.each([
  ['TECNO MOBILE LIMITED TECNO', 'Infinix, Tecno, itel', 1],
  ['', 'Xiaomi, Redmi, POCO', 0],
])('on a phone by "%s" the first tip is for %s', (maker, brand, own) => {
  const tips = brandTipsFor(maker);
  expect([tips[0]?.brand, tips.filter(({ mine }) => mine).length]).toEqual([brand, own]);
});

// Only the first call rejects, so the last recorded call is the fallback.
it("opens the app's own page where Android has none for its notifications", async () => {
  const startActivity = vi.fn().mockRejectedValueOnce(new Error('no such page'));
  const android = { ...browserFacilities.android, startActivity, ownPackage: () => 'our.app' };
  await createPhoneSettings(android).openNotificationSettings();
  expect(startActivity.mock.lastCall?.[1]).toEqual({ data: 'package:our.app' });
});

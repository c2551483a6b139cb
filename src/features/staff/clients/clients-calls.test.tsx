/*
 * Runs the staff calls for clients, the blacklist and referrals against a faked request function,
 * and checks what they send and which words a refusal turns into. The session is faked too and
 * hands each call a fixed token. Everything between the call and the request is the real code, so
 * paths, bodies and the tables of refusals are tested together.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { ru } from '@/i18n';
import { addToBlacklist, saveBlacklistContact } from '../blacklist/blacklist-calls';
import { createReferralClient, inviteReferral, linkReferral } from '../referrals/referrals-calls';
import { deleteRiderNote, removeRider, renameRider, searchAppClients } from './clients-calls';

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this function to exist
 * by then.
 */
const request = vi.hoisted(() => vi.fn());
vi.mock('@/core/http/request', () => ({ request }));
vi.mock('@/core/session/session', () => ({
  session: { authorized: (call: (token: string) => unknown) => call('token') },
}));
vi.mock('@/core/session/on-session-change', () => ({ resetOnSessionChange() {} }));

// Clears both the recorded calls and the prepared answer, so no case sees those of the one before.
beforeEach(() => void request.mockReset());

it('sends no blank name or reason, and loads no list that was never opened', async () => {
  request.mockResolvedValue({ blacklisted: false });
  expect(await renameRider('7', '   ')).toMatchObject({ ok: false });
  await addToBlacklist('8 900 000-00-00', '   ');
  await removeRider('7', false);
  // Two requests for three calls: the blank name is refused before anything is sent. A list reload
  // after the removal would show up as a third.
  expect(request.mock.calls.map(([path, { body }]) => [path, body])).toEqual([
    ['/admin/blacklist', { phone: '8 900 000-00-00' }],
    ['/admin/riders/7?blacklist=0', undefined],
  ]);
});

it('finds only those who have the app', async () => {
  // The row without a riderId must be filtered out; the next check shows that the & in the query
  // is escaped instead of starting a new parameter.
  request.mockResolvedValue({ items: [{ riderId: null }, { riderId: '7' }] });
  expect(await searchAppClients('a&b')).toEqual([{ riderId: '7' }]);
  expect(request.mock.lastCall?.[0]).toBe('/admin/clients?q=a%26b&tab=all');
});

/**
 * Builds the 400 that complains about a single field, with the server's own wording if one is
 * given.
 */
const invalid = (field: string, code: string, message?: string) =>
  new ApiError(400, 'invalid', undefined, undefined, [{ field, code, message }]);

const rename = () => renameRider('7', 'Ольга');
const blacklist = () => addToBlacklist('9', '');
const link = () => linkReferral('7', 'A');
const invite = () => inviteReferral('7', '9');
const create = () => createReferralClient('7', { name: '', phone: '', paperConsent: true });

// The first three cases show the order of choice: the server's message, then the app's text for
// the code, then the general error. The note's 404 is matched by status alone, whatever its code,
// while a 409 with an unlisted code gets the general text.
it.each([
  [rename, invalid('name', 'parts', 'Слова сервера'), 'Слова сервера'],
  [rename, invalid('name', 'letters'), 'Только русские буквы и дефис — как в паспорте.'],
  [rename, invalid('name', 'new_rule'), ru.errors.unknown],
  [rename, new ApiError(409, 'staff'), 'Это служебная карточка сотрудника — её имя не меняется'],
  [
    () => deleteRiderNote('7', '1'),
    new ApiError(404, 'any'),
    'Этой заметки уже нет — список обновлён',
  ],
  [blacklist, invalid('phone', 'staff'), 'Это номер сотрудника — его в список не внести'],
  [blacklist, invalid('phone', 'too_long'), 'Нужен российский мобильный номер'],
  [blacklist, new ApiError(409, 'other'), ru.errors.unknown],
  [() => saveBlacklistContact('1'), invalid('phone', 'staff'), ru.staffBatchRiders.contactInvalid],
  [link, invalid('code', 'self'), 'Это код самого клиента.'],
  [link, new ApiError(404, 'unknown_code'), 'Такого кода нет — проверьте буквы и цифры.'],
  [invite, invalid('phone', 'staff'), 'Это номер сотрудника'],
  [invite, new ApiError(409, 'blacklisted'), 'Номер в чёрном списке — приглашать нельзя'],
  [create, invalid('paperConsent', 'required'), ru.staffBatchRiders.clientConsentNeeded],
  [create, new ApiError(409, 'registered'), 'Этот номер уже в приложении'],
  [create, new TypeError('broken'), ru.errors.unknown],
])('puts refusal %# into words', async (change, error, message) => {
  // The last case rejects with a plain TypeError, so failures that aren't an ApiError must also
  // end as a result and not as an exception.
  request.mockRejectedValue(error);
  expect(await change()).toEqual({ ok: false, message });
});

/*
 * Checks the rules for publications and for news of a move as plain functions, without a screen or
 * a server. Each group starts from one base, a complete offer or an empty draft, and its cases
 * override only the fields under test. Expected messages are the Russian texts themselves, so
 * rewording them in the translations means changing them here too.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import { describe, expect, it } from 'vitest';
import { ApiError } from '@/core/http/api-error';
import { contentFailureText } from './content-failure';
import {
  type ContentForm,
  editPatch,
  EMPTY_FORM,
  formBody,
  formProblem,
  untilDays,
} from './content-form';
import { contentEditMode } from './content-views';
import {
  canEditRelocation,
  relocationBody,
  relocationForm,
  relocationProblem,
} from './relocation-form';

const photo = { mediaId: 'full', thumbId: 'thumb' };
/**
 * Valid as it stands, so a problem found in a case comes from that case's change. The space in the
 * old price also exercises wholeRubles.
 */
const offer: ContentForm = {
  ...EMPTY_FORM,
  kind: 'promo',
  title: 'Акция',
  photo,
  priceOld: '4 300',
  priceNew: '3900',
};

describe('a publication', () => {
  // The banner fails because the offer has no text. "39.5" is read as 0 and so asks for whole
  // rubles, while "4300" equals the old price and is not lower. The story passes without a price,
  // since prices are checked for an offer alone.
  it.each<[Partial<ContentForm>, string | null]>([
    [{}, null],
    [{ title: ' ' }, 'Нужен заголовок'],
    [{ photo: null }, 'Нужно фото'],
    [{ kind: 'banner' }, 'Нужен текст'],
    [{ kind: 'story', priceOld: '' }, null],
    [{ priceNew: '39.5' }, 'Укажите цену «была» и «стала» целыми рублями'],
    [{ priceNew: '4300' }, 'Новая цена должна быть меньше прежней'],
    [{ period: ' ' }, 'Укажите срок цены, например «за неделю»'],
  ])('with %j has the problem %s', (change, problem) => {
    expect(formProblem({ ...offer, ...change })).toBe(problem);
  });

  it('sends as a banner nothing of what it held as an offer', () => {
    // The offer has a photo and prices, and notify is switched on, so the nulls and the false show
    // that formBody dropped real values.
    const body = formBody({ ...offer, kind: 'banner', notify: true }, 5);
    expect(body).toMatchObject({
      mediaId: null,
      thumbId: null,
      cta: null,
      promo: null,
      notify: false,
    });
    // toMatchObject ignores extra keys, so the absence of pinned needs a check of its own.
    expect(body).not.toHaveProperty('pinned');
  });

  it('patches only what changed', () => {
    // The item has no pinned and the edited title has outer spaces; neither may count as a change.
    const item = { title: 'А', text: '', endsAt: 9 } as AdminContent;
    const same = { title: ' А ', text: '', photo: null, endsAt: 9, pinned: false };
    expect(editPatch(item, same)).toBeNull();
    // Here the null end is itself a change, from 9, and must be in the patch to take the term off.
    expect(editPatch(item, { ...same, photo, endsAt: null })).toEqual({ ...photo, endsAt: null });
  });

  it('may end on the next 30 days, across the year', () => {
    // Months count from 0, so 11 is December. The first day offered is 1 January, and its last
    // moment is the midnight of the 2nd less one millisecond.
    const days = untilDays(new Date(2025, 11, 31, 12).getTime());
    expect(days[0]).toEqual({ label: 'чт, 1 янв', at: new Date(2026, 0, 2).getTime() - 1 });
    expect(days.at(-1)?.label).toBe('пт, 30 янв');
  });

  it.each([
    [{ id: '' }, 'new'],
    [{ id: 'x', story: 'offer-friend' }, 'story'],
    [{ id: 'x', story: '' }, 'badStory'],
  ])('opens %j as %s', (params, kind) => expect(contentEditMode(params).kind).toBe(kind));

  it('names the field that the server refused', () => {
    // The refused fields are put onto the error by hand, as the constructor is given only a status
    // and a code.
    const refusal = Object.assign(new ApiError(400, 'invalid'), {
      fields: [{ field: 'promo.priceOld', code: 'invalid' }],
    });
    expect(contentFailureText(refusal)).toBe('Проверьте поле: promo.priceOld');
  });
});

describe('news of a move', () => {
  // Made without an item, so it is switched off; that is why the unchanged draft has no problem
  // despite its blank address and hours.
  const draft = relocationForm();

  // A date that doesn't exist, an hour without its leading zero and a plain HTTP map are refused
  // even while the news is off. The last case fails only because switching it on makes the opening
  // required.
  it.each([
    [{}, null],
    [{ opening: '2025-02-30 10:00' }, /открытия/],
    [{ publishAt: '2025-01-05 9:30' }, /начала показа/],
    [{ map: 'http://2gis.ru/x' }, /HTTPS/],
    [{ enabled: true, address: 'а', hours: 'ч' }, /открытия/],
  ])('with %j have the problem %s', (change, problem) => {
    // A null passes through the && unchanged and is compared as it is; a pattern becomes a
    // matcher.
    expect(relocationProblem({ ...draft, ...change })).toEqual(
      problem && expect.stringMatching(problem),
    );
  });

  it("open in the park's time, and start when saved", () => {
    // Novosibirsk is seven hours ahead of UTC, so 10:00 there is 03:00 here. publishAt is blank,
    // and the start falls back to the given now, 77.
    expect(relocationBody({ ...draft, opening: '2025-06-01 10:00' }, 77)).toMatchObject({
      startsAt: 77,
      draft: true,
      relocation: { workStartsAt: Date.UTC(2025, 5, 1, 3), mapUrl: null },
    });
  });

  it('are not for a programmer, nor for an owner who looks as a technician', () => {
    expect(canEditRelocation('manager', 'owner')).toBe(true);
    expect(canEditRelocation('owner', 'programmer')).toBe(false);
    expect(canEditRelocation('technician', 'owner')).toBe(false);
  });
});

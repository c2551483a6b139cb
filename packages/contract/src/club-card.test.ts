/*
 * Checks the schemas around a rider's club card: reading it, preparing a publication and
 * publishing. One valid object stands for each step, and every refused row changes a single thing
 * in one of them. A row that fails therefore names the rule that moved.
 */
import { Check } from 'typebox/value';
import { expect, test } from 'vitest';
import { MyClubCard, PrepareClubCard, PublishClubCard } from './schemas/club-card';

/**
 * Agrees with the preview in `card`: the two fields that are off, surname and bike, are null
 * there.
 */
const FIELDS = { surname: false, name: true, code: true, bike: false };
/**
 * 43 characters: the first six show the kinds that are allowed, with capitals, digits, underscore
 * and hyphen, and padEnd adds 37 x. One more character is refused below.
 */
const PROOF = 'aZ09_-'.padEnd(43, 'x');
const PROOFS = { surname: PROOF, name: PROOF, code: PROOF, bike: PROOF };

/**
 * Has neither badgeVisible nor badgeUrl; the schema takes a card with or without them.
 */
const card = {
  published: false,
  url: null,
  fields: FIELDS,
  preview: { surname: null, name: 'Анна', code: 'T-1042', bike: null },
  previewProofs: PROOFS,
  consentVersion: '2026-11-08',
  consentText: 'Согласие',
  conditions: '',
  acceptedAt: null,
  publicData: null,
};
const request = {
  consentVersion: '2026-11-08',
  fields: FIELDS,
  previewProofs: PROOFS,
  conditions: '',
  rotate: false,
};
/**
 * The hash is 'a1' 32 times, so 64 characters, and only lower case passes. `accepted` has to be
 * true: false is refused by the schema itself.
 */
const publication = {
  draftId: '3f2b1c4d-0a1b-4c2d-8e3f-112233445566',
  documentHash: 'a1'.repeat(32),
  accepted: true,
  noAdditionalConditions: true,
};

// The row without a personal code spreads `card.preview` as well. Without that inner spread the
// name and the other fields would go too, and the row would be refused for a different reason.
test.each([
  ['a card asked for without its badge', MyClubCard, card, true],
  ['a hidden badge', MyClubCard, { ...card, badgeVisible: false, badgeUrl: null }, true],
  [
    'a card without a personal code',
    MyClubCard,
    { ...card, preview: { ...card.preview, code: null } },
    false,
  ],
  ['an unknown field', MyClubCard, { ...card, phone: '9130000001' }, false],
  ['a preparation', PrepareClubCard, request, true],
  ['an empty consent edition', PrepareClubCard, { ...request, consentVersion: '' }, false],
  [
    'a long consent edition',
    PrepareClubCard,
    { ...request, consentVersion: 'x'.repeat(41) },
    false,
  ],
  [
    'a long proof',
    PrepareClubCard,
    { ...request, previewProofs: { ...PROOFS, bike: `${PROOF}x` } },
    false,
  ],
  ['a publication', PublishClubCard, publication, true],
  ['an upper-case hash', PublishClubCard, { ...publication, documentHash: 'A1'.repeat(32) }, false],
  ['a document not agreed to', PublishClubCard, { ...publication, accepted: false }, false],
])('%s', (_case, schema, value, accepted) => {
  expect(Check(schema, value)).toBe(accepted);
});

import Type, { type Static } from 'typebox';
import { closed, Instant, nullable, Uuid } from './common';

const NullableText = nullable(Type.String());
const DocumentHash = Type.String({ pattern: '^[a-f0-9]{64}$' });

/** Which data the public card shows. */
export const ClubCardFields = closed({
  surname: Type.Boolean(),
  name: Type.Boolean(),
  code: Type.Boolean(),
  bike: Type.Boolean(),
});
export type ClubCardFields = Static<typeof ClubCardFields>;

/** What the public card would show now; null where there is nothing to publish. */
export const ClubCardPreview = closed({
  surname: NullableText,
  name: NullableText,
  code: Type.String(),
  bike: NullableText,
});
export type ClubCardPreview = Static<typeof ClubCardPreview>;

const PreviewProof = Type.String({ pattern: '^[A-Za-z0-9_-]{43}$' });

/** Sent back unchanged, they show that the preview which the rider saw still holds. */
export const ClubCardPreviewProofs = closed({
  surname: PreviewProof,
  name: PreviewProof,
  code: PreviewProof,
  bike: PreviewProof,
});
export type ClubCardPreviewProofs = Static<typeof ClubCardPreviewProofs>;

/** What the site shows; null where the rider doesn't publish a field. */
export const PublicClubCard = closed({
  surname: NullableText,
  name: NullableText,
  code: NullableText,
  bike: NullableText,
  conditions: Type.String(),
});
export type PublicClubCard = Static<typeof PublicClubCard>;

/** The badge's fields come only to who asks for them. */
export const ClubCardQuery = closed({ badge: Type.Optional(Type.Literal('1')) });
export type ClubCardQuery = Static<typeof ClubCardQuery>;

export const MyClubCard = closed({
  /** The public card shows personal data; the badge, which shows none, is apart from it. */
  published: Type.Boolean(),
  url: NullableText,
  fields: ClubCardFields,
  badgeVisible: Type.Optional(Type.Boolean()),
  badgeUrl: Type.Optional(NullableText),
  publicationAvailable: Type.Optional(Type.Boolean()),
  preview: ClubCardPreview,
  previewProofs: ClubCardPreviewProofs,
  consentVersion: Type.String(),
  consentText: Type.String(),
  conditions: Type.String(),
  acceptedAt: nullable(Instant),
  publicData: nullable(PublicClubCard),
});
export type MyClubCard = Static<typeof MyClubCard>;

export const ClubBadgeVisibility = closed({ visible: Type.Boolean() });
export type ClubBadgeVisibility = Static<typeof ClubBadgeVisibility>;

export const PrepareClubCard = closed({
  /** The edition that the rider read. */
  consentVersion: Type.String({ minLength: 1, maxLength: 40 }),
  fields: ClubCardFields,
  previewProofs: ClubCardPreviewProofs,
  conditions: Type.String({ maxLength: 1000 }),
  /** A new address: the old link and QR code stop working. */
  rotate: Type.Boolean(),
});
export type PrepareClubCard = Static<typeof PrepareClubCard>;

export const PreparedClubCard = closed({
  draftId: Uuid,
  documentHash: DocumentHash,
  consentVersion: Type.String(),
  url: Type.String(),
  documentText: Type.String(),
  fields: ClubCardFields,
  publicData: PublicClubCard,
  preparedAt: Instant,
  /** The draft can't be published after it. */
  expiresAt: Instant,
  rotate: Type.Boolean(),
});
export type PreparedClubCard = Static<typeof PreparedClubCard>;

export const PublishClubCard = closed({
  draftId: Uuid,
  documentHash: DocumentHash,
  accepted: Type.Literal(true),
  noAdditionalConditions: Type.Literal(true),
});
export type PublishClubCard = Static<typeof PublishClubCard>;

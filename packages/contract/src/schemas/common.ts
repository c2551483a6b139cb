import Type, { type Static, type TObjectOptions, type TProperties, type TSchema } from 'typebox';

/** An object that refuses fields it doesn't list. Records that share fields spread properties. */
export function closed<Properties extends TProperties>(
  properties: Properties,
  options: TObjectOptions = {},
) {
  return Type.Object(properties, { ...options, additionalProperties: false });
}

export function nullable<Schema extends TSchema>(schema: Schema) {
  return Type.Union([schema, Type.Null()]);
}

/** May be absent, and may be null. */
export function optionalNull<Schema extends TSchema>(schema: Schema) {
  return Type.Optional(nullable(schema));
}

const LOWER_UUID = '[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}';

/** Any UUID, in either case. */
export const Uuid = Type.String({ format: 'uuid' });
export const LowerUuid = Type.String({ pattern: `^${LOWER_UUID}$` });

/** Milliseconds since the epoch. */
export const Instant = Type.Integer();
/** Milliseconds since the epoch, never before it. */
export const Time = Type.Integer({ minimum: 0 });
/** A whole number of things. */
export const Count = Type.Integer({ minimum: 0 });

/** A park day, `YYYY-MM-DD`. */
export const Day = Type.String({ pattern: '^[0-9]{4}-[0-9]{2}-[0-9]{2}$' });

/** The cursor of a page that continues after an instant and the id of its last item. */
export function instantCursor(separator: '_' | ':', digits: number, maxLength: number) {
  return Type.String({
    maxLength,
    pattern: `^[0-9]{1,${digits}}${separator}${LOWER_UUID}$`,
  });
}

/** Queries travel as text; most lists take a limit up to 999. */
export const pageQuery = {
  limit: Type.Optional(Type.String({ pattern: '^[1-9][0-9]{0,2}$' })),
  cursor: Type.Optional(Type.String({ maxLength: 64 })),
};

export const PageQuery = closed(pageQuery);
export type PageQuery = Static<typeof PageQuery>;

/** The last page has a null cursor. */
export function page<Item extends TSchema>(item: Item) {
  return closed({ items: Type.Array(item), nextCursor: nullable(Type.String()) });
}

export const FieldError = Type.Object({
  field: Type.String(),
  code: Type.String(),
  message: Type.Optional(Type.String({ maxLength: 300 })),
});
export type FieldError = Static<typeof FieldError>;

/** What every endpoint answers with on failure; other fields may ride along. */
export const ErrorBody = Type.Object({
  error: Type.String(),
  message: Type.Optional(Type.String()),
  retryAfterSec: Type.Optional(Type.Integer()),
  fields: Type.Optional(Type.Array(FieldError)),
});
export type ErrorBody = Static<typeof ErrorBody>;

export const EmptyRecord = closed({});
export type EmptyRecord = Static<typeof EmptyRecord>;

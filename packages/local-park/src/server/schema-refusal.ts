import type { FieldError } from '@tavo/contract/schemas/common';
import type { FastifySchemaValidationError as SchemaError } from 'fastify';
import { Refusal } from './refusal';

/** A request outside its schema is refused like one against the park's rules: field by field. */
export function schemaRefusal(errors: SchemaError[], part: string): Refusal {
  const fields = new Map<string, FieldError>();
  // A union fails once for each of its forms; the first says enough.
  for (const error of errors.flatMap(fieldErrorsOf)) {
    if (error.field !== '' && !fields.has(error.field)) fields.set(error.field, error);
  }
  const [first] = errors;
  const message = first && `${part}${first.instancePath} ${first.message}`;
  return new Refusal(400, 'invalid', { message, fields: [...fields.values()] });
}

function fieldErrorsOf({ keyword, instancePath, params }: SchemaError): FieldError[] {
  const path = instancePath.split('/').slice(1);
  const inside = (names: unknown, code: string) =>
    (names as string[]).map((name) => ({ field: [...path, name].join('.'), code }));

  if (keyword === 'required') return inside(params.requiredProperties, 'required');
  if (keyword === 'additionalProperties') return inside(params.additionalProperties, 'not_allowed');
  // An unlisted field fails by itself too; its record's error above names it better.
  if (keyword === 'boolean') return [];
  return [{ field: path.join('.'), code: keyword === 'maxLength' ? 'too_long' : 'invalid' }];
}

import type { ErrorBody } from '@tavo/contract/schemas/common';
import type { InputCheck } from '@tavo/domain/field-checks';

/** What a handler throws to answer with an error status and the error body that the app reads. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: ErrorBody;

  constructor(status: number, error: string, more: Omit<ErrorBody, 'error'> = {}) {
    super(error);
    this.name = 'Refusal';
    this.status = status;
    this.body = { error, ...more };
  }
}

export const fieldRefusal = (field: string, code: string) =>
  new Refusal(400, 'invalid', { fields: [{ field, code }] });

/** What passed the domain's check, or a 400 that names the wrong fields. */
export function valid<Input>(checked: InputCheck<Input>): Input {
  if (!checked.ok) throw new Refusal(400, 'invalid', { fields: checked.errors });
  return checked.value;
}

/** The record, or a 404 in its place. */
export function found<Record>(record: Record | null | undefined): Record {
  if (record === null || record === undefined) throw new Refusal(404, 'not_found');
  return record;
}

import type { ErrorBody } from '@tavo/contract/schemas/common';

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

/** The record, or a 404 in its place. */
export function found<Record>(record: Record | null | undefined): Record {
  if (record === null || record === undefined) throw new Refusal(404, 'not_found');
  return record;
}

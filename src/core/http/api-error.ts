import { recordOf } from '../records';

export interface FieldError {
  field: string;
  code: string;
  message?: string;
}

/** Where the server refuses for now and doesn't say for how long. */
export const DEFAULT_WAIT_SEC = 60;

/**
 * The one failure of a server call. Without an answer `status` is 0 and `code` is one of ours:
 * "network" or "no_server".
 */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    readonly retryAfterSec?: number,
    /** The server's own words for the user. */
    readonly detail?: string,
    readonly fields: readonly FieldError[] = [],
  ) {
    super(code);
    this.name = 'ApiError';
  }
}

/** For a store, which keeps one type of failure. */
export const asApiError = (error: unknown) =>
  error instanceof ApiError ? error : new ApiError(0, 'unknown');

export function isNetworkError(error: unknown): boolean {
  return error instanceof ApiError && error.status === 0 && error.code === 'network';
}

/** Nobody can tell from such a failure whether the park did what it was asked. */
export function isUnanswered(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 0 || error.status >= 500);
}

/** The record has been deleted, or never was. */
export const isGone = (error: unknown) => error instanceof ApiError && error.status === 404;

export function isUnauthorized(error: unknown): boolean {
  return error instanceof ApiError && error.status === 401;
}

const FIELD_MESSAGE_MAX = 300;

export function apiErrorFrom(status: number, body: unknown): ApiError {
  const { error, retryAfterSec, message, fields } = recordOf(body);
  return new ApiError(
    status,
    typeof error === 'string' ? error : 'unknown',
    typeof retryAfterSec === 'number' ? retryAfterSec : undefined,
    typeof message === 'string' ? message : undefined,
    Array.isArray(fields) ? fields.flatMap(fieldErrorFrom) : [],
  );
}

function fieldErrorFrom(value: unknown): FieldError[] {
  const { field, code, message } = recordOf(value);
  if (typeof field !== 'string' || typeof code !== 'string') return [];
  const hasMessage =
    typeof message === 'string' && message.length > 0 && message.length <= FIELD_MESSAGE_MAX;
  return [hasMessage ? { field, code, message } : { field, code }];
}

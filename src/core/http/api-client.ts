import type { AnswerKeys } from '@tavo/contract/request';
import { httpFetch } from '@/platform/http/http-fetch';
import type { HttpAnswer, HttpFetch } from '@/platform/http/http-fetch.types';
import type { ParkClock } from '../park-clock';
import { parkClock } from '../park-now';
import { recordOf } from '../records';
import { type AnyKeys, hasKeys } from './answer-keys';
import { ApiError, apiErrorFrom } from './api-error';
import { networkStatus } from './network-status';
import { withTimeLimit } from './time-limit';

export const REQUEST_TIMEOUT_MS = 15_000;

export interface RequestOptions {
  /** POST when there is something to send, else GET. */
  method?: 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE';
  /** Sent as JSON. */
  body?: unknown;
  /** Sent as it is, in place of `body`. */
  raw?: { data: XMLHttpRequestBodyInit; contentType: string };
  accessToken?: string;
  signal?: AbortSignal;
}

export interface AnswerOptions<T> extends RequestOptions {
  /** Only required fields that the app can't do without. */
  keys: AnswerKeys<T>;
  /** Lets a 204, an empty body and `null` through as null, for a caller that has a rule for them. */
  mayBeEmpty?: null extends T ? true : never;
}

/**
 * Fails with an `ApiError`, or with the transport's own failure when the caller cancelled. A 2xx
 * answer that isn't the one asked for, such as a proxy's page, fails like no answer at all.
 */
export interface Request {
  /** For an answer that is stored, drawn or reported as done. */
  <T>(path: string, options: AnswerOptions<T>): Promise<T>;
  /** For an answer that isn't read: nothing for a 204, null for an empty body. */
  (path: string, options?: RequestOptions): Promise<unknown>;
}

type AnyOptions = RequestOptions & { keys?: AnyKeys; mayBeEmpty?: boolean };

export interface ApiClientConfig {
  baseUrl: string;
  fetch?: HttpFetch;
  /** Is told whether the server can be reached. */
  reach?: { reportOk(): void; reportNetworkError(): void };
  /** Is set by the park's answers. */
  clock?: Pick<ParkClock, 'ask'>;
}

export function createApiClient(config: ApiClientConfig): Request {
  const { baseUrl, fetch = httpFetch, reach = networkStatus, clock = parkClock } = config;

  async function request(path: string, options: AnyOptions = {}): Promise<unknown> {
    if (baseUrl === '') throw new ApiError(0, 'no_server');

    const caller = options.signal;
    if (caller?.aborted) throw new Error('request cancelled');
    // The limit holds until the body is read: one that stalls would hold up its caller for ever.
    const transfer = (signal: AbortSignal) => exchange(path, options, signal);
    try {
      return await withTimeLimit(REQUEST_TIMEOUT_MS, transfer, caller);
    } catch (error) {
      if (error instanceof ApiError || caller?.aborted) throw error;
      reach.reportNetworkError();
      throw new ApiError(0, 'network');
    }
  }

  async function exchange(path: string, options: AnyOptions, signal: AbortSignal) {
    const setClock = clock.ask();
    const response = await fetch(baseUrl + path, {
      method: options.method ?? (options.body !== undefined || options.raw ? 'POST' : 'GET'),
      headers: headersOf(options),
      body: options.raw ? options.raw.data : JSON.stringify(options.body),
      signal,
    });
    if (response.ok) {
      const body = response.status === 204 ? undefined : await readJson(response);
      reach.reportOk();
      if (!isAskedFor(body, options)) throw new ApiError(0, 'network');
      if (options.keys && body) setClock(response.headers);
      return options.mayBeEmpty ? (body ?? null) : body;
    }
    const body = await readJson(response).catch((failure: unknown) => {
      if (options.signal?.aborted) throw failure;
      return null;
    });
    // A 401 ends the sign-in: it has to be the park's own.
    if (response.status === 401 && !isCode(recordOf(body).error)) {
      throw new Error('a 401 of somebody on the way');
    }
    reach.reportOk();
    throw apiErrorFrom(response.status, body);
  }

  return request as Request;
}

/** The park names a reason by a code, like "unauthorized"; web frameworks say "Unauthorized". */
const isCode = (error: unknown) => typeof error === 'string' && /^[a-z][a-z0-9_]*$/.test(error);

function headersOf({ body, raw, accessToken }: RequestOptions): Record<string, string> {
  const headers: Record<string, string> = { accept: 'application/json' };
  if (body !== undefined) headers['content-type'] = 'application/json';
  if (raw) headers['content-type'] = raw.contentType;
  if (accessToken !== undefined) headers.authorization = `Bearer ${accessToken}`;
  return headers;
}

const NOT_JSON = Symbol('not JSON');

/** Fails on a web page as on no answer: it is the network's own, which asks for a sign-in to it. */
async function readJson(response: HttpAnswer): Promise<unknown> {
  const text = (await response.text()).trim();
  if (text === '') return null;
  if (text.startsWith('<')) throw new Error('a page in place of the answer');
  try {
    return JSON.parse(text);
  } catch {
    return NOT_JSON;
  }
}

function isAskedFor(body: unknown, { keys, mayBeEmpty = false }: AnyOptions): boolean {
  if (body === NOT_JSON) return false;
  if (!keys) return true;
  return body === null || body === undefined ? mayBeEmpty : hasKeys(body, keys);
}

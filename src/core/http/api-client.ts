import { httpFetch } from '@/platform/http/http-fetch';
import type { HttpAnswer, HttpFetch } from '@/platform/http/http-fetch.types';
import { ApiError, apiErrorFrom } from './api-error';
import { networkStatus } from './network-status';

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

/**
 * Answers with the parsed body: nothing for a 204, null for a body that isn't JSON. Fails with an
 * `ApiError`, or with the transport's own failure when the caller cancelled.
 */
export type Request = <T>(path: string, options?: RequestOptions) => Promise<T>;

export interface ApiClientConfig {
  baseUrl: string;
  fetch?: HttpFetch;
  /** Is told whether the server can be reached. */
  reach?: { reportOk(fresh: boolean): void; reportNetworkError(): void };
}

export function createApiClient(config: ApiClientConfig): Request {
  const { baseUrl, fetch = httpFetch, reach = networkStatus } = config;

  return async <T>(path: string, options: RequestOptions = {}): Promise<T> => {
    if (baseUrl === '') throw new ApiError(0, 'no_server');

    const caller = options.signal;
    if (caller?.aborted) throw new Error('request cancelled');
    const controller = new AbortController();
    const cancel = () => controller.abort();
    caller?.addEventListener('abort', cancel);
    // Runs until the body is read: a body that stalls would hold up its caller for ever.
    const deadline = setTimeout(cancel, REQUEST_TIMEOUT_MS);

    try {
      const response = await fetch(baseUrl + path, {
        method: options.method ?? (options.body !== undefined || options.raw ? 'POST' : 'GET'),
        headers: headersOf(options),
        body: options.raw ? options.raw.data : JSON.stringify(options.body),
        signal: controller.signal,
      });
      if (response.ok) {
        const body = response.status === 204 ? undefined : await readJson(response);
        reach.reportOk(true);
        return body as T;
      }
      const body = await readJson(response).catch((failure: unknown) => {
        if (caller?.aborted) throw failure;
        return null;
      });
      reach.reportOk(false);
      throw apiErrorFrom(response.status, body);
    } catch (error) {
      if (error instanceof ApiError || caller?.aborted) throw error;
      reach.reportNetworkError();
      throw new ApiError(0, 'network');
    } finally {
      clearTimeout(deadline);
      caller?.removeEventListener('abort', cancel);
    }
  };
}

function headersOf({ body, raw, accessToken }: RequestOptions): Record<string, string> {
  const headers: Record<string, string> = { accept: 'application/json' };
  if (body !== undefined) headers['content-type'] = 'application/json';
  if (raw) headers['content-type'] = raw.contentType;
  if (accessToken !== undefined) headers.authorization = `Bearer ${accessToken}`;
  return headers;
}

async function readJson(response: HttpAnswer): Promise<unknown> {
  const text = await response.text();
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

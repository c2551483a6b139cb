export interface HttpRequest {
  method: string;
  headers: Record<string, string>;
  body?: XMLHttpRequestBodyInit;
  signal: AbortSignal;
}

export interface HttpAnswer {
  ok: boolean;
  status: number;
  headers: { get(name: string): string | null };
  /** Fails when the body broke off. */
  text(): Promise<string>;
}

/** What the app needs of `fetch`. */
export type HttpFetch = (url: string, request: HttpRequest) => Promise<HttpAnswer>;

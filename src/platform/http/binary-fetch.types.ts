export interface BinaryRequest {
  method: 'GET' | 'POST';
  headers: Record<string, string>;
  body?: Uint8Array<ArrayBuffer>;
  signal: AbortSignal;
}

export interface BinaryAnswer {
  ok: boolean;
  status: number;
  /** The content type in lower case and without its parameters; empty when there is none. */
  mediaType: string;
  /** Fails when the body broke off. */
  bytes(): Promise<Uint8Array<ArrayBuffer>>;
}

/** A `fetch` for private bytes: a redirect is a failure, and no cache is read or written. */
export type BinaryFetch = (url: string, request: BinaryRequest) => Promise<BinaryAnswer>;

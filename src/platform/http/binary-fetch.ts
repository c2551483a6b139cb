import { fetch } from 'expo/fetch';
import { binaryAnswerOf } from './binary-answer';
import type { BinaryFetch } from './binary-fetch.types';

/** React Native's `fetch` follows every redirect, and turns `no-store` into a query of its own. */
export const binaryFetch: BinaryFetch = async (url, { headers, ...request }) =>
  binaryAnswerOf(
    await fetch(url, {
      ...request,
      headers: { ...headers, 'cache-control': 'no-cache, no-store' },
      redirect: 'error',
    }),
  );

import { fetch } from 'expo/fetch';
import { binaryAnswerOf } from './binary-answer';
import type { BinaryFetch } from './binary-fetch.types';
import { NO_STORE } from './no-store';

/** React Native's `fetch` follows every redirect, and turns `no-store` into a query of its own. */
export const binaryFetch: BinaryFetch = async (url, { headers, ...request }) =>
  binaryAnswerOf(
    await fetch(url, {
      ...request,
      headers: { ...headers, ...NO_STORE },
      redirect: 'error',
    }),
  );

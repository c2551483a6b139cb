/*
 * Fetches bytes through the browser's own `fetch`, which takes the cache and redirect rules as
 * options.
 */
import { binaryAnswerOf } from './binary-answer';
import type { BinaryFetch } from './binary-fetch.types';

export const binaryFetch: BinaryFetch = async (url, request) =>
  binaryAnswerOf(await fetch(url, { ...request, cache: 'no-store', redirect: 'error' }));

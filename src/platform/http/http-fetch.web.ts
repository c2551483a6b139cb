/*
 * Passes the request unchanged to the browser's `fetch`, whose answer already fits the type.
 */
import type { HttpFetch } from './http-fetch.types';

export const httpFetch: HttpFetch = (url, request) => fetch(url, request);

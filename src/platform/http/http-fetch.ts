import type { HttpFetch } from './http-fetch.types';
import { NO_STORE } from './no-store';

/**
 * Hears each answer at once. React Native's `fetch` passes it on with a timer, and Android runs
 * none in the background: if the app is ended there, the new tokens of a sign-in are lost.
 */
export const httpFetch: HttpFetch = (url, { method, headers, body, signal }) =>
  new Promise((resolve, reject) => {
    const call = new XMLHttpRequest();
    const cancel = () => call.abort();
    let isWhole = false;

    call.onload = () => {
      isWhole = true;
    };
    call.onloadend = () => {
      signal.removeEventListener('abort', cancel);
      const { status, responseText } = call;
      if (status === 0) {
        reject(new Error('no answer'));
        return;
      }
      resolve({
        ok: status >= 200 && status < 300,
        status,
        headers: { get: (name) => call.getResponseHeader(name) },
        text: async () => {
          if (!isWhole) throw new Error('the body broke off');
          return responseText;
        },
      });
    };
    signal.addEventListener('abort', cancel);

    call.open(method, url);
    for (const [name, value] of Object.entries({ ...headers, ...NO_STORE })) {
      call.setRequestHeader(name, value);
    }
    call.send(body);
  });

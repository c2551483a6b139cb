// Pushes through a browser belong to the park's site. This app has none, on any platform.

export interface WebPushState {
  phase: 'unsupported';
  error: null;
}

const UNSUPPORTED: WebPushState = { phase: 'unsupported', error: null };

export const useWebPushState = () => UNSUPPORTED;

export function useWebPush() {}
export function enableWebPush() {}
export function disableWebPush() {}
export function refreshWebPush() {}
export function updateWebPushApp() {}

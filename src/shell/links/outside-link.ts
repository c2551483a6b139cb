import { PUSH_LINK_BASE } from '@tavo/contract/push';

/** Any app or page can send a link. A push's is followed; another only starts the app. */
export function redirectSystemPath({ path, initial }: { path: string; initial: boolean }) {
  const [base] = path.split('?');
  if (base === PUSH_LINK_BASE) return path;
  return initial ? '/' : null;
}

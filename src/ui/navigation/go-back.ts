import { type Href, router } from 'expo-router';

/** A screen that a push or a link opened has none behind it: `fallback` takes its place then. */
export function goBackOr(fallback: Href): void {
  if (router.canGoBack()) router.back();
  else router.replace(fallback);
}

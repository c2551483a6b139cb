/** Expo's loader of split code; it fetches each file once. */
declare const __loadBundleAsync: (path: string) => Promise<unknown>;

/** Code that several routes share; scripts/first-download.ts takes it out of the page's scripts. */
const shared = document.querySelector<HTMLMetaElement>('meta[name=shared-code]')?.content;

const FADE_IN_MS = 500;

const fetchCode = (path: string | undefined) => path && __loadBundleAsync(path);

/**
 * What `import()` is in the browser build: metro.config.js sees to that. Expo's own takes the shared
 * code for loaded, and throws when the module or something that it needs lies in there.
 */
module.exports = async (id: number, paths: Record<number, string> | null) => {
  await Promise.all([fetchCode(shared), fetchCode(paths?.[id])]);
  return (require as unknown as { importAll(id: number): unknown }).importAll(id);
};

// Once the first screen has faded in, the shared code comes unasked: the next one opens at once.
new PerformanceObserver((paints, observer) => {
  if (paints.getEntriesByName('first-contentful-paint').length === 0) return;
  observer.disconnect();
  setTimeout(() => void Promise.allSettled([fetchCode(shared)]), FADE_IN_MS);
}).observe({ type: 'paint', buffered: true });

/// <reference types="expo/types/metro-require" />
import type { ComponentType } from 'react';
import { lateScreen } from './shell/late-screen';

interface Route {
  default: ComponentType;
}

declare global {
  // The name that Metro's own loading of split code asks for.
  var __loadBundleAsync: (path: string) => Promise<unknown>;
}

/** What a visitor sees before signing in comes with the first download. */
const first = require.context(
  './app',
  true,
  /^\.\/(_layout|index|\(auth\)\/(_layout|welcome))\.tsx$/,
);
/** Each other route comes when it is opened. */
const all = require.context('./app', true, /\.tsx$/, 'lazy');

const firstKeys = new Set(first.keys());

function routeOf(key: string): Route {
  return firstKeys.has(key) ? first(key) : { default: lateScreen(() => all(key)) };
}

/** The routes for expo-router, in place of its own list: metro.config.js sees to that. */
export const ctx = Object.assign(routeOf, { keys: all.keys, resolve: all.resolve, id: all.id });

/** Code that several routes share; scripts/first-download.ts takes it out of the page's scripts. */
const shared = document.querySelector<HTMLMetaElement>('meta[name=shared-code]')?.content;

const FADE_IN_MS = 500;

if (shared !== undefined) {
  const load = globalThis.__loadBundleAsync;
  globalThis.__loadBundleAsync = (path) => Promise.all([load(shared), load(path)]);

  // Once the first screen has faded in, it comes unasked, so that the next one opens at once.
  new PerformanceObserver((paints, observer) => {
    if (paints.getEntriesByName('first-contentful-paint').length === 0) return;
    observer.disconnect();
    setTimeout(() => load(shared).catch(() => undefined), FADE_IN_MS);
  }).observe({ type: 'paint', buffered: true });
}

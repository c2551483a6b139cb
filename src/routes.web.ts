/// <reference types="expo/types/metro-require" />
import type { ComponentType } from 'react';
import { quietly } from './core/quietly';
import { lateScreen } from './shell/late-screen';

interface Route {
  default: ComponentType;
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

const RIDER_TABS = './(app)/(tabs)/_layout.tsx';
const SOS = './(app)/sos.tsx';

async function fetchRoute(key: string): Promise<Route> {
  const route = await all<Promise<Route>>(key);
  // By the time it is needed the network may be gone, and its screen has the way to 112.
  if (key === RIDER_TABS) void quietly(() => all(SOS));
  return route;
}

function routeOf(key: string): Route {
  return firstKeys.has(key) ? first(key) : { default: lateScreen(() => fetchRoute(key)) };
}

/** The routes for expo-router, in place of its own list: metro.config.js sees to that. */
export const ctx = Object.assign(routeOf, { keys: all.keys, resolve: all.resolve, id: all.id });

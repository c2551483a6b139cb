/// <reference types="expo/types/metro-require" />
import type { ComponentType } from 'react';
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

function routeOf(key: string): Route {
  return firstKeys.has(key) ? first(key) : { default: lateScreen(() => all(key)) };
}

/** The routes for expo-router, in place of its own list: metro.config.js sees to that. */
export const ctx = Object.assign(routeOf, { keys: all.keys, resolve: all.resolve, id: all.id });

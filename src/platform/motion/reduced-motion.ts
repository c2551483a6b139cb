/*
 * Keeps the system's reduced-motion setting in one variable shared by the whole app. Importing the
 * module starts both the listening and a first query, and the value is false until one of them
 * says otherwise. Components follow it through the hook, while other code reads the current value.
 */
import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let reduced = false;
const listeners = new Set<() => void>();

function update(value: boolean): void {
  // An unchanged value wakes no listener.
  if (value === reduced) return;
  reduced = value;
  listeners.forEach((listener) => listener());
}

AccessibilityInfo.addEventListener('reduceMotionChanged', update);
// A failed query keeps the current value, and later changes are still heard.
AccessibilityInfo.isReduceMotionEnabled().then(update, () => undefined);

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** The system's setting as last heard: it may change while the app runs. */
export function isReducedMotion(): boolean {
  return reduced;
}

export function useReducedMotion(): boolean {
  return useSyncExternalStore(subscribe, isReducedMotion, isReducedMotion);
}

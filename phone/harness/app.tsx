import { resolve } from 'node:path';
import { afterAll, afterEach, expect, jest } from '@jest/globals';
import { render, screen } from '@testing-library/react-native/pure';
import { ExpoRoot } from 'expo-router';
import requireContext from 'expo-router/build/testing-library/require-context-ponyfill';
import { Component, Profiler } from 'react';
import { Linking } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { takeFaults } from '../checks/faults';
import { checkText, checkView } from '../checks/views';
import { layOut } from './layout';
import { goSilent, isCalling } from './networking';

// Not by the router's `renderRouter`: that one stops the timers and replaces Reanimated.
export const routeFiles = requireContext(resolve('src/app'));

const SETTLE_STEP_MS = 40;
/** A screen with a running animation never comes to rest. */
const SETTLE_STEPS_MAX = 100;

let commits = 0;
let crash: Error | null = null;

export const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Starts the app, from its icon or by a link. */
export function launch(link: string | null = null) {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(link);
  render(<App />);
}

export function throwIfCrashed() {
  if (crash) throw crash;
}

/** Waits until no call is under way and nothing is drawn any more. */
export async function settle() {
  for (let step = 0; step < SETTLE_STEPS_MAX; step += 1) {
    const before = commits;
    await pause(SETTLE_STEP_MS);
    throwIfCrashed();
    if (commits === before && !isCalling()) return;
  }
}

/** A boundary: without one React would keep an error to itself and only empty the screen. */
class App extends Component {
  state = { hasCrashed: false };

  static getDerivedStateFromError(error: Error) {
    crash = error;
    return { hasCrashed: true };
  }

  render() {
    return (
      <Profiler id="app" onRender={afterCommit}>
        {this.state.hasCrashed ? null : <ExpoRoot context={routeFiles} />}
      </Profiler>
    );
  }
}

function afterCommit() {
  const commit = (commits += 1);
  queueMicrotask(() => {
    if (commit === commits) walk(screen.UNSAFE_root, null);
  });
}

function walk(node: ReactTestInstance, nativeParent: ReactTestInstance | null) {
  const isNative = typeof node.type === 'string';
  const holder = isNative ? node : nativeParent;
  if (isNative) {
    checkView(node);
    layOut(node);
  }
  for (const child of node.children) {
    if (typeof child === 'string') checkText(child, holder);
    else walk(child, holder);
  }
}

afterEach(async () => {
  // One broken screen must not fail those after it.
  if (crash) {
    crash = null;
    screen.unmount();
    launch();
    await settle();
  }
  expect(takeFaults()).toEqual([]);
});

afterAll(() => {
  screen.unmount();
  goSilent();
});

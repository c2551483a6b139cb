/*
 * Fetches the version file, compares it with the installed build and its source, and keeps the
 * decision in a store. Checks run at start, and again when the app comes to the front three hours
 * or more after the last one began. The network, the installer's name and the file may all fail
 * without a caller hearing of it.
 */
import { createStore } from 'zustand/vanilla';
import type { AppInfo } from '@/platform/app-info/app-info.types';
import type { AppStateSource } from '@/platform/app-state/app-state.types';
import { httpFetch } from '@/platform/http/http-fetch';
import type { HttpFetch } from '@/platform/http/http-fetch.types';
import { withTimeLimit } from '../http/time-limit';
import { quietly } from '../quietly';
import { startStopwatch } from '../stopwatch';
import { sourceOf, type UpdateDecision, updateDecision } from './update-decision';
import { parseBuildCode, parseVersionFile } from './version-file';

export const CHECK_EVERY_MS = 3 * 60 * 60 * 1000;
const VERSION_TIMEOUT_MS = 10_000;

export interface UpdateState {
  decision: UpdateDecision;
  /** The user has put the optional update off. */
  dismissed: boolean;
}

export interface UpdateDependencies {
  versionUrl: string;
  appInfo: AppInfo;
  appState: AppStateSource;
  fetch?: HttpFetch;
}

/** Learns from the park's site whether this build may, or must, be replaced. */
export function createUpdates(dependencies: UpdateDependencies) {
  const { versionUrl, appInfo, appState, fetch = httpFetch } = dependencies;
  const store = createStore<UpdateState>(() => ({ decision: { kind: 'none' }, dismissed: false }));
  // Infinity until the first check begins, so that a return to the app before then counts as due.
  let sinceCheck = () => Infinity;
  let isStarted = false;

  function buildCode(): number {
    try {
      return parseBuildCode(appInfo.buildNumber());
    } catch {
      // 0 stands for a number that is missing or can't be read, and `checkForUpdate` then asks
      // nothing.
      return 0;
    }
  }

  async function installerPackage(): Promise<string | null> {
    const name = await quietly(appInfo.installer);
    // Every answer that names no installer becomes null, which `sourceOf` takes for the site.
    return typeof name === 'string' && name !== '' && name !== 'unknown' ? name : null;
  }

  async function fetchVersionFile(): Promise<unknown> {
    // The body is read inside the limit too, so a reply that starts in time but then stalls is
    // also given up.
    return withTimeLimit(VERSION_TIMEOUT_MS, async (signal) => {
      const response = await fetch(versionUrl, {
        method: 'GET',
        headers: { accept: 'application/json' },
        signal,
      });
      // `fetch` doesn't reject on a 404 or 500, so the status has to be looked at before the body
      // is parsed.
      if (!response.ok) throw new Error(`version file: ${response.status}`);
      return JSON.parse(await response.text());
    });
  }

  /** A check that fails leaves the last decision as it is. */
  async function checkForUpdate(): Promise<void> {
    const build = buildCode();
    if (build === 0) return;
    // Started before the request, so a failed check counts as well: the next one on return comes
    // three hours later, not at every return.
    sinceCheck = startStopwatch();
    await quietly(async () => {
      const file = parseVersionFile(await fetchVersionFile());
      const decision = updateDecision(file, build, sourceOf(await installerPackage()));
      // An optional update put off stays so at the next check; a required one sets `dismissed`
      // back to false.
      store.setState(({ dismissed }) => ({
        decision,
        dismissed: dismissed && decision.kind !== 'required',
      }));
    });
  }

  function startUpdateChecks() {
    // A second start would subscribe again and double each check.
    if (isStarted) return;
    isStarted = true;
    void checkForUpdate();
    appState.subscribe((status) => {
      // After the phone's clock was put back the stopwatch answers Infinity, which makes a check
      // due.
      if (status === 'active' && sinceCheck() >= CHECK_EVERY_MS) void checkForUpdate();
    });
  }

  function dismissUpdate() {
    store.setState({ dismissed: true });
  }

  return { store, buildCode, installerPackage, checkForUpdate, startUpdateChecks, dismissUpdate };
}

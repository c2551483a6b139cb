import type { DeviceMetadata } from '@tavo/contract/schemas/auth';
import { quietly } from '@/core/quietly';
import type { Session } from '@/core/session/create-session';
import type { AuthContext } from '@/core/session/session-state';
import type { DevicesApi } from './devices-api';

/** The browser build stands for the phone, and says so too. */
const DEVICE_METADATA: DeviceMetadata = { platform: 'android', browser: 'unknown' };

export interface ReporterDependencies {
  api: Pick<DevicesApi, 'describeCurrent'>;
  session: Pick<Session, 'authorized' | 'captureAuthContext' | 'isAuthContextCurrent'>;
}

interface Report {
  context: AuthContext;
  controller: AbortController;
  ended: Promise<void>;
}

/** Tells the park what this device is, once for each sign-in. */
export function createDeviceMetadataReporter({ api, session }: ReporterDependencies) {
  /** Under way, or gone through; one that fails is forgotten. */
  let latest: Report | null = null;

  async function send(context: AuthContext, { signal }: AbortController) {
    const wentThrough = await quietly(() =>
      session.authorized(async (token) => {
        if (!session.isAuthContextCurrent(context)) return false;
        await api.describeCurrent(token, DEVICE_METADATA, signal);
        return true;
      }),
    );
    if (!wentThrough && !signal.aborted) latest = null;
  }

  function cancel() {
    latest?.controller.abort();
    latest = null;
  }

  /** Never fails, and costs nothing once the park knows. */
  async function report(): Promise<void> {
    const context = session.captureAuthContext();
    if (latest?.context !== context) cancel();
    if (context === null) return;
    const controller = new AbortController();
    latest ??= { context, controller, ended: send(context, controller) };
    await latest.ended;
  }

  return { report, cancel };
}

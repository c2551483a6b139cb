/*
 * Holds the one reporter that the hook and the device list share, so a sign-in's report that is
 * under way or gone through is not sent twice.
 */
import { useEffect } from 'react';
import { request } from '@/core/http/request';
import { session, useAuthContext } from '@/core/session/session';
import { appState } from '@/platform/app-state/app-state';
import { createDevicesApi } from './devices-api';
import { createDeviceMetadataReporter } from './metadata-reporter';

export const devicesApi = createDevicesApi(request);

const reporter = createDeviceMetadataReporter({ api: devicesApi, session });

export const updateCurrentDeviceMetadata = reporter.report;

/** Reports after each sign-in, and at each return to the app until a report has gone through. */
export function useDeviceMetadata() {
  const context = useAuthContext();
  useEffect(() => {
    void reporter.report();
    const unsubscribe = appState.subscribe((status) => {
      if (status === 'active') void reporter.report();
    });
    // Runs on a changed context as well as on unmount. Cancelling also forgets a report that went
    // through.
    return () => {
      unsubscribe();
      reporter.cancel();
    };
  }, [context]);
}

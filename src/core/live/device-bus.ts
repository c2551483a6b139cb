const subscribers = new Set<() => void>();

/** Calls back whenever the user's sign-ins on other devices may have changed. */
export function subscribeDeviceEvents(callback: () => void): () => void {
  subscribers.add(callback);
  return () => {
    subscribers.delete(callback);
  };
}

export function notifyDevicesChanged() {
  for (const callback of [...subscribers]) callback();
}

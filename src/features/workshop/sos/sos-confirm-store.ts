import { create } from 'zustand';
import { locator } from './locate';

export const useSosConfirm = create(() => ({ visible: false }));

export function openSosConfirm(): void {
  useSosConfirm.setState({ visible: true });
  // Now or never: the system's dialog would stop the countdown.
  locator.askAhead();
}

export const closeSosConfirm = (): void => useSosConfirm.setState({ visible: false });

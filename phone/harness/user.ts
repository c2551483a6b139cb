// What a person does with the phone, and sees on it.
import { expect } from '@jest/globals';
import { fireEvent, screen } from '@testing-library/react-native/pure';
import { store } from 'expo-router/build/global-state/router-store';
import { setItemAsync } from 'expo-secure-store';
import { DeviceEventEmitter, StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { launch, pause, settle, throwIfCrashed } from './app';
import { control } from './park';

const PATIENCE_MS = 30_000;

export const pathname = () => store.getRouteInfo().pathname;

const texts = () =>
  screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string').flatMap(({ children }) =>
    children.filter((child) => typeof child === 'string'),
  );

/** Tries until `find` no longer throws; if it never does, says what is on the screen instead. */
export async function until<Found>(find: () => Found): Promise<Found> {
  const deadline = Date.now() + PATIENCE_MS;
  for (;;) {
    await pause(20);
    throwIfCrashed();
    try {
      return find();
    } catch (error) {
      if (Date.now() < deadline) continue;
      const [reason] = String(error).split('\n');
      throw new Error(`${reason}\nat ${pathname()}: ${texts().join(' | ')}`);
    }
  }
}

export const see = (text: string | RegExp) => until(() => screen.getAllByText(text));
export const loseSightOf = (text: string) => until(() => expect(texts()).not.toContain(text));
export const arriveAt = (path: string) => until(() => expect(pathname()).toBe(path));

/** Whether a view around it keeps touches away: a screen that comes back, answers just come up. */
const isDeaf = (view: ReactTestInstance | null): boolean =>
  view !== null &&
  ((typeof view.type === 'string' &&
    ['none', 'box-only'].includes(StyleSheet.flatten(view.props.style)?.pointerEvents)) ||
    isDeaf(view.parent));

/** A press that lands on nothing would pass in silence. */
export async function press(name: string | RegExp, role = 'button') {
  const target = await until(() => {
    const found = screen.getByRole(role, { name, disabled: false });
    expect(isDeaf(found)).toBe(false);
    return found;
  });
  fireEvent.press(target);
}

export async function fill(label: string, text: string) {
  fireEvent.changeText(await until(() => screen.getByLabelText(label)), text);
}

export async function typeOnKeypad(digits: string) {
  for (const digit of digits) await press(digit);
}

export async function pressBack() {
  DeviceEventEmitter.emit('hardwareBackPress');
  await settle();
}

/** Android hands a link to the running app. */
export async function receiveLink(url: string) {
  DeviceEventEmitter.emit('url', { url });
  await settle();
}

/** Whether TalkBack can get to it. The library's own answer trusts `aria-modal`, as only iOS does. */
export function canReach(label: string): boolean {
  const isHidden = (view: ReactTestInstance | null): boolean =>
    view !== null &&
    (view.props.importantForAccessibility === 'no-hide-descendants' || isHidden(view.parent));
  return !isHidden(screen.getByLabelText(label, { includeHiddenElements: true }));
}

/** Starts the app on a phone where the number is signed in already. */
export async function launchSignedIn(phone: string, link?: string) {
  await setItemAsync('tavo.refreshToken', await control('signIn', { phone }));
  launch(link);
  await until(() => expect(store.getRouteInfo().segments[0]).toBe('(app)'));
  await settle();
}

// The library's index would bring the animation library, which the first screen does without.
import {
  KeyboardControllerView,
  KeyboardEvents,
} from 'react-native-keyboard-controller/src/bindings';
import type { ScreenKeyboard } from './keyboard.types';

/** Each start tells what it leads to; the end has the last word, since a gesture can be taken back. */
const MOVES = [
  'keyboardWillShow',
  'keyboardDidShow',
  'keyboardWillHide',
  'keyboardDidHide',
] as const;

/** React Native's own events tell only that it comes or goes, not that it grows meanwhile. */
export const keyboard: ScreenKeyboard = {
  subscribe(tell) {
    const heard = MOVES.map((move) =>
      KeyboardEvents.addListener(move, ({ height }) => tell(height)),
    );
    return () => heard.forEach((subscription) => subscription.remove());
  },
};

/** Belongs once into the app's window: the events come from it. */
export function KeyboardWatch() {
  // The window reaches under the system's bars; the library would else move it out from there.
  return <KeyboardControllerView enabled statusBarTranslucent navigationBarTranslucent />;
}

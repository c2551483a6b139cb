import type { ScreenKeyboard } from './keyboard.types';

/** A browser makes room for it by itself. */
export const keyboard: ScreenKeyboard = { subscribe: () => () => undefined };

export const KeyboardWatch = () => null;

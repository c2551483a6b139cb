import type { TextStyle } from 'react-native';

/** Lets an input of many lines grow with its text, as the phone's does by itself. */
export const growingInput: TextStyle = {};

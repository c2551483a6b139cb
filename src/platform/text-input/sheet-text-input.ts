import { BottomSheetTextInput } from '@gorhom/bottom-sheet';
import type { TextInput } from 'react-native';

/** Tells the sheet around it about its focus, so that the sheet follows the keyboard. */
export const SheetTextInput = BottomSheetTextInput as unknown as typeof TextInput;

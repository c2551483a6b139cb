import { BottomSheetTextInput, useBottomSheetInternal } from '@gorhom/bottom-sheet';
import { type ComponentProps, useEffect } from 'react';
import type { TextInput } from 'react-native';
import { keyboard } from '../keyboard/keyboard';

/** Tells the sheet around it about its focus, so that the sheet follows the keyboard. */
function FollowedTextInput(props: ComponentProps<typeof BottomSheetTextInput>) {
  const { animatedKeyboardState } = useBottomSheetInternal();

  // By itself the sheet hears only that the keyboard comes or goes, not that it grows meanwhile.
  useEffect(
    () =>
      keyboard.subscribe((height) => {
        if (height === 0) return;
        animatedKeyboardState.modify((state) => {
          'worklet';
          return { ...state, height };
        });
      }),
    [animatedKeyboardState],
  );

  return <BottomSheetTextInput {...props} />;
}

export const SheetTextInput = FollowedTextInput as unknown as typeof TextInput;

/*
 * Provides the app's text input together with its label, hint and error. `AppField` finds out
 * whether it lies in a sheet or a card, picks the input component and fill to suit, and reports
 * unsaved typing through `useUnfinished`. `FieldFrame` lays out the words and also serves content
 * other than a text input.
 */
import { useBottomSheetInternal } from '@gorhom/bottom-sheet';
import { type ComponentRef, type ReactNode, type Ref, use, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
} from 'react-native';

import { SheetTextInput } from '@/platform/text-input/sheet-text-input';

import { InCard } from '../display/cards';
import { useUnfinished } from '../navigation/unfinished';
import { inkAlpha, themedStyles } from '../theme/theme';
import { fonts } from '../theme/tokens';

interface FieldFrameProps {
  label?: string;
  hint?: string;
  error?: string;
}

export interface AppFieldProps extends Omit<TextInputProps, 'style'>, FieldFrameProps {
  style?: StyleProp<TextStyle>;
  ref?: Ref<ComponentRef<typeof TextInput>>;
}

/**
 * The label doubles as the accessibility label, but `input` is spread after it, so a caller's own
 * one wins. `ref`, `multiline` and the merged style come after the spread and cannot be overridden
 * by it.
 */
export function AppField({ label, hint, error, multiline, style, ref, ...input }: AppFieldProps) {
  const styles = useStyles();
  // With `true` the hook returns null outside a sheet instead of throwing.
  const inSheet = useBottomSheetInternal(true) !== null;
  const inCard = use(InCard);
  const Input = inSheet ? SheetTextInput : TextInput;
  // State keeps the value of the first render, so later ones can be compared with it. Starting
  // from "ab", "abc" counts as unfinished; "ab" again or an empty field does not.
  const [given] = useState(input.value);
  useUnfinished(Boolean(input.value) && input.value !== given);
  return (
    <FieldFrame label={label} hint={hint} error={error}>
      <Input
        accessibilityLabel={label}
        placeholderTextColor={styles.placeholder.color}
        selectionColor={styles.caret.color}
        cursorColor={styles.caret.color}
        {...input}
        ref={ref}
        multiline={multiline}
        style={[
          styles.box,
          (inSheet || inCard) && styles.onSurface,
          multiline && styles.multiline,
          error ? styles.wrong : null,
          style,
        ]}
      />
    </FieldFrame>
  );
}

/** The words around a field, or around picks that stand among fields. */
export function FieldFrame({
  label,
  hint,
  error,
  children,
}: FieldFrameProps & { children: ReactNode }) {
  // Empty strings count as absent, so an `error` of "" draws no line. A hint stays visible above
  // an error.
  const styles = useStyles();
  return (
    <View style={styles.field}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      {children}
      {hint ? <Text style={styles.note}>{hint}</Text> : null}
      {error ? (
        <Text aria-live="polite" style={[styles.note, styles.error]}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * The box has a transparent border from the start, so `wrong` changes only its colour and nothing
 * shifts. `placeholder` and `caret` are never applied as styles; their colours are read out for
 * the input's props.
 */
const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    field: { marginTop: 14, gap: 7 },
    label: {
      ...fonts.semibold,
      fontSize: 12.5,
      color: inkAlpha(palette, 0.55),
      marginLeft: 4,
    },
    box: {
      ...fonts.regular,
      fontSize: 16,
      color: palette.text,
      minHeight: 58,
      borderRadius: 26,
      borderWidth: 1.5,
      borderColor: 'transparent',
      outlineColor: palette.accentInk,
      backgroundColor: palette.surface,
      paddingHorizontal: 20,
    },
    // Sheets and cards have the colour of the box itself.
    onSurface: { backgroundColor: palette.surface2 },
    multiline: {
      minHeight: 104,
      borderRadius: 22,
      paddingVertical: 16,
      textAlignVertical: 'top',
    },
    wrong: { borderColor: palette.danger },
    placeholder: { color: inkAlpha(palette, 0.4) },
    caret: { color: palette.accentInk },
    note: {
      ...fonts.regular,
      fontSize: 12.5,
      lineHeight: 17,
      color: inkAlpha(palette, 0.45),
      marginLeft: 4,
    },
    error: { color: palette.danger },
  }),
);

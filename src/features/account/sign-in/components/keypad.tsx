/*
 * Draws the keys of the sign-in keypad and reports each press by the key's value. Keypad keeps the
 * caller's latest handler in a ref and gives the memoised Keys one press function that stays the
 * same, so a new handler does not redraw the keys. The sizes are passed on as plain numbers, and a
 * change in them does redraw.
 */
import { memo, useCallback, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { ru } from '@/i18n';
import { PressableScale } from '@/ui/controls/pressable-scale';
import { themedStyles, useTheme } from '@/ui/theme/theme';
import { CONTROL_TEXT_SCALE, fonts } from '@/ui/theme/tokens';
import { BACK_KEY, type Key } from '../digit-entry';

/**
 * A null is an empty place that keeps the 0 in the middle column. The delete key carries a word
 * and not a digit, so Keys compares it with BACK_KEY to give it an icon and a spoken label of its
 * own.
 */
const ROWS: readonly (readonly (Key | null)[])[] = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  [null, '0', BACK_KEY],
];

export interface KeypadProps {
  onKey: (key: Key) => void;
  keyHeight: number;
  keyGap: number;
}

export function Keypad({ onKey, ...sizes }: KeypadProps) {
  const latest = useRef(onKey);
  // There is no dependency list on purpose: the ref has to follow the handler after every render.
  // Otherwise presses would go on reaching the handler of the first render, with the values it had
  // captured then.
  useLayoutEffect(() => {
    latest.current = onKey;
  });
  // Looks the handler up at the time of the press, which is what makes the empty dependency list
  // correct. Listing `onKey` instead would give Keys a new prop with each new handler and undo its
  // memo.
  const press = useCallback((key: Key) => latest.current(key), []);
  return <Keys onKey={press} {...sizes} />;
}

/** Stays as it is while the digits above it change: a cheap phone must keep up with the typing. */
const Keys = memo(function Keys({ onKey, keyHeight, keyGap }: KeypadProps) {
  const styles = useStyles();
  return (
    <View style={{ gap: keyGap }}>
      {ROWS.map((keys) => (
        <View key={keys.join()} style={[layout.row, { gap: keyGap }]}>
          {keys.map((key) =>
            key === null ? (
              <View key="empty" style={layout.key} />
            ) : (
              <PressableScale
                key={key}
                onPress={() => onKey(key)}
                scaleTo={0.95}
                haptic
                accessibilityLabel={key === BACK_KEY ? ru.auth.keypadBack : key}
                style={[layout.key, styles.key, { height: keyHeight }]}
              >
                {key === BACK_KEY ? (
                  <DeleteIcon />
                ) : (
                  <Text maxFontSizeMultiplier={CONTROL_TEXT_SCALE} style={styles.digit}>
                    {key}
                  </Text>
                )}
              </PressableScale>
            ),
          )}
        </View>
      ))}
    </View>
  );
});

/**
 * Takes its colour from the theme hook itself, so Keys need not pass it down.
 */
function DeleteIcon() {
  return (
    <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
      <Path
        d="M9 5h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H9l-6-7 6-7zM12 9.5l5 5M17 9.5l-5 5"
        stroke={useTheme().text}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

const layout = StyleSheet.create({
  row: { flexDirection: 'row' },
  key: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    key: { borderRadius: 22, backgroundColor: palette.surface },
    digit: {
      ...fonts.medium,
      fontSize: 23,
      fontVariant: ['tabular-nums'],
      color: palette.text,
    },
  }),
);

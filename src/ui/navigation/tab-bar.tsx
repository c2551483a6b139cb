/*
 * Draws a floating tab bar with a pill that slides under the selected tab. The first render knows
 * no widths, so the cells share the room by flex. Layout events then report the width of the bar
 * and, with labels on, of an invisible copy of each title; tabSlots turns these into slots that
 * place both the cells and the pill. A press goes out as a tabPress event before the navigator
 * changes tabs.
 */
import { type BottomTabBarProps } from 'expo-router/js-tabs';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { PressableScale } from '../controls/pressable-scale';
import { slideEasing, timing } from '../motion/motion';
import { inkAlpha, themedStyles } from '../theme/theme';
import { brand, fonts, GLOSS } from '../theme/tokens';
import { type Slot, tabSlots } from './tab-bar-layout';

export interface FloatingTabBarProps extends Pick<
  BottomTabBarProps,
  'state' | 'descriptors' | 'navigation' | 'insets'
> {
  /** Titles in place of icons. */
  labels?: boolean;
}

const GAP = 4;
/**
 * From the bar's outer left or right edge to the cells, its border of 1 included.
 */
const EDGE = 7;
/**
 * Added to a measured title: one 40 wide asks for a cell of at least 48.
 */
const LABEL_ROOM = 8;
const SLIDE_MS = 300;

export function FloatingTabBar({
  state,
  descriptors,
  navigation,
  insets,
  labels = false,
}: FloatingTabBarProps) {
  const styles = useStyles();
  // At 0, until the first layout, tabSlots returns no slots: no pill is drawn and the cells fall
  // back to flex.
  const [pillWidth, setPillWidth] = useState(0);
  const [labelWidths, setLabelWidths] = useState<Record<string, number>>({});

  const focusedKey = state.routes[state.index]?.key;
  // Routes whose item style says display "none" get no cell, so an index in `tabs` may differ from
  // one in `state.routes`. That is why the focused tab is found by its key and not by state.index.
  const tabs = state.routes.flatMap((route) => {
    const options = descriptors[route.key]?.options;
    if (StyleSheet.flatten(options?.tabBarItemStyle)?.display === 'none') return [];
    return [{ route, options, title: options?.title ?? route.name }];
  });

  // Without labels each minimum is 0 and the cells come out equally wide. A title not measured yet
  // counts as 0, so the widths may shift once more when its layout event arrives.
  const minimums = tabs.map(({ route }) =>
    labels ? (labelWidths[route.key] ?? 0) + LABEL_ROOM : 0,
  );
  // A bar 312 wide leaves 298 for cells and gaps.
  const slots = tabSlots(pillWidth - 2 * EDGE, GAP, minimums);
  const focusedTab = tabs.findIndex(({ route }) => route.key === focusedKey);
  // A focused route that is hidden from the bar gives -1; the pill then lies under the first tab,
  // though no tab is marked as selected.
  const dropSlot = slots[Math.max(0, focusedTab)];

  function press(route: (typeof tabs)[number]['route']): void {
    // Sent for the selected tab as well, so that its screen can answer a repeated press.
    // Navigation follows only for another tab, and only if no listener has prevented it.
    const event = navigation.emit({
      type: 'tabPress',
      target: route.key,
      canPreventDefault: true,
    });
    if (route.key === focusedKey || event.defaultPrevented) return;
    navigation.navigate(route.name, route.params);
  }

  function measureLabel(key: string, width: number): void {
    // Rounded up, so that a width of 40.2 gets 41 and the title isn't cut short by a fraction.
    const measured = Math.ceil(width);
    // Titles may report one right after another, so each update builds on the latest record. An
    // unchanged width returns the same object, which spares a render.
    setLabelWidths((known) => (known[key] === measured ? known : { ...known, [key]: measured }));
  }

  return (
    <View style={[layout.place, { bottom: 12 + insets.bottom }]}>
      <View
        accessibilityRole="tablist"
        onLayout={(event) => setPillWidth(event.nativeEvent.layout.width)}
        style={styles.pill}
      >
        {dropSlot && <Drop {...dropSlot} />}
        {tabs.map(({ route, options, title }, index) => {
          const selected = route.key === focusedKey;
          // Slots come in the order of `tabs`, so the index fits both; it is undefined while there
          // are no slots.
          const width = slots[index]?.width;
          return (
            <PressableScale
              key={route.key}
              onPress={() => press(route)}
              scaleTo={0.92}
              accessibilityRole="tab"
              accessibilityLabel={title}
              accessibilityState={{ selected }}
              style={[layout.cell, width === undefined ? layout.share : { width }]}
            >
              {options?.tabBarIcon?.({
                focused: selected,
                color: selected ? brand.onAccent : styles.icon.color,
                size: 21,
              })}
              {labels && (
                <Text
                  numberOfLines={1}
                  maxFontSizeMultiplier={1}
                  style={[styles.label, selected && layout.onAccent]}
                >
                  {title}
                </Text>
              )}
              <Badge>{options?.tabBarBadge}</Badge>
            </PressableScale>
          );
        })}
        {labels &&
          tabs.map(({ route, title }) => (
            <Text
              key={route.key}
              aria-hidden
              importantForAccessibility="no"
              maxFontSizeMultiplier={1}
              onLayout={(event) => measureLabel(route.key, event.nativeEvent.layout.width)}
              style={[styles.label, layout.ghost]}
            >
              {title}
            </Text>
          ))}
      </View>
    </View>
  );
}

/** The accent pill under the selected tab. */
function Drop({ x, width }: Slot) {
  // Both start at 0, so when the pill first appears it grows and slides out from the left end of
  // the bar.
  const offset = useSharedValue(0);
  const breadth = useSharedValue(0);
  // Runs whenever the slot changes, not just on a press: a newly measured title or a turned phone
  // moves the pill too.
  useEffect(() => {
    offset.set(withTiming(x, timing(SLIDE_MS, slideEasing)));
    breadth.set(withTiming(width, timing(SLIDE_MS, slideEasing)));
  }, [breadth, offset, width, x]);
  const moved = useAnimatedStyle(() => ({
    width: breadth.get(),
    transform: [{ translateX: offset.get() }],
  }));
  return <Animated.View style={[layout.drop, moved]} />;
}

/**
 * A count of 0 is treated like no badge at all, so a caller can pass its number as it is.
 */
function Badge({ children }: { children: ReactNode }) {
  if (children === undefined || children === null || children === 0) return null;
  return (
    <View style={layout.badge}>
      <Text maxFontSizeMultiplier={1} style={layout.badgeText}>
        {children}
      </Text>
    </View>
  );
}

/**
 * `ghost` is out of the flow, so a title is measured at its natural width and not at that of its
 * cell. `drop` starts at EDGE - 1 because an absolute child is placed from inside the border,
 * which is 1 wide; the padding of the pill below has to stay in step with it.
 */
const layout = StyleSheet.create({
  place: { position: 'absolute', left: 16, right: 16, pointerEvents: 'box-none' },
  cell: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 52,
    borderRadius: 26,
  },
  share: { flex: 1 },
  onAccent: { color: brand.onAccent },
  ghost: { position: 'absolute', top: 0, left: 0, opacity: 0, pointerEvents: 'none' },
  drop: {
    position: 'absolute',
    top: EDGE,
    left: EDGE - 1,
    height: 52,
    borderRadius: 26,
    backgroundColor: brand.accent,
    boxShadow: brand.shadowClay,
    ...GLOSS,
  },
  badge: {
    position: 'absolute',
    top: 0,
    right: '22%',
    alignItems: 'center',
    justifyContent: 'center',
    height: 18,
    minWidth: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    backgroundColor: brand.sos,
  },
  badgeText: { ...fonts.bold, fontSize: 11, lineHeight: 14, color: '#ffffff' },
});

/** The surface, just translucent enough to show that content runs on below. */
function veiled(surface: string): string {
  // "#ffffff" becomes rgba(255, 255, 255, 0.94); a colour in any other form, such as "#fff", comes
  // back unchanged.
  const parts = /^#([0-9a-f]{2})([0-9a-f]{2})([0-9a-f]{2})$/i.exec(surface);
  if (parts === null) return surface;
  const [red, green, blue] = parts.slice(1).map((part) => parseInt(part, 16));
  return `rgba(${red}, ${green}, ${blue}, 0.94)`;
}

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      gap: GAP,
      // With the border the cells lie 7 from the left and right edges.
      paddingHorizontal: EDGE - 1,
      paddingVertical: EDGE,
      borderRadius: 30,
      borderWidth: 1,
      borderColor: inkAlpha(palette, 0.12),
      backgroundColor: veiled(palette.surface),
      overflow: 'hidden',
    },
    icon: { color: inkAlpha(palette, 0.62) },
    label: { ...fonts.semibold, fontSize: 12.5, color: palette.text },
  }),
);

/*
 * Draws a status label that fades in from nothing on mount and, when `version` changes, drops to
 * 0.55 and fades back to full.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { type BadgeTone, StatusBadge } from '@/ui/display/labels';
import { move } from '@/ui/motion/basic-motion';

interface NoteBadgeProps {
  tone: BadgeTone;
  label: string;
  /** The badge blinks when this changes. */
  version: number;
}

const FADE_MS = 180;

export function NoteBadge({ tone, label, version }: NoteBadgeProps) {
  const [opacity] = useState(() => new Animated.Value(0));
  const shown = useRef(version);

  useEffect(() => {
    // The ref starts at the first version, so the first run leaves the opacity at 0.
    if (shown.current !== version) opacity.setValue(0.55);
    shown.current = version;
    move(opacity, 1, FADE_MS);
  }, [opacity, version]);

  return (
    <Animated.View aria-live="polite" style={{ opacity }}>
      <StatusBadge tone={tone}>{label}</StatusBadge>
    </Animated.View>
  );
}

import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { HOLD_MS } from './steady-places';
import { useIsSeen } from './use-may-move';

interface SteadyCardProps {
  /** Names the record. */
  name: string;
  /** Tells its buttons from those that it has at other times. */
  offer: string;
  children: ReactNode;
}

/**
 * A record whose next step a colleague may take too. What it offers is part of what was read: when
 * that changes in place, the card takes no press at first, like one that has moved.
 */
export function SteadyCard({ name, offer, children }: SteadyCardProps) {
  const [read, setRead] = useState(offer);
  const isSeen = useIsSeen();
  useEffect(() => {
    if (!isSeen) return undefined;
    const timer = setTimeout(() => setRead(offer), HOLD_MS);
    return () => clearTimeout(timer);
  }, [offer, isSeen]);

  return (
    // Android would drop the plain view, and move all that is in it when the hold needs it back.
    <View
      role="article"
      aria-label={name}
      collapsable={false}
      style={read !== offer && styles.held}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ held: { pointerEvents: 'none' } });

import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

import { useIsStopped } from '@/core/updates/updates';
import { backButton } from '@/platform/back-button/back-button';
import { GestureRoot } from '@/platform/gestures/gesture-root';
import { isReducedMotion } from '@/platform/motion/reduced-motion';

import { useIsFresh } from '../controls/fresh-buttons';
import { HOLD_MS } from '../screens/steady-places';
import { useCoverScreens } from './open-windows';
import { ToastHost } from './toast-host';

export interface AppModalProps {
  /** What a screen reader calls it. */
  label: string;
  animation: 'slide' | 'fade' | 'none';
  /** It opens by itself, and so takes no answer at first. */
  unasked?: boolean;
  /** The window stands: a motion of the content's own may begin. */
  onShow?: () => void;
  /** The system's back button was pressed. */
  onClose: () => void;
  children: ReactNode;
}

/**
 * A see-through window over the whole app and its sheets, open while it is mounted. The root's
 * gestures and toasts don't reach into it, so it brings its own.
 */
export function AppModal(props: AppModalProps) {
  // Nothing of the app's own window can cover it: neither the demand to update, nor the screen that
  // tells of a call for help.
  const isStopped = useIsStopped();
  return useIsFocused() && !isStopped ? <ModalWindow {...props} /> : null;
}

function ModalWindow({
  label,
  animation,
  unasked = false,
  onShow,
  onClose,
  children,
}: AppModalProps) {
  const isDeaf = useIsFresh(HOLD_MS) && unasked;
  useEffect(() => backButton.yieldToModal(), []);
  useCoverScreens(!unasked);
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={isReducedMotion() ? 'none' : animation}
      aria-label={label}
      onShow={onShow}
      onRequestClose={() => isDeaf || onClose()}
    >
      <GestureRoot style={styles.fill}>
        <View collapsable={false} style={[styles.fill, isDeaf && styles.deaf]}>
          {children}
        </View>
        <ToastHost />
      </GestureRoot>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, deaf: { pointerEvents: 'box-only' } });

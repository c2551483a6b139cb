import { type ReactNode, useEffect } from 'react';
import { Modal, StyleSheet } from 'react-native';

import { useIsStopped } from '@/core/updates/updates';
import { backButton } from '@/platform/back-button/back-button';
import { GestureRoot } from '@/platform/gestures/gesture-root';
import { isReducedMotion } from '@/platform/motion/reduced-motion';

import { useCoverScreens } from './open-windows';
import { ToastHost } from './toast-host';

export interface AppModalProps {
  /** What a screen reader calls it. */
  label: string;
  animation: 'slide' | 'fade' | 'none';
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
  // Nothing of the app's own window can cover it, not even the demand to update.
  return useIsStopped() ? null : <ModalWindow {...props} />;
}

function ModalWindow({ label, animation, onShow, onClose, children }: AppModalProps) {
  useEffect(() => backButton.yieldToModal(), []);
  useCoverScreens();
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={isReducedMotion() ? 'none' : animation}
      aria-label={label}
      onShow={onShow}
      onRequestClose={onClose}
    >
      <GestureRoot style={styles.fill}>
        {children}
        <ToastHost />
      </GestureRoot>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

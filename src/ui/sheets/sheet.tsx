import {
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  BottomSheetModal,
  BottomSheetModalProvider,
  BottomSheetScrollView,
  BottomSheetView,
} from '@gorhom/bottom-sheet';
import { useIsFocused } from 'expo-router';
import {
  type ReactNode,
  use,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Keyboard,
  Pressable,
  type ScrollView,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  ReduceMotion,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ru } from '@/i18n';
import { backButton } from '@/platform/back-button/back-button';
import { useReducedMotion } from '@/platform/motion/reduced-motion';

import { GhostButton } from '../controls/buttons';
import { useIsFresh } from '../controls/fresh-buttons';
import { AppText } from '../display/text';
import { ScreenKey } from '../navigation/unfinished';
import { CrashBoundary, type CrashNoticeProps } from '../screens/crash-boundary';
import { RevealContext } from '../screens/keep-in-view';
import { HOLD_MS } from '../screens/steady-places';
import { useReveal } from '../screens/use-reveal';
import { inkAlpha, themedStyles } from '../theme/theme';
import { radii } from '../theme/tokens';
import { coveredProps } from './coverable';
import { useAreScreensCovered } from './open-windows';
import { createSheetFlow, type SheetFlow } from './sheet-flow';
import { createSheetFrame } from './sheet-frame';
import { dropSheet, hostSheet, OwnSheet, useCoverWhileOpen, useIsSheetCovered } from './sheet-host';
import { hideToast } from './toast-store';

export interface AppSheetProps {
  visible: boolean;
  /** The person closed the sheet: clear `visible`. */
  onClose: () => void;
  /** The sheet is gone, whoever closed it. */
  onDismissed?: () => void;
  title?: string;
  /** Whose matter the sheet decides, where several stand on the screen behind it. */
  subject?: string;
  /** What a screen reader calls a sheet that draws its own title. */
  label?: string;
  children?: ReactNode;
  footer?: ReactNode;
  scroll?: boolean;
  /** It opens by itself, and so takes no answer at first. */
  unasked?: boolean;
  /** The person can't close the sheet: set it while a request runs, or its failure goes unseen. */
  locked?: boolean;
}

const unseenMotion = { duration: 1 };

export function AppSheet(props: AppSheetProps) {
  const id = useId();
  const isOnTop = useIsFocused();
  const screenKey = use(ScreenKey);
  const isHosted = useRef(false);

  useLayoutEffect(() => {
    // Most sheets of a screen never open.
    if (!(props.visible && isOnTop) && !isHosted.current) return;
    isHosted.current = true;
    const sheet = <HostedSheet {...props} id={id} isOnTop={isOnTop} screenKey={screenKey} />;
    hostSheet(id, sheet, BottomSheetModalProvider);
  });
  useEffect(() => () => dropSheet(id), [id]);
  return null;
}

interface HostedSheetProps extends AppSheetProps {
  id: string;
  /** No other screen covers the sheet's own. */
  isOnTop: boolean;
  screenKey: string | null;
}

function HostedSheet({
  id,
  isOnTop,
  screenKey,
  visible,
  onClose,
  onDismissed,
  title,
  subject,
  label = title,
  children,
  footer,
  scroll = false,
  unasked = false,
  locked: isBusy = false,
}: HostedSheetProps) {
  const insets = useSafeAreaInsets();
  const isCovered = useIsSheetCovered(id);
  const isSeen = visible && isOnTop;
  useCoverWhileOpen(id, isSeen);
  const isBeneath = useAreScreensCovered() || isCovered;
  const isDeaf = useIsFresh(HOLD_MS, isSeen && !isBeneath) && unasked;
  const locked = isBusy || isDeaf;

  const modal = useRef<BottomSheetModal>(null);
  // A sheet that just opens outlives its screen, and `modal` goes with the screen.
  const presented = useRef<BottomSheetModal>(null);
  const latest = useRef({ onClose, onDismissed, locked, unasked });
  useEffect(() => {
    latest.current = { onClose, onDismissed, locked, unasked };
  });

  const flow = useRef<SheetFlow>(null);
  useEffect(() => {
    flow.current ??= createSheetFlow({
      present() {
        // It would lie over the sheet, but nobody may have read it when that comes by itself.
        if (!latest.current.unasked) hideToast();
        presented.current = modal.current;
        presented.current?.present();
      },
      dismiss: () => presented.current?.dismiss(),
      onClose: () => latest.current.onClose(),
      onDismissed: () => latest.current.onDismissed?.(),
    });
    // A covered sheet stays open out of sight: what is typed into it would go with its content.
    if (isOnTop || !visible) flow.current.setWanted(visible);
  }, [visible, isOnTop]);
  // An open sheet whose screen goes away closes by itself; nobody closed it.
  useEffect(() => () => flow.current?.setWanted(false), []);

  const [{ Frame, setAway }] = useState(createSheetFrame);
  useEffect(() => {
    setAway(!isOnTop);
    if (visible && !isOnTop) Keyboard.dismiss();
  }, [visible, isOnTop, setAway]);

  useEffect(() => {
    if (!isSeen) return undefined;
    return backButton.subscribe(() => {
      if (!latest.current.locked) latest.current.onClose();
      return true;
    });
  }, [isSeen]);

  const onAnimate = useCallback(() => flow.current?.appeared(), []);
  const onDismiss = useCallback(() => flow.current?.dismissed(), []);
  const renderBackdrop = useCallback(
    (props: BottomSheetBackdropProps) => (
      <Backdrop
        {...props}
        id={id}
        onPress={() => {
          if (!latest.current.locked) modal.current?.close();
        }}
      />
    ),
    [id],
  );

  const room = { ...layout.content, paddingBottom: 16 + insets.bottom };
  const body = (
    <View
      role="dialog"
      aria-modal
      aria-label={label}
      style={(!visible || isDeaf) && layout.deaf}
      {...coveredProps(isCovered)}
    >
      {title !== undefined && (
        <AppText variant="cardTitle" style={subject === undefined && layout.titleRoom}>
          {title}
        </AppText>
      )}
      {subject !== undefined && <AppText style={layout.titleRoom}>{subject}</AppText>}
      {/* Drawn at the root: without a boundary of its own it would take every screen with it. */}
      <CrashBoundary Notice={CrashedContent}>
        {/* The library draws the content elsewhere: no context from around the modal reaches it. */}
        <ScreenKey value={screenKey}>
          <OwnSheet value={id}>
            {children}
            {footer != null && <View style={layout.footer}>{footer}</View>}
          </OwnSheet>
        </ScreenKey>
      </CrashBoundary>
    </View>
  );

  return (
    <BottomSheetModal
      ref={modal}
      onAnimate={onAnimate}
      onDismiss={onDismiss}
      stackBehavior="push"
      topInset={insets.top}
      // Switching the gestures off instead would build the content anew and lose what it holds.
      enablePanDownToClose={!locked}
      enableOverDrag={!locked}
      keyboardBehavior="interactive"
      keyboardBlurBehavior="restore"
      android_keyboardInputMode="adjustPan"
      // Without any motion the sheet loses count of its own position: it gets one that can't be seen.
      overrideReduceMotion={ReduceMotion.Never}
      animationConfigs={useReducedMotion() ? unseenMotion : undefined}
      containerComponent={Frame}
      backdropComponent={renderBackdrop}
      backgroundComponent={Background}
      handleComponent={Handle}
      accessible={false}
      accessibilityLabel={null}
      accessibilityRole={null}
    >
      {scroll ? (
        <ScrollingBody room={room}>{body}</ScrollingBody>
      ) : (
        <BottomSheetView style={room}>{body}</BottomSheetView>
      )}
    </BottomSheetModal>
  );
}

interface ScrollingBodyProps {
  /** What the content keeps free around itself. */
  room: ViewStyle & { paddingBottom: number };
  children: ReactNode;
}

function ScrollingBody({ room, children }: ScrollingBodyProps) {
  // Its type leaves out that it measures itself as any view does.
  const scroll = useRef<ScrollView & Pick<View, 'measureInWindow'>>(null);
  const { noteOffset, reveal } = useReveal(scroll, scroll, { top: 0, bottom: room.paddingBottom });
  return (
    <BottomSheetScrollView
      ref={scroll}
      onScroll={noteOffset}
      contentContainerStyle={room}
      keyboardShouldPersistTaps="handled"
    >
      <RevealContext value={reveal}>{children}</RevealContext>
    </BottomSheetScrollView>
  );
}

function CrashedContent({ onRetry }: CrashNoticeProps) {
  return (
    <>
      <AppText variant="hint">{ru.errors.unknown}</AppText>
      <GhostButton title={ru.common.retry} onPress={onRetry} style={layout.footer} />
    </>
  );
}

// The library's own background and handle call themselves sliders, and in English.
function Background({ style }: BottomSheetBackgroundProps) {
  const styles = useStyles();
  return <View style={[style, styles.background]} />;
}

function Handle() {
  const styles = useStyles();
  return (
    <View style={layout.handle}>
      <View style={styles.grip} />
    </View>
  );
}

function Backdrop({
  id,
  animatedIndex,
  style,
  onPress,
}: BottomSheetBackdropProps & { id: string; onPress: () => void }) {
  const isCovered = useIsSheetCovered(id);
  const styles = useStyles();
  const faded = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.get(), [-1, 0], [0, 1], Extrapolation.CLAMP),
  }));
  return (
    <Animated.View style={[style, styles.backdrop, faded]} {...coveredProps(isCovered)}>
      <Pressable
        onPress={onPress}
        accessibilityRole="button"
        accessibilityLabel={ru.common.close}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  );
}

/** The buttons at the bottom of a sheet. */
export function SheetActions({ children }: { children?: ReactNode }) {
  return <View style={layout.actions}>{children}</View>;
}

const layout = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingTop: 4 },
  // Also while it leaves: after a quick answer the second half of a double press would send again.
  deaf: { pointerEvents: 'none' },
  titleRoom: { marginBottom: 12 },
  footer: { marginTop: 18 },
  handle: { alignItems: 'center', paddingVertical: 10 },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
});

const useStyles = themedStyles((palette) =>
  StyleSheet.create({
    background: {
      pointerEvents: 'none',
      backgroundColor: palette.surface,
      borderTopLeftRadius: radii.card,
      borderTopRightRadius: radii.card,
    },
    grip: { width: 40, height: 4, borderRadius: 2, backgroundColor: inkAlpha(palette, 0.25) },
    backdrop: { backgroundColor: palette.backdrop },
  }),
);

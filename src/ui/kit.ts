export {
  DangerButton,
  GhostButton,
  OutlineButton,
  PanelButton,
  PrimaryButton,
  SheetButton,
  TextButton,
} from './buttons';
export { Card, Inset, Raised, stripesStyle } from './cards';
export { ConfirmSheet } from './confirm-sheet';
export { AppField } from './field';
export { AppHeader } from './header';
export { IconButton } from './icon-button';
export { useKeyboardInset } from './keyboard-inset';
export { AccentDot, InfoTable, SectionLabel, StatusBadge } from './labels';
export { nativeOnly } from './motion';
export { PressableScale } from './pressable-scale';
export { AppScreen, LoadingScreen } from './screens';
export { Segmented } from './segmented';
export { CheckRow, Chip, PanelPick, Toggle } from './selection';
export { AppSheet, SheetActions } from './sheet';
export { SosButton } from './sos-button';
export { FloatingTabBar } from './tab-bar';
export { BookingIcon, BonusIcon, HomeIcon, ProfileIcon, WalletIcon } from './tab-icons';
export { TAB_BAR_SPACE } from './tab-bar-layout';
export { AppText } from './text';
export { ToastHost } from './toast-host';
export { showToast } from './toast-store';
export { GLOSS } from './tokens';

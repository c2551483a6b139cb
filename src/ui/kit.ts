export {
  DangerButton,
  GhostButton,
  OutlineButton,
  PanelButton,
  PrimaryButton,
  SheetButton,
  TextButton,
} from './controls/buttons';
export { Card, Inset, Raised, stripesStyle } from './display/cards';
export { AppModal } from './sheets/app-modal';
export { BadgedTitle } from './display/badged-title';
export { ConfirmButtons } from './controls/confirm-buttons';
export { ConfirmSheet } from './sheets/confirm-sheet';
export { ErrorLine } from './display/error-line';
export { AppField } from './controls/field';
export { AppHeader } from './navigation/header';
export { IconButton } from './controls/icon-button';
export { useKeyboardInset } from './screens/keyboard-inset';
export { AccentDot, InfoTable, SectionLabel, StatusBadge } from './display/labels';
export { ListStatus } from './screens/list-status';
export { nativeOnly } from './motion/motion';
export { PressableScale } from './controls/pressable-scale';
export { QrCode } from './display/qr-code';
export { AppScreen, LoadingScreen } from './screens/screens';
export { Segmented } from './controls/segmented';
export { CheckRow, Chip, PanelPick, Toggle } from './controls/selection';
export { AppSheet, SheetActions } from './sheets/sheet';
export { SosButton } from './controls/sos-button';
export { FloatingTabBar } from './navigation/tab-bar';
export { BookingIcon, BonusIcon, HomeIcon, ProfileIcon, WalletIcon } from './navigation/tab-icons';
export { TAB_BAR_SPACE } from './navigation/tab-bar-layout';
export { AppText } from './display/text';
export { ToastHost } from './sheets/toast-host';
export { showToast } from './sheets/toast-store';
export { GLOSS } from './theme/tokens';

export {
  DangerButton,
  GhostButton,
  IconButton,
  OutlineButton,
  PanelButton,
  PrimaryButton,
  SheetButton,
  TextButton,
} from './buttons';
export { Card, Inset, Raised, stripesStyle } from './cards';
export { AppField } from './field';
export { useKeyboardInset } from './keyboard-inset';
export { AccentDot, InfoTable, SectionLabel, StatusBadge } from './labels';
export { nativeOnly } from './motion';
export { PressableScale } from './pressable-scale';
export { AppScreen, LoadingScreen } from './screens';
export { TAB_BAR_SPACE } from './tab-bar-layout';
export { AppText } from './text';
export { GLOSS } from './tokens';

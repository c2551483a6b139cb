/*
 * Draws an icon button that copies a given text and passes along the words to show when it is
 * done. The label is for screen readers, as the icon has no text.
 */
import { Path, Rect, Svg } from 'react-native-svg';
import { IconButton } from '@/ui/controls/icon-button';
import { copyText } from '@/ui/sheets/copy-text';
import { useTheme } from '@/ui/theme/theme';

interface CopyButtonProps {
  label: string;
  text: string;
  doneText: string;
}

export function CopyButton({ label, text, doneText }: CopyButtonProps) {
  // The const assertion keeps 'round' a literal type, which the line cap property needs; a plain
  // string wouldn't fit.
  const line = { stroke: useTheme().accentInk, strokeWidth: 2, strokeLinecap: 'round' } as const;
  return (
    <IconButton accessibilityLabel={label} onPress={() => void copyText(text, doneText)}>
      <Svg width={20} height={20} viewBox="0 0 24 24" fill="none">
        <Rect x={9} y={9} width={11} height={11} rx={2.5} {...line} />
        <Path d="M5 15a2 2 0 0 1-1-1.7V6.5A2.5 2.5 0 0 1 6.5 4h6.8A2 2 0 0 1 15 5" {...line} />
      </Svg>
    </IconButton>
  );
}

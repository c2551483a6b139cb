/*
 * Puts a left-pointing chevron into an icon button of fixed size and spoken label; where a press
 * leads is up to the caller.
 */
import { ru } from '@/i18n';

import { ChevronIcon } from '../controls/chevron-icon';
import { IconButton, type IconButtonProps } from '../controls/icon-button';
import { useTheme } from '../theme/theme';

export function BackButton({ tone, onPress }: Pick<IconButtonProps, 'tone' | 'onPress'>) {
  return (
    <IconButton tone={tone} size={46} accessibilityLabel={ru.common.back} onPress={onPress}>
      <ChevronIcon to="left" size={20} color={useTheme().text} />
    </IconButton>
  );
}

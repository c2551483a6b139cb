import { Path, Svg } from 'react-native-svg';

import { ru } from '@/i18n';

import { IconButton, type IconButtonProps } from '../controls/icon-button';
import { useTheme } from '../theme/theme';

export function BackButton({ tone, onPress }: Pick<IconButtonProps, 'tone' | 'onPress'>) {
  return (
    <IconButton tone={tone} size={46} accessibilityLabel={ru.common.back} onPress={onPress}>
      <Svg width={20} height={20} viewBox="0 0 24 24" fill="none">
        <Path
          d="M15 5l-7 7 7 7"
          stroke={useTheme().text}
          strokeWidth={2.2}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    </IconButton>
  );
}
